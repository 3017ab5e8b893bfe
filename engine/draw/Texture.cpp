/*
 * Holds one OpenGL texture for the life of the object: its room is made first, then filled by
 * Write and bound by Use. Write doesn't renew the smaller copies, so MakeCopies must come after it
 * and before Use(true).
 */
#include "engine/draw/Texture.h"

#include <GLES2/gl2.h>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"

namespace engine {

Texture::Texture(int width, int height) : width(width), height(height) {
    if (!Screen::IsOpen()) return;  // only its measures are asked for then
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
}

Texture::~Texture() {
    if (!Screen::IsOpen()) return;
    Painter::FinishWaiting();
    glDeleteTextures(1, &name);
}

void Texture::Write(int left, int top, const Bitmap& pixels) {
    glBindTexture(GL_TEXTURE_2D, name);
    // The rows are read on from the first, so they must lie in memory without gaps.
    glTexSubImage2D(GL_TEXTURE_2D, 0, left, top, pixels.Width(), pixels.Height(), GL_RGBA, GL_UNSIGNED_BYTE,
                    pixels.Row(0));
}

void Texture::MakeCopies() {
    glBindTexture(GL_TEXTURE_2D, name);
    glGenerateMipmap(GL_TEXTURE_2D);
    hasCopies = true;
}

void Texture::Use(bool isShrunk) const {
    glBindTexture(GL_TEXTURE_2D, name);
    // OpenGL keeps the filter with the texture, so it is set only on a change; usesCopies starts
    // out false to match the constructor's GL_LINEAR.
    if (std::exchange(usesCopies, isShrunk) != isShrunk)
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isShrunk ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
}

}  // namespace engine

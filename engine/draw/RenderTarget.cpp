/*
 * Ties a texture to a framebuffer so that it can be drawn into, starting out fully transparent,
 * and reads it back the right way up.
 */
#include "engine/draw/RenderTarget.h"

#include <GLES2/gl2.h>

#include "engine/draw/Screen.h"

namespace engine {

RenderTarget::RenderTarget(int width, int height) : picture(width, height) {
    // Without an open screen no framebuffer is made, and the name stays 0.
    if (!Screen::IsOpen()) return;
    glGenFramebuffers(1, &name);
    glBindFramebuffer(GL_FRAMEBUFFER, name);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture.Name(), 0);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

RenderTarget::~RenderTarget() {
    if (Screen::IsOpen()) glDeleteFramebuffers(1, &name);
}

Bitmap RenderTarget::Read() const {
    Bitmap upsideDown(Width(), Height());
    glBindFramebuffer(GL_FRAMEBUFFER, name);
    glReadPixels(0, 0, Width(), Height(), GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.Row(0));
    Bitmap pixels(Width(), Height());
    // OpenGL delivers the lowest row first, whereas a bitmap starts with the top one.
    for (int y = 0; y < Height(); ++y) std::copy_n(upsideDown.Row(Height() - 1 - y), Width(), pixels.Row(y));
    return pixels;
}

}  // namespace engine

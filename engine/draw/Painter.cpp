#include "engine/draw/Painter.h"

#include <algorithm>
#include <cmath>
#include <cstddef>

#include <GLES2/gl2.h>

#include "engine/base/Log.h"
#include "engine/draw/RenderTarget.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

constexpr const char* vertexShader = R"(
uniform vec4 view;  // brings the world to the screen: factors, then shifts
attribute vec2 position;
attribute vec2 texel;
attribute vec4 tint;
attribute vec4 fill;
attribute vec2 extra;
varying vec2 place;
varying vec4 ownTint;
varying vec4 ownFill;
varying vec2 greynessAndTexture;
void main() {
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
    place = texel;
    ownTint = vec4(tint.rgb * tint.a, tint.a);
    ownFill = fill;
    greynessAndTexture = vec2(extra.x, floor(extra.y * 255.0 + 0.5));
}
)";

constexpr const char* fragmentShader = R"(
precision mediump float;
uniform sampler2D textures[4];
varying highp vec2 place;
varying vec4 ownTint;
varying vec4 ownFill;
varying vec2 greynessAndTexture;
const float sharpness = -0.5;  // of what is shown smaller than it was painted
vec4 Texel(float which) {
    if (which < 0.5) return vec4(1.0);
    if (which < 1.5) return texture2D(textures[0], place, sharpness);
    if (which < 2.5) return texture2D(textures[1], place, sharpness);
    if (which < 3.5) return texture2D(textures[2], place, sharpness);
    return texture2D(textures[3], place, sharpness);
}
void main() {
    vec4 color = Texel(greynessAndTexture.y) * ownTint;
    color.rgb = mix(color.rgb, ownFill.rgb * color.a, ownFill.a);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), greynessAndTexture.x);
    gl_FragColor = color;
}
)";

void AddShader(unsigned program, unsigned kind, const char* source) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    int isGood = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
    if (!isGood) {
        char why[500] = "";
        glGetShaderInfoLog(shader, sizeof why, nullptr, why);
        Log::Error("the shader can't be used: {}", why);
    }
    glAttachShader(program, shader);
    glDeleteShader(shader);  // when the program goes
}

constexpr std::array names{"position", "texel", "tint", "fill", "extra"};

void SetAttribute(unsigned place, int count, unsigned kind, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, kind, kind == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
}

}  // namespace

Painter::Painter() {
    program = glCreateProgram();
    AddShader(program, GL_VERTEX_SHADER, vertexShader);
    AddShader(program, GL_FRAGMENT_SHADER, fragmentShader);
    for (unsigned place = 0; place < names.size(); ++place) glBindAttribLocation(program, place, names[place]);
    glLinkProgram(program);
    glUseProgram(program);
    viewPlace = glGetUniformLocation(program, "view");
    const int units[MostTextures] = {0, 1, 2, 3};
    glUniform1iv(glGetUniformLocation(program, "textures"), MostTextures, units);

    // Everything goes as quads, so that the card keeps one list of indices for good.
    std::vector<std::uint16_t> indices;
    indices.reserve(MostQuads * 6);
    for (unsigned first = 0; first < MostQuads * 4; first += 4)
        for (const unsigned corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(static_cast<std::uint16_t>(first + corner));
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 2), indices.data(),
                 GL_STATIC_DRAW);
    vertices.resize(MostQuads * 4);
}

Painter::~Painter() {
    if (!Screen::IsOpen()) return;
    glDeleteBuffers(2, buffers);
    glDeleteProgram(program);
}

void Painter::Begin(const Rect& newView, const RenderTarget* target, std::uint32_t newLayers) {
    atWork = this;
    view = newView;
    layers = newLayers;
    clips.Begin(view);
    drawCalls = vertexCount = 0;
    const Vector2 pixels = target
                               ? Vector2{static_cast<float>(target->Width()), static_cast<float>(target->Height())}
                               : Screen::Size();
    pixelsPerUnit = view.Height() > 0 ? pixels.y / view.Height() : 1;

    glBindFramebuffer(GL_FRAMEBUFFER, target ? target->Name() : 0);
    glViewport(0, 0, static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    glUseProgram(program);
    const Vector2 factor{2 / std::max(view.Width(), 1e-6F), 2 / std::max(view.Height(), 1e-6F)};
    const Vector2 shift = -(view.Center() * factor);
    glUniform4f(viewPlace, factor.x, factor.y, shift.x, shift.y);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    SetAttribute(0, 2, GL_FLOAT, offsetof(Vertex, position));
    SetAttribute(1, 2, GL_FLOAT, offsetof(Vertex, texel));
    SetAttribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, tint));
    SetAttribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, fill));
    SetAttribute(4, 2, GL_UNSIGNED_BYTE, offsetof(Vertex, greyness));
}

void Painter::End() {
    Flush();
    textureCount = 0;
    alphas.assign(1, 1);
    atWork = nullptr;
}

void Painter::FinishWaiting() {
    if (atWork) atWork->Flush();
}

void Painter::Clear(const Color& color) {
    Flush();
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

std::uint8_t Painter::UseAnother(unsigned name) {
    if (textureCount == MostTextures) {
        Flush();
        textureCount = 0;
    }
    textures[textureCount] = name;
    return static_cast<std::uint8_t>(++textureCount);
}

void Painter::Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint,
                   const Color& lowerTint) {
    // Each corner from its own numbers alone, so that neighbours with a common edge leave no gap.
    const Vector2 left = toWorld.right * rect.min.x;
    const Vector2 right = toWorld.right * rect.max.x;
    const Vector2 lower = toWorld.up * rect.min.y + toWorld.origin;
    const Vector2 upper = toWorld.up * rect.max.y + toWorld.origin;
    const std::array places{left + lower, left + upper, right + upper, right + lower};
    const Rect bounds = BoundsOf(places);
    if (!clips.Sees(bounds)) return;

    const std::uint32_t tint = paint.tint.WithAlpha(paint.tint.a * Alpha()).ToBytes();
    const std::uint32_t foot =
        lowerTint == paint.tint ? tint : lowerTint.WithAlpha(lowerTint.a * Alpha()).ToBytes();
    const std::uint32_t fill = paint.fill.a > 0 ? paint.fill.ToBytes() : 0;
    const std::uint8_t greyness = paint.GreynessByte();
    const std::uint8_t texture = Use(part.texture);
    const Rect& area = part.area;
    Vertex* const quad = AddQuad();
    quad[0] = {places[0], area.min, foot, fill, greyness, texture};
    quad[1] = {places[1], {area.min.x, area.max.y}, tint, fill, greyness, texture};
    quad[2] = {places[2], area.max, tint, fill, greyness, texture};
    quad[3] = {places[3], {area.max.x, area.min.y}, foot, fill, greyness, texture};
    if (!clips.Cuts(bounds)) return;
    --quads;
    AddCut({quad, 4});
}

void Painter::Draw(const Texture* texture, std::span<const Vertex> corners,
                   std::span<const std::uint16_t> triangles) {
    const std::uint8_t place = Use(texture);
    const auto at = [&](std::size_t index) {
        Vertex vertex = corners[triangles[index]];
        vertex.texture = place;
        if (Alpha() < 1) {
            const auto alpha = static_cast<float>(vertex.tint >> 24U) * Alpha();
            vertex.tint = (vertex.tint & 0xFFFFFFU) | static_cast<std::uint32_t>(alpha + 0.5F) << 24U;
        }
        return vertex;
    };
    for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const std::array triangle{at(i), at(i + 1), at(i + 2)};
        const Rect bounds = BoundsOf(std::array{triangle[0].position, triangle[1].position, triangle[2].position});
        if (!clips.Sees(bounds)) continue;
        if (clips.Cuts(bounds))
            AddCut(triangle);
        else
            AddShape(triangle);
    }
}

Vertex* Painter::AddQuad() {
    if (quads == MostQuads) Flush();
    return &vertices[quads++ * 4];
}

/// Without dents. It becomes a fan of quads; the last one may be a triangle with a corner named twice.
void Painter::AddShape(std::span<const Vertex> corners) {
    for (std::size_t i = 1; i + 1 < corners.size(); i += 2) {
        Vertex* const quad = AddQuad();
        quad[0] = corners[0];
        quad[1] = corners[i];
        quad[2] = corners[i + 1];
        quad[3] = corners[std::min(i + 2, corners.size() - 1)];
    }
}

void Painter::AddCut(std::span<const Vertex> corners) {
    Clips::Shape shape;
    shape.count = corners.size();
    std::ranges::copy(corners, shape.corners.begin());
    clips.Cut(shape);
    AddShape({shape.corners.data(), shape.count});
}

void Painter::Flush() {
    if (quads == 0) return;
    for (std::size_t i = 0; i < textureCount; ++i) {
        glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(i));
        glBindTexture(GL_TEXTURE_2D, textures[i]);
    }
    glActiveTexture(GL_TEXTURE0);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads * 4 * sizeof(Vertex)), vertices.data(),
                 GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, static_cast<int>(quads * 6), GL_UNSIGNED_SHORT, nullptr);
    ++drawCalls;
    vertexCount += static_cast<int>(quads * 4);
    quads = 0;
}

}  // namespace engine

#include "engine/draw/Painter.h"

#include <algorithm>
#include <cmath>
#include <cstddef>

#include <GLES2/gl2.h>

#include "engine/base/Log.h"
#include "engine/draw/Bitmap.h"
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
uniform sampler2D textures[8];
varying highp vec2 place;
varying vec4 ownTint;
varying vec4 ownFill;
varying vec2 greynessAndTexture;
vec4 Texel(float which) {
    if (which < 0.5) return texture2D(textures[0], place);
    if (which < 1.5) return texture2D(textures[1], place);
    if (which < 2.5) return texture2D(textures[2], place);
    if (which < 3.5) return texture2D(textures[3], place);
    if (which < 4.5) return texture2D(textures[4], place);
    if (which < 5.5) return texture2D(textures[5], place);
    if (which < 6.5) return texture2D(textures[6], place);
    return texture2D(textures[7], place);
}
void main() {
    vec4 color = Texel(greynessAndTexture.y) * ownTint;
    color.rgb = mix(color.rgb, ownFill.rgb * color.a, ownFill.a);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), greynessAndTexture.x);
    gl_FragColor = color;
}
)";

unsigned Compile(unsigned kind, const char* source) {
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
    return shader;
}

constexpr std::array names{"position", "texel", "tint", "fill", "extra"};

void SetAttribute(unsigned place, int count, unsigned kind, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, kind, kind == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
}

std::uint32_t Blend(std::uint32_t a, std::uint32_t b, float share) {
    if (a == b) return a;
    std::uint32_t mixed = 0;
    for (unsigned shift = 0; shift < 32; shift += 8) {
        const auto from = static_cast<float>(a >> shift & 0xFFU);
        const auto to = static_cast<float>(b >> shift & 0xFFU);
        mixed |= static_cast<std::uint32_t>(Lerp(from, to, share) + 0.5F) << shift;
    }
    return mixed;
}

Vertex Between(const Vertex& a, const Vertex& b, float share) {
    Vertex middle = a;
    middle.position = Lerp(a.position, b.position, share);
    middle.texel = Lerp(a.texel, b.texel, share);
    middle.tint = Blend(a.tint, b.tint, share);
    middle.fill = Blend(a.fill, b.fill, share);
    return middle;
}

}  // namespace

Painter::Painter() {
    Bitmap pixel(1, 1);
    pixel.Set(0, 0, {1, 1, 1, 1});
    white.Write(0, 0, pixel);

    program = glCreateProgram();
    glAttachShader(program, Compile(GL_VERTEX_SHADER, vertexShader));
    glAttachShader(program, Compile(GL_FRAGMENT_SHADER, fragmentShader));
    for (unsigned place = 0; place < names.size(); ++place) glBindAttribLocation(program, place, names[place]);
    glLinkProgram(program);
    glUseProgram(program);
    viewPlace = glGetUniformLocation(program, "view");
    const int units[MostTextures] = {0, 1, 2, 3, 4, 5, 6, 7};
    glUniform1iv(glGetUniformLocation(program, "textures"), MostTextures, units);
    glGenBuffers(2, buffers);
}

Painter::~Painter() {
    if (!Screen::IsOpen()) return;
    glDeleteBuffers(2, buffers);
    glDeleteProgram(program);
}

void Painter::Begin(const Rect& newView, const RenderTarget* target, std::uint32_t newLayers) {
    view = newView;
    layers = newLayers;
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
    clips.clear();
    alphas.assign(1, 1);
}

void Painter::Clear(const Color& color) {
    Flush();
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

std::uint8_t Painter::Use(const Texture* texture) {
    if (!texture) texture = &white;
    for (std::size_t i = textures.size(); i-- > 0;)
        if (textures[i] == texture) return static_cast<std::uint8_t>(i);
    if (textures.size() == MostTextures) Flush();
    textures.push_back(texture);
    return static_cast<std::uint8_t>(textures.size() - 1);
}

void Painter::Draw(const TexturePart& part, const Rect& rect, const Affine& toWorld, const Paint& paint,
                   const Color& lowerTint) {
    const Rect bounds = BoundsOf(rect, toWorld);
    if (!bounds.Overlaps(view)) return;

    Vertex corner;
    corner.tint = paint.tint.WithAlpha(paint.tint.a * Alpha()).ToBytes();
    corner.fill = paint.fill.ToBytes();
    corner.greyness = static_cast<std::uint8_t>(Clamp01(paint.greyness) * 255);
    corner.texture = Use(part.texture);
    std::array<Vertex, 4> corners{corner, corner, corner, corner};
    const Vector2 origin = toWorld.Point(rect.min);
    const Vector2 right = toWorld.right * rect.Width();
    const Vector2 up = toWorld.up * rect.Height();
    corners[0].position = origin;
    corners[1].position = origin + up;
    corners[2].position = origin + up + right;
    corners[3].position = origin + right;
    if (lowerTint != paint.tint) {
        corners[0].tint = lowerTint.WithAlpha(lowerTint.a * Alpha()).ToBytes();
        corners[3].tint = corners[0].tint;
    }
    corners[0].texel = part.area.min;
    corners[1].texel = {part.area.min.x, part.area.max.y};
    corners[2].texel = part.area.max;
    corners[3].texel = {part.area.max.x, part.area.min.y};

    if (IsInsideClips(bounds))
        AddQuad(corners);
    else
        AddPolygon(corners);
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
    for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) AddTriangle(at(i), at(i + 1), at(i + 2));
}

void Painter::AddQuad(const std::array<Vertex, 4>& corners) {
    if (vertices.size() + 4 > 0xFFFF) Flush();
    const auto first = static_cast<std::uint16_t>(vertices.size());
    vertices.insert(vertices.end(), corners.begin(), corners.end());
    for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(static_cast<std::uint16_t>(first + corner));
}

void Painter::AddTriangle(const Vertex& a, const Vertex& b, const Vertex& c) {
    const std::array<Vertex, 3> corners{a, b, c};
    AddPolygon(corners);
}

void Painter::PushClip(const Rect& rect, const Affine& toWorld) {
    std::array<Vector2, 4> corners{toWorld.Point(rect.min), toWorld.Point({rect.min.x, rect.max.y}),
                                   toWorld.Point(rect.max), toWorld.Point({rect.max.x, rect.min.y})};
    if (toWorld.Determinant() < 0) std::ranges::reverse(corners);  // always with the clock
    const bool isUpright =
        (toWorld.right.y == 0 && toWorld.up.x == 0) || (toWorld.right.x == 0 && toWorld.up.y == 0);
    clips.push_back({corners, BoundsOf(rect, toWorld), isUpright});
}

bool Painter::IsInsideClips(const Rect& bounds) const {
    return std::ranges::all_of(
        clips, [&](const ClipArea& clip) { return clip.isUpright && clip.bounds.Contains(bounds); });
}

void Painter::AddPolygon(std::span<const Vertex> corners) {
    // A polygon of four corners, cut by some rectangles, stays small.
    std::array<Vertex, 64> shape;
    std::array<Vertex, 64> cut;
    std::size_t count = corners.size();
    std::ranges::copy(corners, shape.begin());
    for (const ClipArea& clip : clips) {
        for (std::size_t edge = 0; edge < 4; ++edge) {
            const Vector2 from = clip.corners[edge];
            const Vector2 along = clip.corners[(edge + 1) % 4] - from;
            const auto depth = [&](const Vertex& vertex) { return -Cross(along, vertex.position - from); };
            std::size_t kept = 0;
            for (std::size_t i = 0; i < count && kept + 2 < cut.size(); ++i) {
                const Vertex& here = shape[i];
                const Vertex& next = shape[(i + 1) % count];
                const float a = depth(here);
                const float b = depth(next);
                if (a >= 0) cut[kept++] = here;
                if ((a < 0) != (b < 0)) cut[kept++] = Between(here, next, a / (a - b));
            }
            std::copy_n(cut.begin(), kept, shape.begin());
            count = kept;
            if (count < 3) return;
        }
    }
    if (vertices.size() + count > 0xFFFF) Flush();
    const std::size_t first = vertices.size();
    vertices.insert(vertices.end(), shape.begin(), shape.begin() + static_cast<std::ptrdiff_t>(count));
    for (std::size_t i = 2; i < count; ++i)
        for (const std::size_t corner : {std::size_t{0}, i - 1, i})
            indices.push_back(static_cast<std::uint16_t>(first + corner));
}

void Painter::Flush() {
    if (!indices.empty()) {
        for (std::size_t i = 0; i < textures.size(); ++i) {
            glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(i));
            glBindTexture(GL_TEXTURE_2D, textures[i]->Name());
        }
        glActiveTexture(GL_TEXTURE0);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)), vertices.data(),
                     GL_STREAM_DRAW);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 2), indices.data(),
                     GL_STREAM_DRAW);
        glDrawElements(GL_TRIANGLES, static_cast<int>(indices.size()), GL_UNSIGNED_SHORT, nullptr);
        ++drawCalls;
        vertexCount += static_cast<int>(vertices.size());
    }
    vertices.clear();
    indices.clear();
    textures.clear();
}

}  // namespace engine

/*
 * Builds the GLES programs that draw vertices and switches between them. SetView stores how the
 * world maps to the screen, DescribeVertices tells GL how the bound buffer is laid out, and Use
 * picks the program for what comes next. Use compiles a program at its first need, and sends it
 * the view only if that has changed since this program last got it. Both Use and DescribeVertices
 * need a current GL context; SetView only stores numbers.
 */
#include "engine/draw/Shaders.h"

#include <cstddef>
#include <string>
#include <utility>

#include <GLES2/gl2.h>
#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Vertex.h"

namespace engine {
namespace {

// The tint leaves here multiplied by its opacity: white at half opacity becomes 0.5 in all four
// parts. The effects below count on that, and multiply the fill by color.a to match.
constexpr const char* vertexShader = R"(
uniform vec4 view;  // brings the world to the screen: factors, then shifts
attribute vec2 position;
attribute vec2 texel;
attribute vec4 tint;
varying vec2 place;
varying vec4 ownTint;
void main() {
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
    place = texel;
    ownTint = vec4(tint.rgb * tint.a, tint.a);
}
)";

// With high precision, since processors that stand in for a card would have to convert anything lower.
constexpr const char* fragmentShader = R"(
precision highp float;
uniform sampler2D picture;
uniform vec4 fill;
uniform float greyness;
varying vec2 place;
varying vec4 ownTint;
const float sharpness = -0.5;  // of what is shown smaller than it was painted
void main() {
    vec4 color = ownTint;
#if TEXTURE
    color *= texture2D(picture, place, sharpness);
#endif
#if EFFECTS
    color.rgb = mix(color.rgb, fill.rgb * color.a, fill.a);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), greyness);
#endif
    gl_FragColor = color;
}
)";

void AddShader(unsigned program, unsigned kind, const std::string& source) {
    const unsigned shader = glCreateShader(kind);
    const char* const text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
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

// The index in this list is the attribute's location. DescribeVertices names the same locations as
// bare numbers, so both have to change together.
constexpr std::array names{"position", "texel", "tint"};

void SetAttribute(unsigned place, int count, unsigned kind, std::size_t offset) {
    glEnableVertexAttribArray(place);
    // Bytes are normalised, so that 255 reaches the shader as 1.0. The offset travels as a
    // pointer, but GL reads it as a distance into the bound buffer.
    glVertexAttribPointer(place, count, kind, kind == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
}

}  // namespace

Shaders::~Shaders() {
    // The programs went with the context when the screen closed.
    if (!Screen::IsOpen()) return;
    for (const Program& program : programs)
        if (program.name) glDeleteProgram(program.name);
}

void Shaders::Make(Program& program, bool hasTexture, bool hasEffects) {
    program.name = glCreateProgram();
    AddShader(program.name, GL_VERTEX_SHADER, vertexShader);
    // The source is an argument and not the format, so its braces are left alone.
    AddShader(
        program.name, GL_FRAGMENT_SHADER,
        fmt::format("#define TEXTURE {:d}\n#define EFFECTS {:d}\n{}", hasTexture, hasEffects, fragmentShader));
    // Locations take effect at the next link, so they are bound before it. All programs share
    // them, and one description of the vertices suits each.
    for (unsigned place = 0; place < names.size(); ++place) glBindAttribLocation(program.name, place, names[place]);
    glLinkProgram(program.name);
    glUseProgram(program.name);
    program.viewPlace = glGetUniformLocation(program.name, "view");
    program.fillPlace = glGetUniformLocation(program.name, "fill");
    program.greynessPlace = glGetUniformLocation(program.name, "greyness");
}

void Shaders::DescribeVertices() {
    SetAttribute(0, 2, GL_FLOAT, offsetof(Vertex, position));
    SetAttribute(1, 2, GL_FLOAT, offsetof(Vertex, texel));
    SetAttribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, tint));
}

void Shaders::SetView(Vector2 newFactor, Vector2 newShift) {
    factor = newFactor;
    shift = newShift;
    // A new number makes what each program knows outdated. Programs start with 0 like this
    // counter, so SetView has to come before the first Use, or no view would be sent.
    ++view;
}

void Shaders::Use(bool hasTexture, std::uint32_t fill, std::uint8_t greyness) {
    // The highest byte of the fill is its opacity and the lowest its red: 0x80FFFFFF needs
    // effects, 0x00FFFFFF without greyness doesn't. With a texture and effects the index is 2 + 1
    // = 3.
    const bool hasEffects = fill >> 24U || greyness;
    Program& program = programs[(hasTexture ? 2 : 0) + (hasEffects ? 1 : 0)];
    if (!program.name) Make(program, hasTexture, hasEffects);
    glUseProgram(program.name);
    if (hasEffects) {
        const auto part = [fill](unsigned shift) { return static_cast<float>(fill >> shift & 0xFFU) / 255; };
        glUniform4f(program.fillPlace, part(0), part(8), part(16), part(24));
        glUniform1f(program.greynessPlace, static_cast<float>(greyness) / 255);
    }
    if (std::exchange(program.view, view) == view) return;
    glUniform4f(program.viewPlace, factor.x, factor.y, shift.x, shift.y);
}

}  // namespace engine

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
#if TEXTURES == 0
    return vec4(1.0);
#else
#if FLAT
    if (which < 0.5) return vec4(1.0);
#endif
#if TEXTURES > 1
    if (which < 1.5) return texture2D(textures[0], place, sharpness);
#endif
#if TEXTURES > 2
    if (which < 2.5) return texture2D(textures[1], place, sharpness);
#endif
#if TEXTURES > 3
    if (which < 3.5) return texture2D(textures[2], place, sharpness);
#endif
    return texture2D(textures[TEXTURES - 1], place, sharpness);
#endif
}
void main() {
    vec4 color = Texel(greynessAndTexture.y) * ownTint;
#if EFFECTS
    color.rgb = mix(color.rgb, ownFill.rgb * color.a, ownFill.a);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), greynessAndTexture.x);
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

constexpr std::array names{"position", "texel", "tint", "fill", "extra"};

void SetAttribute(unsigned place, int count, unsigned kind, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, kind, kind == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
}

}  // namespace

Shaders::~Shaders() {
    if (!Screen::IsOpen()) return;
    for (const auto& some : programs)
        for (const Program& program : some)
            if (program.name) glDeleteProgram(program.name);
}

void Shaders::Make(Program& program, std::size_t textureCount, bool hasFlat, bool hasEffects) {
    program.name = glCreateProgram();
    AddShader(program.name, GL_VERTEX_SHADER, vertexShader);
    AddShader(program.name, GL_FRAGMENT_SHADER,
              fmt::format("#define TEXTURES {}\n#define FLAT {:d}\n#define EFFECTS {:d}\n{}", textureCount, hasFlat,
                          hasEffects, fragmentShader));
    for (unsigned place = 0; place < names.size(); ++place) glBindAttribLocation(program.name, place, names[place]);
    glLinkProgram(program.name);
    glUseProgram(program.name);
    program.viewPlace = glGetUniformLocation(program.name, "view");
    const int units[MostTextures] = {0, 1, 2, 3};
    glUniform1iv(glGetUniformLocation(program.name, "textures"), MostTextures, units);
}

void Shaders::DescribeVertices() {
    SetAttribute(0, 2, GL_FLOAT, offsetof(Vertex, position));
    SetAttribute(1, 2, GL_FLOAT, offsetof(Vertex, texel));
    SetAttribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, tint));
    SetAttribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, fill));
    SetAttribute(4, 2, GL_UNSIGNED_BYTE, offsetof(Vertex, greyness));
}

void Shaders::SetView(Vector2 newFactor, Vector2 newShift) {
    factor = newFactor;
    shift = newShift;
    ++view;
}

void Shaders::Use(std::size_t textureCount, bool hasFlat, bool hasEffects) {
    Program& program = programs[textureCount][(hasFlat ? 2 : 0) + (hasEffects ? 1 : 0)];
    if (!program.name) Make(program, textureCount, hasFlat, hasEffects);
    glUseProgram(program.name);
    if (std::exchange(program.view, view) == view) return;
    glUniform4f(program.viewPlace, factor.x, factor.y, shift.x, shift.y);
}

}  // namespace engine

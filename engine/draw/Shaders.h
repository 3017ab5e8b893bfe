#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Vector.h"

namespace engine {

/// The programs that colour pixels on the graphics card. Without such a card whatever a program can do costs time
/// for every pixel, whether it is done or not: there is one with and one without a texture, and with and without
/// effects. Each is made when it is first needed.
class Shaders {
public:
    Shaders() = default;
    ~Shaders();
    Shaders(const Shaders&) = delete;
    Shaders& operator=(const Shaders&) = delete;

    /// What brings the world to the screen, for all programs.
    void SetView(Vector2 factor, Vector2 shift);
    /// How corners lie in the bound buffer.
    static void DescribeVertices();
    /// The program for what is drawn next. The effects are a colour that fills, by its opacity, and greyness.
    void Use(bool hasTexture, std::uint32_t fill, std::uint8_t greyness);

private:
    struct Program {
        unsigned name = 0;
        int viewPlace = 0;
        int fillPlace = 0;
        int greynessPlace = 0;
        int view = 0;  ///< which of all views it knows
    };
    static void Make(Program& program, bool hasTexture, bool hasEffects);

    std::array<Program, 4> programs;
    Vector2 factor;
    Vector2 shift;
    int view = 0;
};

}  // namespace engine

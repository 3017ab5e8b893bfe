#pragma once

#include <array>
#include <cstddef>

#include "engine/base/Vector.h"

namespace engine {

/// The programs that colour pixels on the graphics card. Without such a card each texture that a program may look
/// up costs time for every pixel, whether it is looked up or not, and so do effects: there is a program for each
/// number of textures, with and without flat colours and effects. Each is made when it is first needed.
class Shaders {
public:
    static constexpr std::size_t MostTextures = 4;

    Shaders() = default;
    ~Shaders();
    Shaders(const Shaders&) = delete;
    Shaders& operator=(const Shaders&) = delete;

    /// What brings the world to the screen, for all programs.
    void SetView(Vector2 factor, Vector2 shift);
    /// How corners lie in the bound buffer.
    static void DescribeVertices();
    /// The program for what is drawn next. Some of it may be flat, without any texture. Effects are the colour that
    /// fills, and the greyness.
    void Use(std::size_t textureCount, bool hasFlat, bool hasEffects);

private:
    struct Program {
        unsigned name = 0;
        int viewPlace = 0;
        int view = 0;  ///< which of all views it knows
    };
    static void Make(Program& program, std::size_t textureCount, bool hasFlat, bool hasEffects);

    std::array<std::array<Program, 4>, MostTextures + 1> programs;
    Vector2 factor;
    Vector2 shift;
    int view = 0;
};

}  // namespace engine

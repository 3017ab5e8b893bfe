#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Rect.h"

namespace engine {

/// Pixels in memory, from the top row down: four bytes each, red first, already multiplied by the opacity
/// as the graphics card blends them.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height)
        : width(width),
          height(height),
          pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}

    /// PNG and JPEG. None, after a log line, for anything else.
    static std::optional<Bitmap> Load(const std::filesystem::path& file);
    bool SavePng(const std::filesystem::path& file) const;

    int Width() const { return width; }
    int Height() const { return height; }
    bool IsEmpty() const { return pixels.empty(); }
    std::uint32_t* Row(int y) { return pixels.data() + static_cast<std::ptrdiff_t>(y) * width; }
    const std::uint32_t* Row(int y) const { return pixels.data() + static_cast<std::ptrdiff_t>(y) * width; }
    /// Between the order of the graphics card and that of cairo, which has blue first.
    void SwapRedAndBlue();
    /// Cuts off what is clear around the picture, except for a margin. What is left was there, from the lower left.
    Rect Trim(int margin);
    Color At(int x, int y) const;
    void Set(int x, int y, const Color& color);

private:
    int width = 0;
    int height = 0;
    std::vector<std::uint32_t> pixels;
};

}  // namespace engine

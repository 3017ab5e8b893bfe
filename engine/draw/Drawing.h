#pragma once

#include <filesystem>
#include <string>

#include "engine/base/Vector.h"
#include "engine/draw/Bitmap.h"

namespace engine {

/// A picture's file, to be painted at one size on any thread. What was painted once comes from the cache folder the
/// next time.
struct Drawing {
    std::filesystem::path file;
    Vector2 size;      ///< in pixels
    std::string part;  ///< of an SVG file: "head", or "head!eyes" for one without something in it; empty for all

    /// Empty, after a log line, for a broken file.
    Bitmap Paint() const;
    /// Whether the cache folder has it.
    bool IsPainted() const;

    /// Copies for screens and pictures of the past would pile up. Those still in use are soon painted again.
    static void ClearOldCopies();

private:
    std::filesystem::path Copy(const std::string& content) const;
    Bitmap PaintSvg(const std::string& content) const;
    int Width() const;
    int Height() const;
};

}  // namespace engine

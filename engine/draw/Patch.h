#pragma once

#include <vector>

#include "engine/base/Rect.h"

namespace engine {

class Bitmap;

/// A part of a large picture where there is something to see. Without a graphics card each pixel costs time: those
/// that are clear needn't be drawn, and behind those that are opaque nothing needs to be.
struct Patch {
    Rect share;  ///< of the picture, from the lower left
    bool isOpaque;

    /// None for a picture that gains nothing by it.
    static std::vector<Patch> AllOf(const Bitmap& pixels);
};

}  // namespace engine

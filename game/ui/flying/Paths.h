#pragma once

#include <cstdint>
#include <vector>

#include "game/Forward.h"

namespace Root {

/// Points on the way between two others, both included.
struct Paths {
    using Points = std::vector<Vector3>;
    static Points PathAlongLine(const Vector3& source, const Vector3& destination, std::uint32_t sampling);
    /// Rises so many times the way's length: to the left above 0, to the right below, half a circle at most.
    static Points PathAlongArch(const Vector3& source, const Vector3& destination, std::uint32_t sampling,
                                float ratio);
};

}  // namespace Root

#pragma once

#include "engine/base/Vector.h"

namespace engine {

/// A component that has a size of its own, which layouts ask for: a text, a picture, a group of others.
class LayoutElement {
public:
    virtual ~LayoutElement() = default;
    /// In pixels. The height may depend on the width; 0 is for as much as it likes.
    virtual Vector2 PreferredSize(float width) const = 0;
};

}  // namespace engine

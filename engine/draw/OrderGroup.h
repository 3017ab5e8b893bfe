#pragma once

#include "engine/draw/Drawable.h"

namespace engine {

/// Keeps everything below its object together in the drawing order, so that nothing of the world comes in
/// between: a piece with its effects, a figure with its hat.
class OrderGroup : public Drawable {
    DESCRIBED(OrderGroup, Drawable)
public:
    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;
};

}  // namespace engine

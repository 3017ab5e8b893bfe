#pragma once

#include "engine/draw/Painter.h"
#include "engine/scene/Component.h"

namespace engine {

/// Anything that is seen. Out in the world the smaller sorting layer is drawn first, then the smaller
/// order, then the greater depth. Below a canvas or an order group, which are one entry in that order
/// themselves, canvases draw their content from the first sibling to the last, and groups sort it anew.
class Drawable : public Component {
    DESCRIBED(Drawable, Component)
public:
    Color color;             ///< multiplies the picture's own
    Color fill{1, 1, 1, 0};  ///< drawn over it by its opacity
    float greyness = 0;

    int SortingLayer() const { return sortingLayer; }
    int Order() const { return order; }
    void SetOrder(int newOrder);
    void SetOrder(int newSortingLayer, int newOrder);

    virtual void Draw(Painter& painter) = 0;
    /// What it covers in the world; an empty rectangle when it draws nothing.
    virtual Rect WorldBounds() const = 0;

    void Enabled() override;
    void Disabled() override;

protected:
    Paint GetPaint() const { return {color, fill, greyness}; }

private:
    friend class DrawingOrder;
    int sortingLayer = 0;
    int order = 0;
};

}  // namespace engine

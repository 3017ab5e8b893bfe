#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

enum class Axis { Horizontal, Vertical };

/// Left, bottom, right, top.
struct Padding {
    RECORD(Padding)
    float left = 0, bottom = 0, right = 0, top = 0;
};

/// Puts the active children of its object in a row or a column.
class LayoutGroup : public Component, public LayoutElement {
    DESCRIBED(LayoutGroup, Component)
public:
    Axis axis = Axis::Vertical;
    float spacing = 0;
    Padding padding;
    Vector2 align{0.5F, 0.5F};  ///< where the children stand in spare room: 0 left or bottom, 1 right or top
    bool sizesWidth = false;    ///< gives the children their preferred width, else leaves it alone
    bool sizesHeight = false;
    bool stretchesWidth = false;  ///< shares out spare room among them
    bool stretchesHeight = false;

    Vector2 PreferredSize(float width) const override;
};

/// Puts the active children in rows of equal cells.
class GridLayout : public Component, public LayoutElement {
    DESCRIBED(GridLayout, Component)
public:
    Vector2 cell{100, 100};
    Vector2 spacing;
    Padding padding;
    int columns = 0;  ///< 0: as many as fit
    Vector2 align{0.5F, 1};

    Vector2 PreferredSize(float width) const override;
};

/// Makes its object as large as what it holds wants to be.
class SizeFitter : public Component {
    DESCRIBED(SizeFitter, Component)
public:
    bool fitsWidth = false;
    bool fitsHeight = true;
    Vector2 least;
    Vector2 most;  ///< 0 for no limit
};

/// A size that layouts should use for an object, in place of what it would like. 0 leaves that.
class FixedSize : public Component, public LayoutElement {
    DESCRIBED(FixedSize, Component)
public:
    Vector2 size;
    bool isIgnored = false;  ///< layouts pass the object over

    Vector2 PreferredSize(float width) const override;
};

/// Settles everything below the object at once, because the next line reads its sizes. Otherwise layout is
/// settled once a frame, after all updates, and only where something changed.
void LayoutNow(Object& object);
/// For what changes a preferred size without changing the tree, such as a text.
void LayoutChanged(Object& object);

}  // namespace engine

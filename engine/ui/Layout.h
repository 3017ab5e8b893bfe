#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

class Object;

enum class Axis { Horizontal, Vertical };

struct Padding {
    RECORD(Padding)
    float left = 0, bottom = 0, right = 0, top = 0;
};

/// What arranges or sizes things by what they hold. It is settled once a frame, after all updates, and only
/// where something has changed.
class LayoutBox : public Component {
    DESCRIBED(LayoutBox, Component)
public:
    /// Brings the object's size, or its children, into order. Outer boxes have had their turn.
    virtual void Settle() = 0;

private:
    friend class Layouts;
    friend void LayoutChanged(Object& object);
    std::size_t seen = 0;  ///< tells whether sizes around it are still those that it was settled for
};

/// Puts the active children of its object in a row or a column, from the left or from the top.
class LayoutGroup : public LayoutBox, public LayoutElement {
    DESCRIBED(LayoutGroup, LayoutBox)
public:
    Axis axis = Axis::Vertical;
    float spacing = 0;
    Padding padding;
    Vector2 align{0.5F, 0.5F};  ///< where the children stand in spare room: 0 left or bottom, 1 right or top
    bool sizesWidth = false;    ///< gives the children their preferred width, else leaves it alone
    bool sizesHeight = false;
    bool stretchesWidth = false;  ///< gives the children the whole width, or shares it out in a row
    bool stretchesHeight = false;

    void Settle() override;
    Vector2 PreferredSize(float width) const override;

private:
    Vector2 SizeOf(const Object& child, float width) const;
};

/// Puts the active children in rows of equal cells.
class GridLayout : public LayoutBox, public LayoutElement {
    DESCRIBED(GridLayout, LayoutBox)
public:
    Vector2 cell{100, 100};
    Vector2 spacing;
    Padding padding;
    int columns = 0;  ///< 0: as many as fit
    Vector2 align{0.5F, 1};

    void Settle() override;
    Vector2 PreferredSize(float width) const override;

private:
    int ColumnsIn(float width) const;
};

/// Makes its object as large as what it holds wants to be.
class SizeFitter : public LayoutBox {
    DESCRIBED(SizeFitter, LayoutBox)
public:
    bool fitsWidth = false;
    bool fitsHeight = true;
    Vector2 least;
    Vector2 most;  ///< 0 for no limit

    void Settle() override;
    /// The size that it gives its object, with the present one where it doesn't fit.
    Vector2 FittedSize(float width) const;
};

/// A size that layouts use for an object in place of what it would like. 0 leaves that.
class FixedSize : public Component {
    DESCRIBED(FixedSize, Component)
public:
    Vector2 size;
    bool isIgnored = false;  ///< layouts pass the object over
};

/// How large an object wants to be, by everything on it.
Vector2 PreferredSizeOf(const Object& object, float width = 0);

/// Settles everything below the object at once, because the next line reads its sizes.
void LayoutNow(Object& object);
/// For what changes a preferred size without changing the tree, such as a text or a spacing.
void LayoutChanged(Object& object);

}  // namespace engine

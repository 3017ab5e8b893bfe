#pragma once

#include <vector>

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
/// where something has changed. Widths come first, since heights depend on them.
class LayoutBox : public Component, public LayoutElement {
    DESCRIBED(LayoutBox, Component)
public:
    /// Brings the object's size, or its children, into order. Outer boxes have had their turn.
    virtual void Settle() = 0;
    /// While it was out of sight, its children may have been elsewhere and come back.
    void Enabled() override { seen = 0; }

private:
    friend class Layouts;
    friend void LayoutChanged(Object& object);
    std::size_t seen = 0;  ///< tells whether what it depends on is still as it was when it settled
};

/// Puts the active children of its object in a row or a column, from the left or from the top.
///
/// A child with a FixedSize or a SizeFitter keeps the size that these give it: in a row that stretches, an icon
/// stays as it is and the text beside it gets the rest.
class LayoutGroup : public LayoutBox {
    DESCRIBED(LayoutGroup, LayoutBox)
public:
    Axis axis = Axis::Vertical;
    float spacing = 0;
    Padding padding;
    Vector2 align{0.5F, 0.5F};  ///< where the children stand in spare room: 0 left or bottom, 1 right or top
    bool sizesWidth = false;    ///< gives the children their preferred width, as far as there is room
    bool sizesHeight = false;
    bool stretchesWidth = false;  ///< gives the children the whole width, or shares it out in a row
    bool stretchesHeight = false;

    void Settle() override;
    Vector2 PreferredSize(float width) const override;
    void Watch(LayoutMark& mark) const override;
    /// The width that it would like, or the height that it needs in a width; 0 is for as much as it likes.
    float PreferredLength(Axis along, float width) const;

private:
    /// Of a child, along one axis. A firm one neither stretches nor gives way.
    struct Length {
        float value;
        bool isFirm;
    };
    using Lengths = std::vector<Length>;
    using Members = std::vector<Object*>;

    bool Sizes(Axis along) const { return along == Axis::Horizontal ? sizesWidth : sizesHeight; }
    bool Stretches(Axis along) const { return along == Axis::Horizontal ? stretchesWidth : stretchesHeight; }
    Length Wish(const Object& child, Axis along, float width, bool hasRoom) const;
    /// In the room between the paddings, or as long as the children like.
    Lengths LengthsOf(const Members& members, Axis along, const Lengths& widths, float room) const;
    void Share(Lengths& lengths, Axis along, float room) const;
    float Sum(const Lengths& lengths) const;
};

/// Puts the active children in rows of equal cells.
class GridLayout : public LayoutBox {
    DESCRIBED(GridLayout, LayoutBox)
public:
    Vector2 cell{100, 100};
    Vector2 spacing;
    Padding padding;
    int columns = 0;  ///< 0: as many as fit
    Vector2 align{0.5F, 1};
    bool alignsLastRow = false;  ///< also when it isn't full; else it begins where the others do

    void Settle() override;
    Vector2 PreferredSize(float width) const override;
    void Watch(LayoutMark& mark) const override;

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
    Vector2 PreferredSize(float) const override { return least; }
    void Watch(LayoutMark& mark) const override;

    bool Fits(Axis along) const { return along == Axis::Horizontal ? fitsWidth : fitsHeight; }
    /// The width, or the height for a width, that it gives its object.
    float Fitted(Axis along, float width) const;
};

/// A size that layouts use for an object in place of what it would like. 0 leaves that.
class FixedSize : public Component, public LayoutElement {
    DESCRIBED(FixedSize, Component)
public:
    Vector2 size;
    bool isIgnored = false;  ///< layouts pass the object over

    Vector2 PreferredSize(float) const override { return size; }
    void Watch(LayoutMark& mark) const override { mark.Add(size, isIgnored); }
};

/// How large an object wants to be, by everything on it.
Vector2 PreferredSizeOf(const Object& object, float width = 0);

/// Settles everything below the object at once, because the next line reads its sizes.
void LayoutNow(Object& object);
/// For what changes a preferred size otherwise than by the tree and by fields that a LayoutElement watches.
void LayoutChanged(Object& object);

}  // namespace engine

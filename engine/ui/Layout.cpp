/*
 * Measures and places the children of rows, columns and grids, and fits objects to their content.
 * Measuring asks downwards: an object's preferred length comes from its fixed size, its own layout
 * or its elements, and a layout asks its children in turn. Settling then gives the children their
 * rectangles, or a fitter its own size. Widths are always found before heights, because a wrapped
 * text's height depends on its width. Sizes and places are set only when they differ noticeably.
 */
#include "engine/ui/Layout.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layouts.h"

namespace engine {
namespace {

// Stands for room without a limit: lengths are then only measured, and nothing is shared out.
constexpr float endless = std::numeric_limits<float>::infinity();

float Along(Axis along, Vector2 size) {
    return along == Axis::Horizontal ? size.x : size.y;
}

/// What is switched off doesn't count.
template <class T>
const T* Working(const Object& object) {
    const T* const found = object.Get<T>();
    return found && found->IsEnabled() ? found : nullptr;
}

/// The children that count, in order.
std::vector<Object*> MembersOf(const Object& object) {
    std::vector<Object*> members;
    for (Object* child : object.Children()) {
        // A FixedSize that is switched off can't exclude its child.
        const FixedSize* const fixed = Working<FixedSize>(*child);
        if (child->IsActiveSelf() && !(fixed && fixed->isIgnored)) members.push_back(child);
    }
    return members;
}

Rect Inside(const Object& object, const Padding& padding) {
    const Rect all = object.transform.LocalRect();
    // Padding larger than the object makes this negative; LengthsOf raises such room to 0.
    return {all.min + Vector2{padding.left, padding.bottom}, all.max - Vector2{padding.right, padding.top}};
}

Vector2 Around(const Padding& padding) {
    return {padding.left + padding.right, padding.bottom + padding.top};
}

/// Only what changes is set, so that a settled layout stays at rest.
bool IsSame(Vector2 a, Vector2 b) {
    constexpr float hair = 0.0005F;  // a twentieth of a pixel out in the world
    return std::abs(a.x - b.x) < hair && std::abs(a.y - b.y) < hair;
}

void PutInto(Object& child, const Rect& rect) {
    Transform& transform = child.transform;
    if (!IsSame(transform.Size(), rect.Size())) transform.SetSize(rect.Size());
    // The position is that of the pivot: a rectangle from 10 with a width of 40 and a pivot of 0.5
    // is placed at 30.
    const Vector2 position = rect.min + rect.Size() * transform.Pivot();
    if (!IsSame(transform.Position(), position)) transform.SetPosition(position);
}

// The first source that applies wins: a fixed length above 0, then a group, then a grid. Otherwise
// the longest wish among the object's enabled elements counts. The width matters for heights; 0
// means that none is given.
float PreferredLengthOf(const Object& object, Axis along, float width) {
    const FixedSize* const fixed = Working<FixedSize>(object);
    if (fixed && Along(along, fixed->size) > 0) return Along(along, fixed->size);
    if (const LayoutGroup* group = Working<LayoutGroup>(object)) return group->PreferredLength(along, width);
    if (const GridLayout* grid = Working<GridLayout>(object)) return Along(along, grid->PreferredSize(width));
    float length = 0;
    for (Component* component : object.Components())
        if (const LayoutElement* element = component->IsEnabled() ? As<LayoutElement>(*component) : nullptr)
            length = std::max(length, Along(along, element->PreferredSize(along == Axis::Horizontal ? 0 : width)));
    return length;
}

}  // namespace

DESCRIBE(Padding) {
    FIELDS(left, bottom, right, top);
}
DESCRIBE(LayoutBox) {}
DESCRIBE(LayoutGroup) {
    FIELDS(axis, spacing, padding, align, sizesWidth, sizesHeight, stretchesWidth, stretchesHeight);
}
DESCRIBE(GridLayout) {
    FIELDS(cell, spacing, padding, columns, align, alignsLastRow);
}
DESCRIBE(SizeFitter) {
    FIELDS(fitsWidth, fitsHeight, least, most);
}
DESCRIBE(FixedSize) {
    FIELDS(size, isIgnored);
}

Vector2 PreferredSizeOf(const Object& object, float width) {
    const float natural = PreferredLengthOf(object, Axis::Horizontal, 0);
    // A natural width of 300 within 200 gives 200, and the height is measured for the given width.
    return {width > 0 ? std::min(natural, width) : natural, PreferredLengthOf(object, Axis::Vertical, width)};
}

float SizeFitter::Fitted(Axis along, float width) const {
    const float length = PreferredLengthOf(*object, along, width);
    const float greatest = Along(along, most);
    // The least is applied last and so wins over the most. A most of 0 sets no limit: length 150,
    // most 100 and least 120 give 120.
    return std::max(Along(along, least), greatest > 0 ? std::min(length, greatest) : length);
}

void SizeFitter::Settle() {
    Vector2 size = object->transform.Size();
    if (fitsWidth) size.x = Fitted(Axis::Horizontal, 0);
    // Uses the width just found, not the one the object still has.
    if (fitsHeight) size.y = Fitted(Axis::Vertical, size.x);
    if (!IsSame(size, object->transform.Size())) object->transform.SetSize(size);
}

void SizeFitter::Watch(LayoutMark& mark) const {
    mark.Add(fitsWidth, fitsHeight, least, most);
}

void LayoutGroup::Watch(LayoutMark& mark) const {
    // The group's settings that its layout depends on go into the mark; a new one belongs here
    // too.
    mark.Add(axis, spacing, padding.left, padding.bottom, padding.right, padding.top, align);
    mark.Add(sizesWidth, sizesHeight, stretchesWidth, stretchesHeight);
}

float LayoutGroup::Sum(const Lengths& lengths) const {
    // Starts one gap below zero, as the loop adds a gap after each length: 10, 20 and 30 with a
    // spacing of 5 make 70.
    float sum = lengths.empty() ? 0 : -spacing;
    for (const Length& length : lengths) sum += length.value + spacing;
    return sum;
}

// The length a child starts with, and whether it is firm, which means that Share must leave it
// alone. A fitter or fixed size on the child comes before the group's own settings.
LayoutGroup::Length LayoutGroup::Wish(const Object& child, Axis along, float width, bool hasRoom) const {
    if (const auto* fitter = Working<SizeFitter>(child); fitter && fitter->Fits(along))
        return {fitter->Fitted(along, width), true};
    if (const auto* fixed = Working<FixedSize>(child); fixed && Along(along, fixed->size) > 0)
        return {Along(along, fixed->size), true};
    if (!Sizes(along) && !Stretches(along)) {
        // What follows the size of this very object mustn't make it grow.
        const Transform& transform = child.transform;
        // When only measuring, a child anchored to this object's size counts with its SizeDelta,
        // which doesn't contain that size.
        return {std::max(Along(along, hasRoom ? transform.Size() : transform.SizeDelta()), 0.0F), true};
    }
    // Stretching without sizing starts everyone at 0, so the room is split evenly. With room for
    // 300 and wishes of 50 and 150, that gives 150 each; with sizing the spare 100 is split
    // instead, for 100 and 200.
    const bool sharesAlike = hasRoom && !Sizes(along);
    return {sharesAlike ? 0 : PreferredLengthOf(child, along, width), false};
}

// Fits the lengths that aren't firm to the room. Sums are taken before the first length changes,
// so the order of members makes no difference.
void LayoutGroup::Share(Lengths& lengths, Axis along, float room) const {
    float soft = 0;
    float count = 0;
    for (const Length& length : lengths) {
        soft += length.isFirm ? 0 : length.value;
        count += length.isFirm ? 0 : 1;
    }
    // Negative when the wishes and gaps exceed the room.
    const float spare = room - Sum(lengths);
    // Texts too wide for a row wrap; too high for a column they are better seen beyond it than upon one another.
    const bool givesWay = Stretches(along) || along == Axis::Horizontal;
    for (Length& length : lengths) {
        if (length.isFirm) continue;
        // Across the axis each member has the room to itself. Along it they share: wishes of 100
        // and 200 in a room of 200 give up 100 in proportion and become 67 and 133. If the lack is
        // as large as all soft lengths together, these become 0.
        if (along != axis)
            length.value = Stretches(along) ? room : std::min(length.value, room);
        else if (spare > 0 && Stretches(along))
            length.value += spare / count;
        else if (spare < 0 && givesWay)
            length.value = soft > -spare ? length.value + spare * (length.value / soft) : 0;
    }
}

LayoutGroup::Lengths LayoutGroup::LengthsOf(const Members& members, Axis along, const Lengths& widths,
                                            float room) const {
    Lengths lengths;
    for (std::size_t i = 0; i < members.size(); ++i)
        lengths.push_back(Wish(*members[i], along, widths.empty() ? 0 : widths[i].value, room < endless));
    // Without a limit the wishes stay as they are.
    if (room < endless) Share(lengths, along, std::max(room, 0.0F));
    return lengths;
}

// What the group would take with its padding: the sum with gaps along its axis, the longest member
// across it. For a height the members' widths are worked out first, within the given width if
// there is one.
float LayoutGroup::PreferredLength(Axis along, float width) const {
    const Members members = MembersOf(*object);
    const Vector2 around = Around(padding);
    Lengths lengths;
    if (along == Axis::Vertical)
        lengths = LengthsOf(members, Axis::Horizontal, {}, width > 0 ? width - around.x : endless);
    lengths = LengthsOf(members, along, lengths, endless);
    float longest = 0;
    for (const Length& length : lengths) longest = std::max(longest, length.value);
    return (along == axis ? Sum(lengths) : longest) + Along(along, around);
}

Vector2 LayoutGroup::PreferredSize(float width) const {
    return {PreferredLength(Axis::Horizontal, 0), PreferredLength(Axis::Vertical, width)};
}

void LayoutGroup::Settle() {
    const Members members = MembersOf(*object);
    const Rect inside = Inside(*object, padding);
    const Lengths widths = LengthsOf(members, Axis::Horizontal, {}, inside.Width());
    // Heights are measured with the final widths, after sharing, so that wrapped texts get the
    // lines they need.
    const Lengths heights = LengthsOf(members, Axis::Vertical, widths, inside.Height());
    const bool isRow = axis == Axis::Horizontal;
    // The free room is split by the alignment: 100 left over at 0.5 starts the row 50 in. Columns
    // run down from the top, where align.y is 1, hence the reversed share below.
    float x = inside.min.x + (inside.Width() - Sum(widths)) * align.x;
    float y = inside.max.y - (inside.Height() - Sum(heights)) * (1 - align.y);
    for (std::size_t i = 0; i < members.size(); ++i) {
        const Vector2 size{widths[i].value, heights[i].value};
        // Across the axis each member is aligned by itself; of x and y only the one along the axis
        // is used.
        const Vector2 aligned = inside.min + (inside.Size() - size) * align;
        PutInto(*members[i], Rect::At(isRow ? Vector2{x, aligned.y} : Vector2{aligned.x, y - size.y}, size));
        x += size.x + spacing;
        y -= size.y + spacing;
    }
}

int GridLayout::ColumnsIn(float width) const {
    if (columns > 0) return columns;
    const float step = cell.x + spacing.x;
    constexpr int most = 10'000;  // nobody has as many things to show
    // The last column has no gap after it, so one is added to the width: 320 with cells of 100 and
    // gaps of 10 makes 330 / 110, three columns. The small extra keeps rounding from losing the
    // last one.
    return step > 0 ? WholeBetween(1, most, (width - Around(padding).x + spacing.x + 0.01F) / step) : 1;
}

Vector2 GridLayout::PreferredSize(float width) const {
    const int count = static_cast<int>(MembersOf(*object).size());
    // No more columns than members, so two things ask for two cells even where five would fit.
    // Without a given width the present one decides. An empty grid counts one column but no rows.
    const int inRow = std::clamp(ColumnsIn(width > 0 ? width : object->transform.Size().x), 1, std::max(count, 1));
    // Rounded up: seven members in rows of three take three rows.
    const int rows = (count + inRow - 1) / inRow;
    const auto along = [](int number, float length, float gap) {
        return number > 0 ? static_cast<float>(number) * (length + gap) - gap : 0;
    };
    return Around(padding) + Vector2{along(inRow, cell.x, spacing.x), along(rows, cell.y, spacing.y)};
}

void GridLayout::Watch(LayoutMark& mark) const {
    mark.Add(cell, spacing, padding.left, padding.bottom, padding.right, padding.top, columns, align,
             alignsLastRow);
}

void GridLayout::Settle() {
    const std::vector<Object*> members = MembersOf(*object);
    const Rect inside = Inside(*object, padding);
    const int inRow = ColumnsIn(object->transform.Size().x);
    // The extent of the cells without padding, so that the block is aligned as a whole.
    const Vector2 all = PreferredSize(object->transform.Size().x) - Around(padding);
    const Vector2 start{inside.min.x + (inside.Width() - all.x) * align.x,
                        inside.max.y - (inside.Height() - all.y) * (1 - align.y)};
    const int count = static_cast<int>(members.size());
    // Seven members in rows of three leave two places free in the last row. The outer remainder
    // turns a full row's three into 0.
    const int missing = alignsLastRow && count > inRow ? (inRow - count % inRow) % inRow : 0;
    for (int i = 0; i < count; ++i) {
        // Counted in cells and only for the last row: two free places at an alignment of 0.5 move
        // it one cell to the right.
        const float indent = i / inRow == (count - 1) / inRow ? static_cast<float>(missing) * align.x : 0;
        const Vector2 step =
            (cell + spacing) * Vector2{static_cast<float>(i % inRow) + indent, static_cast<float>(i / inRow)};
        // Rows count downwards while y grows upwards, and the rectangle starts at its lower edge,
        // hence the further cell height.
        PutInto(*members[static_cast<std::size_t>(i)],
                Rect::At({start.x + step.x, start.y - step.y - cell.y}, cell));
    }
}

void LayoutChanged(Object& object) {
    // The parent's boxes are reset as well, because its layout measures this object; those further
    // up aren't touched here.
    for (const Object* one : {static_cast<const Object*>(&object), static_cast<const Object*>(object.Parent())})
        if (one)
            for (LayoutBox* box : one->GetAll<LayoutBox>()) box->seen = 0;
}

void LayoutNow(Object& object) {
    Layouts::SettleAll(object);
}

}  // namespace engine

#include "engine/ui/Layout.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layouts.h"

namespace engine {
namespace {

/// The children that count, in order.
std::vector<Object*> Members(const Object& object) {
    std::vector<Object*> members;
    for (Object* child : object.Children()) {
        const FixedSize* fixed = child->Get<FixedSize>();
        if (child->IsActiveSelf() && !(fixed && fixed->isIgnored)) members.push_back(child);
    }
    return members;
}

Rect Inside(const Object& object, const Padding& padding) {
    const Rect all = object.transform.LocalRect();
    return {all.min + Vector2{padding.left, padding.bottom}, all.max - Vector2{padding.right, padding.top}};
}

Vector2 Around(const Padding& padding) {
    return {padding.left + padding.right, padding.bottom + padding.top};
}

/// Only what changes is set, so that a settled layout stays at rest.
void PutInto(Object& child, const Rect& rect) {
    Transform& transform = child.transform;
    const Vector2 size = transform.Size();
    if (std::abs(size.x - rect.Width()) > 0.01F || std::abs(size.y - rect.Height()) > 0.01F)
        transform.SetSize(rect.Size());
    const Vector2 position = rect.min + rect.Size() * transform.Pivot();
    if ((Vector2(transform.Position()) - position).Length() > 0.01F) transform.SetPosition(position);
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
    FIELDS(cell, spacing, padding, columns, align);
}
DESCRIBE(SizeFitter) {
    FIELDS(fitsWidth, fitsHeight, least, most);
}
DESCRIBE(FixedSize) {
    FIELDS(size, isIgnored);
}

Vector2 PreferredSizeOf(const Object& object, float width) {
    Vector2 size;
    if (const LayoutGroup* group = object.Get<LayoutGroup>()) {
        size = group->PreferredSize(width);
    } else if (const GridLayout* grid = object.Get<GridLayout>()) {
        size = grid->PreferredSize(width);
    } else {
        for (const LayoutElement* element : object.GetAll<LayoutElement>()) {
            const Vector2 own = element->PreferredSize(width);
            size = {std::max(size.x, own.x), std::max(size.y, own.y)};
        }
    }
    if (const FixedSize* fixed = object.Get<FixedSize>()) {
        if (fixed->size.x > 0) size.x = fixed->size.x;
        if (fixed->size.y > 0) size.y = fixed->size.y;
    }
    return size;
}

Vector2 SizeFitter::FittedSize(float width) const {
    Vector2 size = object->transform.Size();
    const auto limited = [](float value, float low, float high) {
        return std::max(low, high > 0 ? std::min(value, high) : value);
    };
    if (fitsWidth) size.x = limited(PreferredSizeOf(*object).x, least.x, most.x);
    if (fitsHeight) size.y = limited(PreferredSizeOf(*object, width > 0 ? width : size.x).y, least.y, most.y);
    return size;
}

void SizeFitter::Settle() {
    const Vector2 size = FittedSize(0);
    if ((size - object->transform.Size()).Length() > 0.01F) object->transform.SetSize(size);
}

/// The size that a child will have here, before the room is shared out.
Vector2 LayoutGroup::SizeOf(const Object& child, float width) const {
    const SizeFitter* const fitter = child.Get<SizeFitter>();
    Vector2 size = fitter ? fitter->FittedSize(width) : child.transform.Size();
    if (sizesWidth) size.x = PreferredSizeOf(child, width).x;
    if (stretchesWidth && axis == Axis::Vertical && width > 0) size.x = width;
    if (sizesHeight) size.y = PreferredSizeOf(child, size.x).y;
    return size;
}

Vector2 LayoutGroup::PreferredSize(float width) const {
    const Vector2 around = Around(padding);
    const bool isRow = axis == Axis::Horizontal;
    const float inner = width > 0 ? std::max(width - around.x, 0.0F) : 0;
    Vector2 all;
    const std::vector<Object*> members = Members(*object);
    for (const Object* child : members) {
        const Vector2 size = SizeOf(*child, isRow ? 0 : inner);
        all = isRow ? Vector2{all.x + size.x, std::max(all.y, size.y)}
                    : Vector2{std::max(all.x, size.x), all.y + size.y};
    }
    const float gaps = spacing * static_cast<float>(std::max<std::size_t>(members.size(), 1) - 1);
    return all + around + (isRow ? Vector2{gaps, 0} : Vector2{0, gaps});
}

void LayoutGroup::Settle() {
    const std::vector<Object*> members = Members(*object);
    if (members.empty()) return;
    const Rect inside = Inside(*object, padding);
    const bool isRow = axis == Axis::Horizontal;
    const auto count = static_cast<float>(members.size());

    std::vector<Vector2> sizes;
    float taken = spacing * (count - 1);
    for (const Object* child : members) {
        const Vector2 size = sizes.emplace_back(SizeOf(*child, isRow ? 0 : inside.Width()));
        taken += isRow ? size.x : size.y;
    }
    float spare = (isRow ? inside.Width() : inside.Height()) - taken;
    if (isRow ? stretchesWidth : stretchesHeight) {
        for (Vector2& size : sizes) (isRow ? size.x : size.y) += spare / count;
        spare = 0;
    }
    float x = inside.min.x + (isRow ? spare * align.x : 0);
    float y = inside.max.y - (isRow ? 0 : spare * (1 - align.y));
    for (std::size_t i = 0; i < members.size(); ++i) {
        Vector2& size = sizes[i];
        if (isRow) {
            if (stretchesHeight) size.y = inside.Height();
            PutInto(*members[i], Rect::At({x, inside.min.y + (inside.Height() - size.y) * align.y}, size));
            x += size.x + spacing;
        } else {
            if (stretchesWidth) size.x = inside.Width();
            PutInto(*members[i], Rect::At({inside.min.x + (inside.Width() - size.x) * align.x, y - size.y}, size));
            y -= size.y + spacing;
        }
    }
}

int GridLayout::ColumnsIn(float width) const {
    if (columns > 0) return columns;
    const float step = cell.x + spacing.x;
    return step > 0 ? std::max(1, static_cast<int>((width - Around(padding).x + spacing.x + 0.01F) / step)) : 1;
}

Vector2 GridLayout::PreferredSize(float width) const {
    const int count = static_cast<int>(Members(*object).size());
    const int inRow = std::clamp(ColumnsIn(width > 0 ? width : object->transform.Size().x), 1, std::max(count, 1));
    const int rows = (count + inRow - 1) / inRow;
    const auto along = [](int number, float length, float gap) {
        return number > 0 ? static_cast<float>(number) * (length + gap) - gap : 0;
    };
    return Around(padding) + Vector2{along(inRow, cell.x, spacing.x), along(rows, cell.y, spacing.y)};
}

void GridLayout::Settle() {
    const std::vector<Object*> members = Members(*object);
    const Rect inside = Inside(*object, padding);
    const int inRow = ColumnsIn(object->transform.Size().x);
    const Vector2 all = PreferredSize(object->transform.Size().x) - Around(padding);
    const Vector2 start{inside.min.x + (inside.Width() - all.x) * align.x,
                        inside.max.y - (inside.Height() - all.y) * (1 - align.y)};
    for (int i = 0; i < static_cast<int>(members.size()); ++i) {
        const Vector2 step =
            (cell + spacing) * Vector2{static_cast<float>(i % inRow), static_cast<float>(i / inRow)};
        PutInto(*members[static_cast<std::size_t>(i)],
                Rect::At({start.x + step.x, start.y - step.y - cell.y}, cell));
    }
}

void LayoutChanged(Object& object) {
    for (const Object* one : {static_cast<const Object*>(&object), static_cast<const Object*>(object.Parent())})
        if (one)
            for (LayoutBox* box : one->GetAll<LayoutBox>()) box->seen = 0;
}

void LayoutNow(Object& object) {
    Layouts::SettleAll(object);
}

}  // namespace engine

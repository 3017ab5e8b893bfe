#include "engine/ui/Layouts.h"

#include <bit>

#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {

void Layouts::FitCanvases() {
    if (madeFrom != Object::Structure()) {
        madeFrom = Object::Structure();
        canvases = FindAll<Canvas>();
        boxes = FindAll<LayoutBox>();
    }
    for (Canvas* canvas : canvases) canvas->FitToScreen();
}

/// A number for everything around a box that its settling depends on.
std::size_t Layouts::Look(const LayoutBox& box) {
    std::size_t look = 1;
    const auto add = [&look](std::size_t part) { look = (look ^ part) * 0x9E3779B97F4A7C15ULL; };
    const auto addSize = [&add](const Object& object) {
        const Vector2 size = object.transform.Size();
        add(std::bit_cast<std::uint32_t>(size.x));
        add(std::bit_cast<std::uint32_t>(size.y) + 1);
    };
    addSize(*box.object);
    for (const Object* child : box.object->Children()) {
        if (!child->IsActiveSelf()) continue;
        add(std::bit_cast<std::size_t>(child));
        addSize(*child);
    }
    return look | 1;  // 0 stands for "changed"
}

void Layouts::Layout() {
    FitCanvases();
    std::vector<Object*> tops;
    for (const LayoutBox* box : boxes) {
        if (box->seen == Look(*box)) continue;
        // A change may reach every box further out that sizes itself by what it holds.
        Object* top = box->object;
        for (Object* outer = top->Parent(); outer && outer->Get<LayoutBox>(); outer = outer->Parent()) top = outer;
        if (std::ranges::find(tops, top) == tops.end()) tops.push_back(top);
    }
    for (Object* top : tops) SettleAll(*top);
}

void Layouts::SettleAll(Object& object) {
    if (Canvas* canvas = object.Get<Canvas>()) canvas->FitToScreen();
    const std::vector<LayoutBox*> own = object.GetAll<LayoutBox>();
    // The size first, since the children are arranged in it.
    for (LayoutBox* box : own)
        if (box->IsEnabled() && As<SizeFitter>(*box)) box->Settle();
    for (LayoutBox* box : own)
        if (box->IsEnabled() && !As<SizeFitter>(*box)) box->Settle();
    for (Object* child : object.Children())
        if (child->IsActiveSelf()) SettleAll(*child);
    for (LayoutBox* box : own) box->seen = Look(*box);
}

}  // namespace engine

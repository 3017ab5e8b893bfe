#include "engine/ui/Layouts.h"

#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {

void Layouts::FitCanvases() {
    if (madeFrom != Object::Structure()) {
        madeFrom = Object::Structure();
        canvases = FindAll<Canvas>(Seek::All);  // hidden screens are measured too
        boxes = FindAll<LayoutBox>();
    }
    for (Canvas* canvas : canvases) canvas->FitToScreen();
}

void Layouts::Watch(const Object& object, LayoutMark& mark) {
    mark.Add(&object, object.transform.Size());
    for (Component* component : object.Components())
        if (const LayoutElement* element = component->IsEnabled() ? As<LayoutElement>(*component) : nullptr)
            element->Watch(mark);
}

/// A number for everything that the settling of a box depends on.
std::size_t Layouts::Look(const LayoutBox& box) {
    LayoutMark mark;
    Watch(*box.object, mark);
    for (const Object* child : box.object->Children())
        if (child->IsActiveSelf()) Watch(*child, mark);
    return mark.Sum() | 1;  // 0 stands for "changed"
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

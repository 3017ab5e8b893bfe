/*
 * Turns the input events of a frame into calls on the components that listen for them. Each
 * pointer has a Contact, which remembers what lies under it, what it hovers over, what it has
 * pressed and what it may drag. Move(), Press() and Release() update that state through Hover(),
 * which searches the draw list from front to back; the nearest object upwards with a suitable
 * listener is then told. Listeners may change anything while they are told, so state is replaced
 * before the call and checked again after it.
 */
#include "engine/ui/Pointer.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Group.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

/// How far a pressed pointer moves before it drags, as a share of the screen's height: fingers aren't steady.
constexpr float dragShare = 0.01F;

// The same share of the camera's view as of the screen: on 1920 by 1080, the point (960, 270) is
// half the view across and a quarter along y.
Vector2 ToWorld(Vector2 screen) {
    const Rect view = Camera::ScreenView();
    return view.min + view.Size() * Vector2{screen.x / Screen::Size().x, screen.y / Screen::Size().y};
}

bool IsClippedAt(Vector2 point, const DrawScope* scope) {
    // Clips are nested, and a point outside just one of them is hidden.
    for (; scope; scope = scope->outer)
        if (scope->clip && !scope->clip->object->transform.ContainsWorldPoint(point)) return true;
    return false;
}

/// What is drawn last is met first.
Object* TopmostIn(const DrawList& list, Vector2 point, std::uint32_t layers) {
    // The test comes before the decrement, so the unsigned index ends at 0 without wrapping into
    // the loop.
    for (std::size_t i = list.Entries().size(); i-- > 0;) {
        const DrawList::Entry& entry = list.Entries()[i];
        Object& object = *entry.drawable->object;
        // This holds for groups as well: one that is off these layers or clipped here hides its
        // whole content from the pointer.
        if (!object.IsOn(layers) || IsClippedAt(point, entry.scope)) continue;
        if (const auto* group = As<DrawableGroup>(*entry.drawable)) {
            const auto* canvas = As<Canvas>(*entry.drawable);
            if (canvas && !canvas->isHit) continue;
            // Without a hit inside, the search goes on with what lies behind the group.
            if (Object* found = TopmostIn(group->Content(), point, layers)) return found;
        } else if (const auto* target = As<PointerTarget>(*entry.drawable)) {
            if (target->IsHitAt(point) && Group::IsHit(object)) return &object;
        }
    }
    return nullptr;
}

Object* Topmost(Vector2 worldPoint) {
    std::vector<Camera*> cameras = FindAll<Camera>();
    // A camera that draws into a target of its own shows nothing directly under the pointer.
    std::erase_if(cameras, [](const Camera* camera) { return camera->Target() || !camera->IsEnabled(); });
    std::ranges::stable_sort(cameras, {}, &Camera::order);
    DrawList& world = DrawList::World();
    world.Sort();
    // The highest order comes first. A hit there wins over whatever a lower camera shows at the
    // same point.
    for (std::size_t i = cameras.size(); i-- > 0;)
        if (Object* found = TopmostIn(world, worldPoint, cameras[i]->layers)) return found;
    return nullptr;
}

/// The object itself, or the nearest one above it, that listens for a kind of event.
template <class Listener>
Object* Nearest(Object* object) {
    for (; object; object = object->Parent())
        for (Component* component : object->Components())
            if (component->IsEnabled() && As<Listener>(*component)) return object;
    return nullptr;
}

/// Who takes a click there. What nobody listens for is still a click on the interface.
Object* ClickedAt(Object* target) {
    Object* const listener = Nearest<PressListener>(target);
    return listener ? listener : target;
}

/// Every listener on the object hears it, for as long as it is there and active.
template <class Listener, class... Parameters, class... Args>
void Tell(const Ref<Object>& object, void (Listener::*what)(Parameters...), const Args&... args) {
    if (!object) return;
    // A copy, since a listener may add or remove components while the loop runs.
    const std::vector<Component*> present = object->Components();  // their memory stays until the frame's end
    // Asked anew for each component, because the one before may have destroyed it or switched it
    // off. An exception is logged and the next component still hears the event.
    for (Component* component : present) {
        Listener* const listener =
            component->IsAlive() && component->IsActive() ? As<Listener>(*component) : nullptr;
        if (!listener) continue;
        try {
            (listener->*what)(args...);
        } catch (...) {
            Log::Exception(component->ReferenceName());
        }
    }
}

/// One function for each kind of event.
template <class... Functions>
struct Heard : Functions... {
    using Functions::operator()...;
};

}  // namespace

Object* Pointers::Selected() {
    return World::Part<Pointers>().selected;
}

void Pointers::Select(Object* object) {
    Ref<Object>& selected = World::Part<Pointers>().selected;
    if (selected == object) return;
    // Replaced before anyone is told, so Selected() already gives the new object within
    // Deselected(). If that handler selects something else, the object asked for here isn't told
    // that it was selected.
    const Ref<Object> before = std::exchange(selected, object);
    Tell(before, &SelectListener::Deselected);
    if (selected == object) Tell(selected, &SelectListener::Selected);
}

bool Pointers::IsOverInterface(int pointer) {
    return std::ranges::any_of(World::Part<Pointers>().contacts, [pointer](const Contact& contact) {
        return contact.event.pointer == pointer && contact.target;
    });
}

// Ends the press without a click, since Release() then finds nothing pressed. A drag isn't touched
// and may go on.
void Pointers::KeepPress(int pointer) {
    Contact& contact = World::Part<Pointers>().ContactOf(pointer);
    Tell(std::exchange(contact.pressed, nullptr), &PressListener::PointerUp, contact.event);
}

Object* Pointers::At(Vector2 screen) {
    return Topmost(ToWorld(screen));
}

Signal<Object*>& Pointers::Clicked() {
    return World::Part<Pointers>().clicked;
}

Pointers::Contact& Pointers::ContactOf(int pointer) {
    const auto known = std::ranges::find(contacts, pointer, [](const Contact& one) { return one.event.pointer; });
    if (known != contacts.end()) return *known;
    Contact& contact = contacts.emplace_back();
    contact.event.pointer = pointer;
    return contact;
}

void Pointers::Input() {
    // Pointers that left in the last frame. They kept their target until now, so that
    // IsOverInterface() still answered for them; here their hover ends, and then they are dropped.
    for (Contact& contact : contacts)
        if (!contact.isOver) Hover(contact);
    std::erase_if(contacts, [](const Contact& contact) { return !contact.isOver; });

    const Heard hear{
        [this](const InputEvent::PointerMoved& event) { Move(ContactOf(event.pointer), event.to); },
        [this](const InputEvent::PointerDown& event) {
            // A finger may come down without having moved before, and Press() relies on the target
            // that Move() finds.
            Move(ContactOf(event.pointer), event.at);
            Press(ContactOf(event.pointer));
        },
        [this](const InputEvent::PointerUp& event) {
            Release(ContactOf(event.pointer));
            ContactOf(event.pointer).isOver = !event.leaves;
        },
        [this](const InputEvent::Wheel& event) {
            const Contact& mouse = ContactOf(0);
            Tell(Nearest<WheelListener>(mouse.target), &WheelListener::WheelTurned, mouse.event, event.steps);
        },
        [this](const InputEvent::KeyDown& event) { Tell(selected, &KeyListener::KeyWentDown, event.key); },
        [this](const InputEvent::Typed& event) { Tell(selected, &KeyListener::Typed, event.text); },
        [this](const InputEvent::Composed& event) { Tell(selected, &KeyListener::Composed, event.text); },
        [](const auto&) {},  // gamepads are for the game
    };
    for (const InputEvent& event : engine::Input::Events()) std::visit(hear, event.what);

    // The interface moves under pointers that rest, too.
    for (Contact& contact : contacts) {
        // The camera's view may have changed while the pointer stayed at the same place on the
        // screen.
        contact.event.world = ToWorld(contact.event.screen);
        if (contact.isOver) Hover(contact);
    }
}

Object* Pointers::Under(const Contact& contact) {
    Object* const target = Topmost(contact.event.world);
    const Object* const touched = contact.event.pressed;
    if (!contact.pressed || !touched || ClickedAt(target) == contact.pressed) return target;
    // What gives way under the finger isn't lost at its edge.
    Object* const met = Topmost(touched->transform.ToWorld(contact.toTouched.Point(contact.event.world)));
    return ClickedAt(met) == contact.pressed ? met : target;
}

void Pointers::Hover(Contact& contact) {
    contact.target = contact.isOver ? Under(contact) : nullptr;
    Object* const now = Nearest<HoverListener>(contact.target);
    // Compares listeners, not targets: going from one child of a button to another neither leaves
    // nor enters the button.
    if (contact.hovered == now) return;
    const Ref<Object> before = std::exchange(contact.hovered, now);
    Tell(before, &HoverListener::PointerLeft, contact.event);
    Tell(contact.hovered, &HoverListener::PointerEntered, contact.event);
}

void Pointers::Move(Contact& contact, Vector2 to) {
    PointerEvent& event = contact.event;
    event.screen = to;
    // Needs the old world position, so it comes before that is overwritten.
    event.movedBy = ToWorld(to) - event.world;
    event.world = ToWorld(to);
    contact.isOver = true;
    Hover(contact);
    if (!contact.isDown || !contact.dragged || !contact.dragged->IsActive()) return;

    if (!contact.isDragging) {
        // On a screen 1080 high this is 10.8 pixels, measured from the press.
        if (Distance(to, contact.pressedOnScreen) < dragShare * Screen::Size().y) return;
        contact.isDragging = true;
        // A button inside a list that is dragged gets its PointerUp here and no click. If one
        // object takes both, it stays pressed, and isDragging prevents the click.
        if (contact.pressed != contact.dragged)
            Tell(std::exchange(contact.pressed, nullptr), &PressListener::PointerUp, event);
        // The first drag event makes up for the distance held back so far: three moves of 4 pixels
        // arrive as one of 12.
        event.movedBy = event.world - event.pressedAt;
        Tell(contact.dragged, &DragListener::DragBegan, event);
    }
    Tell(contact.dragged, &DragListener::Dragged, event);
}

void Pointers::Press(Contact& contact) {
    Release(contact);  // nobody is pressed twice
    PointerEvent& event = contact.event;
    event.pressed = contact.target;
    event.pressedAt = event.world;
    contact.isDown = true;
    contact.isDragging = false;
    contact.pressedOnScreen = event.screen;
    contact.pressed = ClickedAt(contact.target);
    contact.dragged = Nearest<DragListener>(contact.target);
    // Taken before PointerDown is told, since that may already change the object's size; Under()
    // needs the shape at the press.
    if (contact.target) contact.toTouched = contact.target->transform.ToWorld().Inverse();

    // A press outside the selected object only clears the selection. Selecting the new one is left
    // to the listeners.
    if (selected && selected != Nearest<SelectListener>(contact.target)) Select(nullptr);
    Tell(contact.dragged, &DragListener::DragMayFollow, event);
    Tell(contact.pressed, &PressListener::PointerDown, event);
}

void Pointers::Release(Contact& contact) {
    // Without a press there is nothing to end, so Press() may call this every time.
    if (!std::exchange(contact.isDown, false)) return;
    Hover(contact);
    // Settled before anyone is told, because the next lines clear both pressed and isDragging.
    const bool isClick = !contact.isDragging && contact.pressed && ClickedAt(contact.target) == contact.pressed;
    const Ref<Object> pressed = std::exchange(contact.pressed, nullptr);
    Tell(pressed, &PressListener::PointerUp, contact.event);
    if (std::exchange(contact.isDragging, false)) Tell(contact.dragged, &DragListener::DragEnded, contact.event);
    // PointerUp or DragEnded may have destroyed the object or switched it off.
    if (!isClick || !pressed || !pressed->IsActive()) return;
    // Raised for objects without a PressListener too, and before the object's own listeners hear
    // of the click.
    clicked.Raise(pressed);
    Tell(pressed, &PressListener::PointerClicked, contact.event);
}

}  // namespace engine

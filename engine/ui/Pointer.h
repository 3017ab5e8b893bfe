#pragma once

#include <string>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/base/Signal.h"
#include "engine/input/Key.h"
#include "engine/scene/World.h"

namespace engine {

class Object;

/// The mouse or a finger, as it meets the interface.
struct PointerEvent {
    int pointer = 0;  ///< 0 is the mouse or the first finger
    Vector2 screen;   ///< in pixels from the lower left
    Vector2 world;
    Vector2 movedBy;      ///< in the world, since the last event
    Vector2 pressedAt;    ///< in the world
    Ref<Object> pressed;  ///< what it went down on
};

// What happens at a point goes to the topmost target there, or to the nearest object above it with a component
// that listens for that kind of event.

/// A component that pointers can meet: a picture, a text.
class PointerTarget {
public:
    virtual ~PointerTarget() = default;
    virtual bool IsHitAt(Vector2 worldPoint) const = 0;
};

class PressListener {
public:
    virtual ~PressListener() = default;
    virtual void PointerDown(const PointerEvent&) {}
    virtual void PointerUp(const PointerEvent&) {}  ///< wherever the pointer is by then
    virtual void PointerClicked(const PointerEvent&) {}
};

class HoverListener {
public:
    virtual ~HoverListener() = default;
    virtual void PointerEntered(const PointerEvent&) {}
    virtual void PointerLeft(const PointerEvent&) {}
};

/// A drag takes a press over: what was pressed is released without a click.
class DragListener {
public:
    virtual ~DragListener() = default;
    virtual void DragMayFollow(const PointerEvent&) {}  ///< at the press: a list that swings stops
    virtual void DragBegan(const PointerEvent&) {}
    virtual void Dragged(const PointerEvent&) {}  ///< first right after DragBegan, for the way until then
    virtual void DragEnded(const PointerEvent&) {}
};

class WheelListener {
public:
    virtual ~WheelListener() = default;
    virtual void WheelTurned(const PointerEvent&, Vector2 steps) = 0;
};

class SelectListener {
public:
    virtual ~SelectListener() = default;
    virtual void Selected() {}
    virtual void Deselected() {}
};

/// Hears what is written while its object is selected.
class KeyListener {
public:
    virtual ~KeyListener() = default;
    virtual void KeyWentDown(Key) {}  ///< again and again while it is held
    virtual void Typed(const std::string&) {}
    virtual void Composed(const std::string&) {}  ///< what isn't a word yet; empty when it has become one
};

/// A sheet over others that hands on the touches of some of them, so that players can use these all the same.
class TouchVeil {
public:
    virtual ~TouchVeil() = default;
    virtual bool HandsOnTo(const Object& below) const = 0;
};

/// Brings pointers and what is typed to the interface, before anything updates in a frame: a click has run by
/// then. One object is selected at a time: the widget that was pressed last, or what code selects. Nothing here
/// moves the selection by keys.
class Pointers : public WorldPart {
public:
    static Object* Selected();
    static void Select(Object* object);
    /// Whether a pointer is over the interface, so that the world below shouldn't answer.
    static bool IsOverInterface(int pointer = 0);
    /// What it presses is let go without a click, now or before it has heard of the press: it wasn't meant.
    static void KeepPress(int pointer);
    /// The topmost target at a point of the screen; none for the world.
    static Object* At(Vector2 screen);
    /// Raised for each click on the interface, before the widget's own handlers, also when it is disabled.
    static Signal<Object*>& Clicked();

    void Input() override;

private:
    struct Contact {
        PointerEvent event;
        bool isOver = true;
        Ref<Object> target;   ///< the topmost one
        Ref<Object> hovered;  ///< who was told that it entered

        bool isDown = false;
        Vector2 pressedOnScreen;
        Ref<Object> pressed;  ///< who will hear of the release
        Affine toTouched;     ///< into the space of what it went down on, as that lay then
        Ref<Object> dragged;  ///< who would follow, and does while isDragging
        bool isDragging = false;
    };

    Contact& ContactOf(int pointer);
    void Move(Contact& contact, Vector2 to);
    void Press(Contact& contact);
    void Release(Contact& contact);
    static void Hover(Contact& contact);
    static Object* Under(const Contact& contact);

    std::vector<Contact> contacts;
    Ref<Object> selected;
    Signal<Object*> clicked;
};

}  // namespace engine

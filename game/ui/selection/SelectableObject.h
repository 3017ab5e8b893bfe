#pragma once

#include <array>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/data/Event.h"
#include "engine/scene/Object.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace engine {
class Collider;
class SpriteRenderer;
class Widget;
}  // namespace engine

namespace Root {

enum class PlayerControllerEnum { PlayerOne = 0, PlayerTwo = 1, Everyone = 2 };

/// Something that a player reaches by keyboard or gamepad: a widget, or an area of the world. Players move their
/// selection from one to the next in the direction that they press; what is selected gets their buttons first.
///
/// Classes that derive from it say what buttons and directions do.
class SelectableObject : public Component {
    DESCRIBED(SelectableObject, Component)
public:
    Ref<Object> FrameTargetRect;  ///< what the frame lies around; a widget's own rectangle unless set
    bool DontRequireVisibility = false;
    bool AutoSelect = false;         ///< never chosen by direction
    bool DontRequireSelect = false;  ///< never chosen either: it hears what the selection leaves over
    bool CanBeSelectedCustom = true;
    PlayerControllerEnum PlayerController = PlayerControllerEnum::Everyone;
    engine::Event<> onHover;  ///< a player has selected it

    /// For widgets: makes sure that players reach the object without a pointer, unless its file has seen to that.
    template <class T>
    static void Provide(Object& widget) {
        if (!widget.Get<SelectableObject>()) widget.Add<T>();
    }

    void Created() override;

    /// On, and on the screen.
    virtual bool IsActive() const;
    /// What a press of this button is for.
    virtual Object* GetInteractionGameObject(ActionButtonType buttonType) const;
    /// Whether it would react now.
    virtual bool CheckIfActive() const;
    /// True takes the press, or the direction: nothing else happens then.
    virtual bool TryHandleButtonEvent(ActionButtonType, ActionButtonEventType) { return false; }
    virtual bool TryHandleDirection(AxisDirection, AxisDirection, ActionButtonEventType) { return false; }
    /// The widget that stands for it; none for a place in the world.
    virtual engine::Widget* Selectable() const { return nullptr; }
    /// Makes its widget the interface's selected one, a frame later.
    virtual void Select(int playerId);
    virtual void OnDeselect(int playerId);
    virtual void OnHover(int playerId);

    bool IsVisible() const;
    /// Not on another page, nor where a list has scrolled on.
    bool IsInSight() const;
    bool CanBeSelected() const;
    bool CanBeSelectedByController(int playerId) const;

    engine::Collider* FrameTarget() const;
    Vector2 GetCenter() const;
    /// None for a mere point.
    std::vector<Vector2> GetCorners() const;

private:
    Routine DelayedSelect();
    void BringIntoView() const;

    Ref<engine::Collider> frameTarget;
    Ref<engine::SpriteRenderer> renderer;
    Running selecting;
};

}  // namespace Root

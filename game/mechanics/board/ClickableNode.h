#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/mechanics/board/Cell.h"

namespace engine {
class OrderGroup;
class SpriteRenderer;
}  // namespace engine

namespace Root {
class ROOT_ClickCallback;
}  // namespace Root

namespace Mechanics {

/// A thing on a board that the player picks, moves or taps: a piece of a match, an item to merge. Its clicks come
/// through its click callback; while a tutorial has it, the tutorial hears of them first and lets through what it
/// wants.
class ClickableNode : public Component {
    DESCRIBED(ClickableNode, Component)
public:
    Ref<Object> rect;
    Ref<Root::ROOT_ClickCallback> clickCallback;
    Ref<engine::SpriteRenderer> lockedObjectSprite;
    Ref<engine::OrderGroup> sortingGroup;
    Ref<Animator> animator;
    Cell index;
    int DefaultOrderInLayer = 0;
    float boardVelocity = 1;
    bool IsMovingByMouse = false;
    bool IsMoveManagedByTutorial = false;
    bool IsActionManagedByTutorial = false;

    Signal<> PointerDown;
    Signal<> PointerUp;
    Signal<> PointerDoubleClick;
    Signal<> TutorialPointerDown;
    Signal<> TutorialPointerUp;
    Signal<> TutorialPointerDoubleClick;
    Signal<> DestroyAction;

    void Destroyed() override { DestroyAction.Raise(); }

    virtual Cell Index() const { return index; }
    virtual void SetIndex(const Cell& newIndex) { index = newIndex; }
    /// Puts it on its cell, in the size of the board's pieces.
    virtual void Init(const Cell& cell, Vector2 anchoredPosition);
    virtual void OnMouseUp() {}
    virtual void OnMouseDown() {}

    void OnPointerDown() { PointerDown.Raise(); }
    void OnPointerUp() { PointerUp.Raise(); }
    void OnPointerDoubleClick() { PointerDoubleClick.Raise(); }
    virtual void ResetTutorialEvents();

    void AnimateLock() { ShowLock(true); }
    void AnimateUnlock() { ShowLock(false); }
    void SetDefaultOrderInLayer();

protected:
    void OnTutorialPointerDown() { TutorialPointerDown.Raise(); }
    void OnTutorialPointerUp() { TutorialPointerUp.Raise(); }
    void OnTutorialPointerDoubleClick() { TutorialPointerDoubleClick.Raise(); }

private:
    void ShowLock(bool show);
};

/// Which animations a node plays: those of all nodes, or its own.
enum class AnimatorControllerEnum { BASE = 0, CUSTOM = 1 };

}  // namespace Mechanics

#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/input/ROOT_InputData.h"

namespace engine {
class Collider;
}  // namespace engine

namespace Root {

class FlyingSelectionFrame;
class ROOT_ClickCallback;
class SelectableObject;

/// One player's hand on the game. It says whether the player may act now, brings what the player does to the genre
/// that is played or else to itself, and finds what lies under the pointer.
class ROOT_PlayerController : public engine::Referable {
public:
    Ref<SelectableObject> CurSelectedObject;
    int InputPlayer = -1;  ///< 0 is the first one
    ROOT_InputData inputData{0};

    virtual void Init(int player);
    virtual void Activate() { isActive = true; }
    virtual void Deactivate() { isActive = false; }
    /// Shows or hides the player's selection; forced, one that waits to be shown stays away too.
    virtual void ToggleCursors(bool on, bool forceStop);
    virtual Object* TargetGameObject() const { return nullptr; }
    virtual bool CanBeSelected(const SelectableObject*) const { return true; }
    virtual void Clear() {}
    /// The frame's input. The Back key is taken care of here.
    virtual void InterpretInput(ROOT_InputData& input);

    bool IsActive() const;
    void HandleInput();

    // For the genres' own controllers too
    /// What the world has at a place, within a finger's reach; the nearest of several.
    static bool TryGetTargetGameObject(Vector2 position, Object*& target);
    static bool TryToProcessClickCallbacks(Vector2 position, ActionButtonEventType eventType);
    static void CallMouseEvent(const Object& target, ActionButtonEventType eventType);
    /// While input is blocked only what is let through hears of it; a press on anything else is one on the blocker.
    static void ClickOnCallback(ROOT_ClickCallback& callback, ActionButtonEventType eventType);
    static void ClickOnCallback(ROOT_ClickCallback& callback, ActionButtonEventType eventType, Vector2 position);
    /// While a lesson waits for something to be used, this button is for those who know what it teaches.
    static bool SaysLessonIsKnown(const ROOT_InputData& input);
    /// While a tutorial has the input, the selected button's buttons go on, or the right one.
    static bool TryInterpretTutorialSelectableButton(ROOT_InputData& input);

protected:
    static bool IsUseController();
    FlyingSelectionFrame* Frame() const;

private:
    /// Held, a key unfolds what the level wants.
    void ProcessInputOnObjectivesUI() const;

    static constexpr float reach = 0.3F;
    static engine::Collider* GetBestTarget(Vector2 position, const std::vector<engine::Collider*>& candidates);

    bool isActive = false;
};

}  // namespace Root

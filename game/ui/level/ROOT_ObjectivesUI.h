#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace Root {

class ROOT_Objective;

/// The small panel in a level that tells of one goal: what it is, how far it has come, and in the end whether it
/// was reached. The player opens and closes it by a click; left alone it closes by itself. The menu in a level has
/// one for the side goal, and one that a script fills before play.
class ROOT_ObjectivesUI : public Component, public engine::PressListener {
    DESCRIBED(ROOT_ObjectivesUI, Component)
public:
    using Sprites = std::vector<Ref<Sprite>>;

    Ref<engine::Text> body;
    Ref<engine::Text> progressText;
    Ref<Object> progressTextContainer;
    Ref<engine::Image> progressBar;
    Sprites progressBarCounterFrames;  ///< for 0, 1, 2 … segments, where the skin has none
    Ref<Object> iconSuccess;
    Ref<Object> iconFail;
    Ref<engine::Image> iconObjective;
    Ref<Object> iconBackgroundProgress;
    Ref<Object> iconBackgroundNoProgress;
    Ref<Object> descriptionFrame;
    Ref<engine::Button> arrow;
    Ref<Object> levelModifierButton;
    std::vector<Ref<Object>> objectsToActivateOnSwitch;
    bool doNotPlayCompleteAnimation = false;
    Vector2 objectiveSlideDestination;  ///< where it slides to, and from where
    Vector2 startPositionForAnimation;
    float slideOutOvertime = 0.7F;  ///< seconds
    float autoCloseDelay = 5;       ///< seconds
    bool IsOpen = false;
    bool Initialized = false;

    void Started() override;
    void Update() override;
    void Disabled() override;
    void PointerDown(const engine::PointerEvent&) override { Toggle(); }

    /// Without a goal it is only made ready.
    void Init(ROOT_Objective* shown);
    ROOT_Objective* Objective() const { return objective; }
    void ShowObjectives();
    /// Forgets the goal.
    void HideObjective();
    void Hide();

    virtual void Open(bool allowAutoClose);
    void Close();
    void Toggle();

    virtual void SetProgress();
    virtual int ShownCount() const;
    void SetProgress(float targetProgress);
    void HandleProgressFrame(int segments);
    virtual void SetCompleted(bool success);
    virtual void SetCrownSkin();
    void SetObjectiveSlideDestination(Vector2 position) { objectiveSlideDestination = position; }

private:
    void ShowObjective();
    void Dress();
    void Forget();
    bool HasNothingToTell() const;
    Routine SlideIn();
    void FlyCrown();
    void OnScoreChanged() { SetProgress(); }

    Ref<ROOT_Objective> objective;
    Ref<Animator> animator;
    float openTime = 0;
    bool closesByItself = false;
    bool isArrowConnected = false;
};

}  // namespace Root

#pragma once

#include <functional>

#include "engine/base/Signal.h"
#include "game/Forward.h"
#include "game/ui/Menu.h"

namespace engine {
class Button;
}  // namespace engine

namespace Mechanics {
class IIngameMenu;
}  // namespace Mechanics

namespace Root {

class ROOT_Clock;
class ROOT_HUD;
class ROOT_Minigame;
class ROOT_Objective;
class ROOT_ObjectivesUI;
class ROOT_Timeline;
struct AspectRatioSettings;

/// The menu that stays up while a level or a cutscene runs. It has the buttons that scripts need, the clock and the
/// call at the beginning of play. The menus of the genres lie below it; it shows the one of the genre that is
/// played and hands most requests on to it. Without a genre it only cares for its own.
class ROOT_IngameMenu : public Menu {
    DESCRIBED(ROOT_IngameMenu, Menu)
public:
    Ref<Object> startGameplayInfo;  ///< the call
    Ref<Animator> startGameplayAnimator;
    Ref<engine::Button> continueButton;
    Ref<engine::Button> menuButton;  ///< to the settings, during cutscenes: in play the HUD has its own
    Ref<engine::Button> skipButton;
    std::vector<Ref<Object>> switchObjects;  ///< off from the beginning
    Ref<ROOT_ObjectivesUI> ingameBriefing;

    bool Initialized = false;
    bool CurrentVisibilityHUD = false;  ///< whether the genre's HUD is to be seen
    Ref<ROOT_Clock> Clock;              ///< of the kind that the game has; none without one
    Signal<> OnContinueClick;
    Signal<> OnSkipClick;

    /// None before the game's menus are made.
    static ROOT_IngameMenu* Now();

    void Created() override;
    void Started() override;
    void Init() override;
    void InitCamera() override {}  // a level has a view of its own
    void Enable() override;
    void Disable(const std::function<void()>& onFinish = {}) override;

    ROOT_HUD* CurrentHUD() const;
    ROOT_ObjectivesUI* Objectives() const;
    ROOT_ObjectivesUI* IngameBriefing() const;

    // Who has the screen
    virtual void StartLevelCutscene(ROOT_Timeline* timeline, bool instant, bool resetCamera);
    virtual void StartGameCutscene(bool instant);
    void StartLevelWithoutGameplay(bool instant);
    virtual void StartGameplay(bool instant);
    /// The genre's menu moves below this one.
    void AttachInGameMenu(Object& menu) const;

    // Its parts
    void ShowTimelineButtons() { ToggleTimelineButtons(true); }
    void HideTimelineButtons() { ToggleTimelineButtons(false); }
    void ToggleTimelineButtons(bool on);
    /// Whoever plays by keys begins with the button that leads on, whatever was selected before.
    void SelectAnew();
    void ShowMenuButton() const { ToggleMenuButton(true); }
    void HideMenuButton() const { ToggleMenuButton(false); }
    void ResetStartGameplayInfo() const;
    /// Waits for the test, and then calls to play. The caller runs it.
    Routine ShowStartGameplayText(std::function<bool()> predicate);
    /// Unfolds the pages of the side goal, unless it is reached, and of what a script wants, until they are closed.
    void ToggleObjectives(bool on) const;
    void StopClock() const;
    void StartClock() const;

    // The genre's part
    void SetVisibleHUD(bool visible);
    void SetVisiblePreIntroHUD(bool visible) const;
    void ToggleSideObjectives(bool on) const;
    void SetObjectiveCompleted(ROOT_Objective& objective, bool success) const;

    // By the shape of the screen
    void ShowHudVerticalLeft(int size) const;
    void ShowHudHorizontalBottom(int size) const;
    void ResizeHUDs(int additionalWidth, int additionalHeight) const;
    /// None: as they were placed.
    virtual void SetMenusUIOffsets(const AspectRatioSettings* settings) const;
    virtual void SetMenusCutscenesOffsets(const AspectRatioSettings* settings) const;

    // Minigames: the menu button lies above them until they end.
    virtual void OnStoryMinigameStart(ROOT_Minigame* minigame);
    virtual void OnMinigameStart(ROOT_Minigame* minigame);
    virtual void ResetMenuUI();

private:
    static Mechanics::IIngameMenu* GenreMenu();
    void ToggleMenuButton(bool on) const;
    void SetSkipNeedsNoSelection(bool on) const;
    void ApplyHUDVisibility() const;
    void ChooseClock();
    Routine ShowGenreMenu();

    Ref<Object> menuButtonDefaultParent;
};

}  // namespace Root

#pragma once

#include <functional>

#include "engine/base/Vector.h"
#include "game/Forward.h"

namespace Root {
class ROOT_HUD;
class ROOT_ObjectivesUI;
struct AspectRatioSettings;
}  // namespace Root

namespace Mechanics {

/// A genre's part of the menu in a level: its HUD, in two layouts, and its goals. The game's own menu in a level
/// hands its calls on to it.
class IIngameMenu {
public:
    virtual ~IIngameMenu() = default;
    virtual bool Initialized() const = 0;
    /// Whether it opens the curtain itself when play starts.
    virtual bool HandlesFadeInOnStart() const = 0;
    virtual Root::ROOT_ObjectivesUI* Objectives() const = 0;
    virtual void SetObjectives(Root::ROOT_ObjectivesUI* objectives) = 0;
    virtual Root::ROOT_HUD* VisibleHUD() const = 0;

    virtual void Toggle(bool on) = 0;
    virtual void ShowHud() = 0;
    virtual void ShowHudVerticalLeft() = 0;
    virtual void ShowHudHorizontalBottom() = 0;
    virtual void SetVisibleHUD() = 0;
    virtual void SetVisiblePreIntroHUD(bool visible) = 0;
    virtual void SetVisibleObjective(bool visible) = 0;
    virtual void DisableIngameBriefing(std::function<void()> onFinish) = 0;

    virtual void StartLevelCutscene(bool instant, bool resetCamera) = 0;
    virtual void StartLevelWithoutGameplay(bool instant) = 0;
    virtual void StartGameplay(bool instant) = 0;

    // Places, which go by the shape of the screen
    virtual void SetMenusUIOffsets(const Root::AspectRatioSettings& settings) = 0;
    virtual void SetMenusCutscenesOffsets(const Root::AspectRatioSettings& settings) = 0;
    virtual void ResizeHUDs(int additionalWidth, int additionalHeight) = 0;
    virtual void SetObjectivesUIOffset(Vector2 offset) = 0;
    virtual void SetObjectivesCutsceneUIOffset(Vector2 offset) = 0;

    // Buttons of a gamepad
    virtual void OnLeftBumper1Down(int playerId) = 0;
    virtual void OnRightBumper1Down(int playerId) = 0;
    virtual void OnDownButtonDown(int playerId) = 0;
};

}  // namespace Mechanics

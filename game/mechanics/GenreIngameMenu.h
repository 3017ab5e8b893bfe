#pragma once

#include <vector>

#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// What the menus in a level of all genres share. There are two layouts of the genre's HUD, one at the left for
/// wide screens and one at the bottom for the others, and perhaps one more before the level's intro. A genre
/// derives BaseIngameMenu, which also knows the class of its HUD.
///
/// It finds them by the names of their objects, "HUD Vertical", "HUD Horizontal" and "HUDPreIntro", moves below the
/// game's own menu in a level, and is switched on by that one.
class GenreIngameMenu : public MechanicComponent, public IIngameMenu {
    DESCRIBED(GenreIngameMenu, MechanicComponent)
public:
    Ref<Root::ROOT_HUD> PreIntroHUD;
    std::vector<Ref<Object>> objectsToActivateOnSwitch;  ///< off until a genre needs them

    void Created() override;

    bool Initialized() const final { return initialized; }
    bool HandlesFadeInOnStart() const override { return false; }
    Root::ROOT_ObjectivesUI* Objectives() const final;
    void SetObjectives(Root::ROOT_ObjectivesUI* newObjectives) final;
    Root::ROOT_HUD* VisibleHUD() const final;

    void Toggle(bool on) final;
    void ShowHud() final;
    void ShowHudVerticalLeft() override { ConnectCurrentHud(hudVertical); }
    void ShowHudHorizontalBottom() override { ConnectCurrentHud(hudHorizontal); }
    void SetVisibleHUD() final;
    void SetVisiblePreIntroHUD(bool visible) final;
    void SetVisibleObjective(bool visible) override;
    void DisableIngameBriefing(std::function<void()> onFinish) final;

    void StartLevelCutscene(bool instant, bool resetCamera) override;
    void StartLevelWithoutGameplay(bool instant) override;
    void StartGameplay(bool instant) override;

    void SetMenusUIOffsets(const Root::AspectRatioSettings&) override {}
    void SetMenusCutscenesOffsets(const Root::AspectRatioSettings&) override {}
    void ResizeHUDs(int additionalWidth, int additionalHeight) override;
    void SetObjectivesUIOffset(Vector2 offset) final;
    void SetObjectivesCutsceneUIOffset(Vector2 offset) final;

    void OnLeftBumper1Down(int) override {}
    void OnRightBumper1Down(int) override {}
    void OnDownButtonDown(int) override {}

protected:
    virtual void InternalInit() {}
    virtual bool IsOwnHUD(const Root::ROOT_HUD& hud) const = 0;
    void ConnectCurrentHud(Root::ROOT_HUD* hud);

    Ref<Root::ROOT_HUD> currentHUD;
    Ref<Root::ROOT_HUD> hudVertical;
    Ref<Root::ROOT_HUD> hudHorizontal;

private:
    void SetHuds();
    void Init();
    static Routine AttachToIngameMenu(Ref<GenreIngameMenu> menu);
    Routine CenterBoard();

    Ref<Root::ROOT_ObjectivesUI> objectives;
    Vector2 objectivesPosition;          ///< as a designer placed them
    Vector2 objectivesCutscenePosition;  ///< of the briefing in a level, likewise
    bool initialized = false;
};

}  // namespace Mechanics

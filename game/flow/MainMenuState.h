#pragma once

#include "game/Forward.h"
#include "game/meta/title/ROOT_MainMenuView.h"
#include "game/ui/StateWithView.h"

namespace Root {

/// The title. It starts over in place when another player is chosen.
class MainMenuState : public StateWithView<ROOT_MainMenuView> {
    DESCRIBED(MainMenuState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnUpdate() override;
    /// On to the story: its intro, the map, or straight into a level. The Back key asks whether to leave the game.
    void OnTransition() override;

private:
    static constexpr float curtain = 0.5F;

    bool MustSeeIntro() const;
    void ReloadMainMenu();
    Routine Reload();
    static void CloseSettingsPopup();
    static void ResetGameplayType();

    WatchedRoutine reloading;
};

}  // namespace Root

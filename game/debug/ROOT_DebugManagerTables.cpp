// ROOT_DebugManager: tables that were changed while the game runs, and the map that shows them.
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

Routine ROOT_DebugManager::ReloadMainSheets() {
    ClearLogs();
    if (ROOT_LoadingDim* const dim = Managers::UIManager()->LoadingDim()) dim->Show();
    co_await Managers::MainManager()->ReloadSheets();
    // Follows the reload, so that the map is asked for once the new sheets are in. It does not
    // wait for the map: coming from the map it only starts WaitAndLoadMap, and the dim is hidden
    // without regard to that.
    GoToMapAnew();
    Managers::UIManager()->HideLoadingDim();
}

// Takes a Ref because the button may be destroyed while the sheets load; it is tested again after
// the wait. The mode is switched before the reload, so that the new mode is in force during it.
Routine ROOT_DebugManager::ToggleOnlineMode(Ref<engine::Button> button) {
    CONSTANTS::SET_IF_ONLINE_MODE(!CONSTANTS::IF_ONLINE_MODE());
    co_await ReloadMainSheets();
    if (button) UpdateOnlineToggleLabel(*button);
}

void ROOT_DebugManager::UpdateOnlineToggleLabel(const engine::Button& button) {
    // The text is looked for once and then kept, so later calls write to it whichever button they
    // pass.
    if (!_onlineToggleText) _onlineToggleText = button.object->GetBelow<engine::Text>(engine::Seek::All);
    if (_onlineToggleText)
        _onlineToggleText->Set(CONSTANTS::IF_ONLINE_MODE() ? "Using ONLINE sheets" : "Using OFFLINE sheets");
}

void ROOT_DebugManager::ReloadMap() {
    // A reference into the selected slot, so the assignment below changes the profile's own value.
    // Only an intro not yet seen becomes skipped; other values stay.
    int& intro = Managers::PlayerProfile()->SelectedSlot().isIntroWatched;
    if (intro == CONSTANTS::CUTSCENE_NOT_SEEN) intro = CONSTANTS::CUTSCENE_SKIPPED;
    // This is a toggle: it closes the common tools when they are open, and would open them if they
    // were closed.
    TurnDebugControl();
    GoToMapAnew();
    if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->ResetMap();
}

/// A map that is there already is left by the title: only then it is made anew.
void ROOT_DebugManager::GoToMapAnew() {
    if (!dynamic_cast<const ROOT_MapMenu*>(Managers::UIManager()->CurrentMenu.Get()))
        return ChangeGameStateByDebug([] { Managers::MainManager()->LoadMap(); });
    if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->ResetCameFromGameplay();
    ChangeGameStateByDebug([] { Managers::MainManager()->LoadMainMenu(); });
    Start(WaitAndLoadMap());
}

Routine ROOT_DebugManager::WaitAndLoadMap() {
    // Both conditions are needed: the title may already be the current menu while the state
    // manager is still in the middle of a change, and the map must not be loaded into that.
    co_await Until([] {
        return Managers::UIManager()->IsCurrentMainMenu() &&
               !Managers::MainManager()->StateManager->DuringSetOrPush;
    });
    ChangeGameStateByDebug([] {
        Managers::MainManager()->LoadMap();
        if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->RefreshMap();
    });
}

}  // namespace Root

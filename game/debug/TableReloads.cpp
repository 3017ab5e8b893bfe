/*
 * Loads changed sheets or a changed player state into the running game and then brings up the map
 * again. Sheets are awaited before the state changes, and a map that is already open is left
 * through the main menu, with a second routine waiting there to load it.
 */
#include "game/debug/TableReloads.h"

#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

Routine TableReloads::ReloadMainSheets() {
    Managers::Reports()->ClearLogs();
    if (ROOT_LoadingDim* const dim = Managers::UIManager()->LoadingDim()) dim->Show();
    co_await Managers::MainManager()->ReloadSheets();
    GoToMapAnew();
    // The way over the title runs in a routine of its own, so this line doesn't wait for the map.
    Managers::UIManager()->HideLoadingDim();
}

Routine TableReloads::ToggleOnlineMode(Ref<engine::Button> button) {
    // Switched before the reload, so that the new mode is in force while the sheets load.
    CONSTANTS::SET_IF_ONLINE_MODE(!CONSTANTS::IF_ONLINE_MODE());
    co_await ReloadMainSheets();
    // Tested after the wait, as the button may have gone in the meantime.
    if (button) UpdateOnlineToggleLabel(*button);
}

void TableReloads::UpdateOnlineToggleLabel(const engine::Button& button) {
    // Looked up once and kept; later calls write to the same text whichever button they pass.
    if (!_onlineToggleText) _onlineToggleText = button.object->GetBelow<engine::Text>(engine::Seek::All);
    if (_onlineToggleText)
        _onlineToggleText->Set(CONSTANTS::IF_ONLINE_MODE() ? "Using ONLINE sheets" : "Using OFFLINE sheets");
}

void TableReloads::ReloadMap() {
    int& intro = Managers::PlayerProfile()->SelectedSlot().isIntroWatched;
    // Written through the reference into the slot. Only an unseen intro becomes skipped; other
    // values stay.
    if (intro == CONSTANTS::CUTSCENE_NOT_SEEN) intro = CONSTANTS::CUTSCENE_SKIPPED;
    Managers::DebugManager()->TurnDebugControl();
    GoToMapAnew();
    if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->ResetMap();
}

/// A map that is there already is left by the title: only then it is made anew.
void TableReloads::GoToMapAnew() {
    if (!dynamic_cast<const ROOT_MapMenu*>(Managers::UIManager()->CurrentMenu.Get()))
        return LevelJumps::ChangeGameStateByDebug([] { Managers::MainManager()->LoadMap(); });
    LevelJumps::ChangeGameStateByDebug([] { Managers::MainManager()->LoadMainMenu(); });
    Managers::DebugManager()->Start(WaitAndLoadMap());
}

Routine TableReloads::WaitAndLoadMap() {
    // Both must hold: with a state still being set or pushed, loading the map would cut into that
    // change.
    co_await Until([] {
        return Managers::UIManager()->IsCurrentMainMenu() &&
               !Managers::MainManager()->StateManager->DuringSetOrPush;
    });
    LevelJumps::ChangeGameStateByDebug([] {
        Managers::MainManager()->LoadMap();
        if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->RefreshMap();
    });
}

}  // namespace Root

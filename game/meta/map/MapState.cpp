/*
 * Brings the player to the main map and back to the journal if a scene was started there. Init
 * waits for the curtain, saves the profile, loads the scene, tells listeners of it and then lets
 * the base class set up its view. When the state resumes, the menu and the map's popups come back
 * without a new load, and the events are sent again.
 */
#include "game/meta/map/MapState.h"

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/journal/ROOT_StoryJournalPopup.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(MapState) {}

Routine MapState::Init() {
    GameFlow::DebugData.Level.clear();  // what is played again from here on isn't the developer's level
    // Read before the first wait and kept for the end, when the map has long been loaded.
    const bool isFromJournal = PlayedContent::Now().FromCutscenesViewer;
    const Curtain* const curtain = Managers::UIManager()->MainCurtain();
    // A curtain that is already closed needs no wait.
    if (!curtain || !curtain->IsClosed()) co_await RealSeconds(0.5F);  // it falls, also in a pause
    Managers::PlayerProfile()->ForcedSave();
    co_await Managers::ScenesManager()->LoadMainScene(stateManager->TransitionInformation.Has("showLoadingScreen"));
    TellLoaded();
    Managers::UIManager()->ShowMapMenu();
    NeedMenu();
    co_await StateWithView::Init();
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    ROOT_StoryJournalPopup* journal = nullptr;
    // The journal comes last, when the menu and the view are there and the standalone cutscene has
    // been reset.
    if (isFromJournal && Managers::UIManager()->TryGetUIElement(journal)) journal->OpenWithLastChoice();
}

void MapState::TellLoaded() {
    Managers::EventManager()->OnMainMapLoaded();
    Managers::EventManager()->OnMapLoaded();
}

void MapState::Clear() {
    Managers::UIManager()->FadeOut(0.1F);
    Managers::InputManager()->DeselectSelectedObjects();
}

void MapState::OnResume() {
    StateWithView::OnResume();
    Managers::UIManager()->ShowMapMenu();
    // There may be no map controller yet, and then there are no popups to show.
    if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->ShowPopups();
    TellLoaded();
    // Clear has faded out, so the menu and the popups are put in place first and the picture comes
    // back last.
    Managers::UIManager()->FadeIn(0.5F);
}

void MapState::OnTransition() {
    if (stateManager->TransitionInformation.Has("escapeClicked")) Managers::Flow()->LoadMainMenu();
}

}  // namespace Root

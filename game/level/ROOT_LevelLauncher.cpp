/*
 * Holds what is being played and answers questions about it for the rest of the game. UpdateData
 * sets the ids, from which the queries tell a level from one of the story's cutscenes. Exit
 * reports the end, asks for the next state and then lets go of the genre; it doesn't empty the ids
 * itself.
 */
#include "game/level/ROOT_LevelLauncher.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/mechanics/ILevelManager.h"
#include "game/profile/LevelRewardData.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

LOCATED_AS(LevelLauncher, ROOT_LevelLauncher)
DESCRIBE(ROOT_LevelLauncher) {
    FIELDS(LevelID, ContentID, SkipIntro, SkipGameplay, SkipOutro, SkipMap, CutsceneRunning, IsCutsceneStandalone,
           FromCutscenesViewer);
}

bool ROOT_LevelLauncher::IsContentCutscene(std::string_view contentId) {
    return contentId == CONSTANTS::GAME_INTRO_NAME || contentId == CONSTANTS::GAME_OUTRO_NAME ||
           contentId == CONSTANTS::GAME_CREDITS_NAME;
}

Routine ROOT_LevelLauncher::UpdateData(std::string contentId, bool) {
    CutsceneRunning = IsContentCutscene(contentId);
    // A level's id goes into both fields. For a cutscene such as GAME_INTRO_NAME, LevelID stays
    // empty, so IsPlayingGameplay is false.
    LevelID = CutsceneRunning ? "" : contentId;
    ContentID = contentId;
    co_return;
}
Routine ROOT_LevelLauncher::LoadAdditionalData() {
    co_return;
}

void ROOT_LevelLauncher::ClearCurrentContentIDs() {
    LevelID.clear();
    ContentID.clear();
}

void ROOT_LevelLauncher::ResetStandaloneCutscene() {
    // Raised before the flags are lowered, so that listeners can still read them.
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnIsCutsceneStandaloneReset();
    IsCutsceneStandalone = FromCutscenesViewer = false;
}

void ROOT_LevelLauncher::Exit() {
    LevelRewardData rewards;
    Managers::EventManager()->OnLevelEnded(LevelID, &rewards);
    // The transition comes before the genre is dropped and CutsceneRunning is lowered, so the
    // state that handles it still sees what was played.
    Managers::MainManager()->OnTransition();
    Cleanup();
    CutsceneRunning = false;
}

Routine ROOT_LevelLauncher::ReloadData(Ref<ROOT_Timeline>) {
    co_return;
}
Routine ROOT_LevelLauncher::PrepareDataForGameplay() {
    co_return;
}
Routine ROOT_LevelLauncher::PrepareDataForOutro(bool) {
    co_return;
}

ROOT_Timeline* ROOT_LevelLauncher::CurrentTimeline() const {
    return currentTimeline;
}
void ROOT_LevelLauncher::AttachTimeline(ROOT_Timeline* timeline) {
    currentTimeline = timeline;
}

bool ROOT_LevelLauncher::IsPlayingGameplay() const {
    if (LevelID.empty()) return false;
    const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
    // Either sign is enough: the genre's level manager reports gameplay, or the attached timeline
    // is of the gameplay type.
    return (genre && genre->LevelManager && genre->LevelManager->IsDuringGameplay()) ||
           (currentTimeline && currentTimeline->type == TimelineType::Gameplay);
}

}  // namespace Root

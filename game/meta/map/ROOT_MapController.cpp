#include "game/meta/map/ROOT_MapController.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameFlow.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/PlayedContent.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/skins/SkinTemplates.h"

namespace Root {

DESCRIBE(ROOT_MapController) {
    FIELDS(RequiredLevelToUnlockBy, CameFromGameplay);
}

namespace {

bool IsBackFromLevel(bool cameFromGameplay) {
    const ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    return cameFromGameplay && !(launcher && launcher->IsCutsceneStandalone);
}

}  // namespace

void ROOT_MapController::Created() {
    ROOT_UIManager* const ui = Managers::UIManager();
    if (!ui || !ui->GameSkin()) return;
    for (SkinTemplate* const model : object->GetAllBelow<SkinTemplate>(engine::Seek::All))
        model->Init(*ui->GameSkin());
}

void ROOT_MapController::Enabled() {
    Managers::UIManager()->AssignMapController(this);
}

void ROOT_MapController::Init(bool cameFromGameplay) {
    CameFromGameplay = IsBackFromLevel(cameFromGameplay);
    IsScoreShown = false;
    DataCameFromGameplay = GetDataForCameFromGameplay();
}

void ROOT_MapController::RefreshMap() {
    CameFromGameplay = IsBackFromLevel(Managers::Flow()->CameFromGameplay());
}

void ROOT_MapController::ResetCameFromGameplay() {
    CameFromGameplay = false;
    DataCameFromGameplay = {};
}

void ROOT_MapController::OnPlayClick(const std::string& levelID, Difficulty difficulty, bool onSkipIntro,
                                     bool onSkipGameplay) {
    IsScoreShown = false;
    Managers::InputManager()->StartTransition();
    Managers::PlayerProfile()->SetCurrentDifficulty(difficulty);
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    launcher.ClearSkips();  // of a level that was left early
    launcher.SkipIntro = onSkipIntro;
    launcher.SkipGameplay = onSkipGameplay;
    launcher.ResetStandaloneCutscene();
    Managers::Flow()->TryPlayLevel(levelID);
    Managers::InputManager()->ShowInputBlocker();
}

ROOT_MapController::DataForCameFromGameplay ROOT_MapController::GetDataForCameFromGameplay() const {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string& launched = PlayedContent::Now().LevelID;
    const std::string last = CameFromGameplay ? profile.LastPlayedLevel() : profile.CurrentLevel();
    return {.LastLocation = {},
            .LastLevelID = launched.empty() ? last : launched,
            .NextLevelID = profile.CurrentLevel(),
            .FirstLevel = profile.GetLevelByNumber(1, LevelTypeFlags::Story)};
}

}  // namespace Root

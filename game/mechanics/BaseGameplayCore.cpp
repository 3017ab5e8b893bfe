/*
 * Carries the state of one run of a level and ties it to the game's events. Created enters the
 * core in its genre's model; Init clears what an earlier run left, and OnStart and Finish switch
 * IsRunning. Score events reach OnScoreAdded only between Init and the next Clear.
 */
#include "game/mechanics/BaseGameplayCore.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IUIManager.h"
#include "game/core/genre/MechanicObject.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_Objective.h"

namespace Mechanics {

using Root::Managers;

DESCRIBE(BaseGameplayCore) {
    FIELDS(IsRunning, Interrupted);
}

BaseGameplayCore::BaseGameplayCore() : currentDifficulty(Root::Difficulty::Easy) {}

void BaseGameplayCore::Created() {
    MechanicObject(GetType()).Model().GameplayCore = this;
}

void BaseGameplayCore::Init() {
    InputView::Init();
    // Comes first because it also disconnects ScoreAdded; connecting below then leaves one
    // handler, however often the level is begun anew. InnerInit can already read the difficulty,
    // but gets no scores yet.
    Clear();
    currentDifficulty = Managers::PlayerProfile()->CurrentDifficulty();
    InnerInit();
    Managers::EventManager()->ScoreAdded.Connect(this, &BaseGameplayCore::ScoreAdded);
    Managers::EventManager()->OnGameplayInitialised();
}

void BaseGameplayCore::OnStart() {
    Interrupted = false;
    IsRunning = true;
    starsReached = 3;
    object->SetActive(true);
}

void BaseGameplayCore::Finish(bool interrupted) {
    IsRunning = false;
    // Keeps an interruption noted earlier by SetAsInterrupted, even when the argument is false.
    Interrupted |= interrupted;
}

bool BaseGameplayCore::TryReachNextStar(std::uint32_t& stars) {
    const Root::ROOT_LevelData* const level =
        Managers::PlayerProfile()->GetLevelData(Root::PlayedContent::Now().LevelID);
    stars = 0;
    // On failure the caller gets 0 and no event is raised. Otherwise a count of 1 in a level with
    // three stars becomes 2, and both caller and event get 2.
    if (!level || starsReached == level->stars.size()) return false;
    stars = ++starsReached;
    Managers::EventManager()->OnStarReached(stars);
    return true;
}

Root::ROOT_Objective* BaseGameplayCore::CurrentSideObjective() const {
    return currentSideObjective;
}

bool BaseGameplayCore::IsObjectiveSuccess() const {
    return currentSideObjective &&
           currentSideObjective->ObjectiveStatus == Root::ROOT_Objective::ObjectiveStatusEnum::Success;
}

void BaseGameplayCore::ExtractSideObjective() {
    const Root::ROOT_AssetsManager* const assets = Managers::AssetsManager();
    if (assets && assets->ContentObject)
        currentSideObjective = assets->ContentObject->GetBelow<Root::ROOT_Objective>();
}

void BaseGameplayCore::Clear() {
    Managers::EventManager()->OnGameplayCoreCleared();
    starsReached = 0;
    Interrupted = isPaused = false;  // an earlier popup may have left it standing still
    // The field is emptied before the objective is cleared, so whoever asks for it meanwhile finds
    // none.
    if (Root::ROOT_Objective* const objective = std::exchange(currentSideObjective, nullptr)) objective->Clear();
    const IUIManager* const ui = Root::MechanicsConnector::CurrentPart(&MechanicsModel::UIManager);
    // Clear also runs from Init, when the genre's UI or its HUD may not be there.
    Root::ROOT_HUD* const hud = ui ? ui->CurrentHUD() : nullptr;
    if (hud) hud->Clear();
    Managers::EventManager()->ScoreAdded.Disconnect(this, &BaseGameplayCore::ScoreAdded);
}

}  // namespace Mechanics

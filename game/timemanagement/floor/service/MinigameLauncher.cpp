/*
 * Starts one minigame, picked at random from those attached, and hands it the reward and the two
 * callbacks for its end. If the level is already playing one, the whole start is put in the
 * level's queue and run again later. Otherwise a level of the fitting kind is paused first;
 * without one the minigame starts all the same.
 */
#include "game/timemanagement/floor/service/MinigameLauncher.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Scenes.h"
#include "game/core/Report.h"
#include "game/mechanics/GenreLevelManager.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/rewards/ROOT_MinigameReward.h"

namespace Root {

DESCRIBE(MinigameLauncher) {
    FIELDS(overwriteFinishDelay, finishDelay, useMultipleMinigames, minigames, singleMinigame, reward);
}

std::vector<ROOT_Minigame*> MinigameLauncher::Choice() const {
    if (!useMultipleMinigames)
        return singleMinigame ? std::vector{singleMinigame.Get()} : std::vector<ROOT_Minigame*>();
    std::vector<ROOT_Minigame*> choice;
    // Empty entries and repeats are dropped, so listing a minigame twice does not make it
    // likelier: A, none, A, B gives A and B.
    for (const Ref<ROOT_Minigame>& one : minigames)
        if (one && std::ranges::find(choice, one.Get()) == choice.end()) choice.push_back(one);
    return choice;
}

bool MinigameLauncher::CheckIfAllAttached() const {
    const std::string place =
        object->Name() + " at " + (object->GetScene() ? object->GetScene()->Name() : "no scene");
    const bool hasMinigame = !Choice().empty();
    // Both lacks are reported in one pass, the minigame and the reward. True promises a choice
    // that is not empty and a reward, and OnActionStart relies on both.
    if (!hasMinigame && useMultipleMinigames)
        Report::Error(
            "There are no minigames added to the minigames list when useMultipleMinigames is activated in {0}",
            place);
    else if (!hasMinigame)
        Report::InspectorError("Minigame not connected in {0}", place);
    if (!reward) Report::InspectorError("Minigame's reward not connected in {0}", place);
    return hasMinigame && reward;
}

/// After the one that is being played, if there is one.
void MinigameLauncher::OnActionStart(Object&, Action onSuccess, Action onFailure) {
    if (!CheckIfAllAttached()) return;
    auto* const level = dynamic_cast<Mechanics::GenreLevelManager*>(Mechanics::ILevelManager::Now());
    // The queued start goes through this method from the top, so the attachments are checked again
    // and the minigame is picked only when its turn comes.
    if (level && level->MinigameNested())
        return level->AddMinigameStartIntoQueue([self = Ref(this), onSuccess, onFailure] {
            if (self) self->OnActionStart(*self->object, onSuccess, onFailure);
        });
    if (level) level->Pause();
    const std::vector<ROOT_Minigame*> choice = Choice();
    ROOT_Minigame& minigame = *engine::Random::Shared().Pick(choice);
    // The reward is prepared and the delay set before Init, which gets the reward and both
    // callbacks.
    reward->Init(minigame);
    if (overwriteFinishDelay) minigame.SetFinishDelay(finishDelay);
    minigame.Init({.onMinigameFinishFail = std::move(onFailure),
                   .onMinigameFinishSuccess = std::move(onSuccess),
                   .minigameReward = reward});
}

}  // namespace Root

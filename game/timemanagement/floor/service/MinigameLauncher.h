#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/mechanics/ROOT_InteractableObject.h"

namespace Root {

class ROOT_Minigame;
class ROOT_MinigameReward;

/// Starts a minigame over a level: a guest's wish, an empty store. The level waits until it has ended, and then
/// hears whether it was won.
class MinigameLauncher : public ROOT_InteractableObject {
    DESCRIBED(MinigameLauncher, ROOT_InteractableObject)
public:
    bool overwriteFinishDelay = true;
    float finishDelay = 1;
    bool useMultipleMinigames = false;  ///< any of these, in place of the single one
    std::vector<Ref<ROOT_Minigame>> minigames;
    Ref<ROOT_Minigame> singleMinigame;
    Ref<ROOT_MinigameReward> reward;

    /// Says what is missing, before somebody wants to play.
    void Init() const { CheckIfAllAttached(); }
    void OnActionStart(Object& source, Action onSuccess, Action onFailure) override;
    void OnActionEnd(Object&) override {}
    ROOT_MinigameReward* Reward() const { return reward; }

private:
    bool CheckIfAllAttached() const;
    /// Each one once.
    std::vector<ROOT_Minigame*> Choice() const;
};

}  // namespace Root

#pragma once

#include "game/mechanics/BaseGameplayCore.h"

namespace Merge {

/// The play of a merge level. What is sold on the board flies to the coins beside it.
class MRG_GameplayCore : public Mechanics::BaseGameplayCore {
    DESCRIBED(MRG_GameplayCore, Mechanics::BaseGameplayCore)
public:
    void OnStart() override;
    void DebugLevelCompletion(const std::string& levelId) override;
    void Clear() override;

protected:
    void OnScoreAdded(std::uint32_t score, Object* source) override;
};

}  // namespace Merge

#include "game/merge/level/MRG_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/profile/LevelRewardData.h"

namespace Merge {

DESCRIBE(MRG_PlayerProfile) {}

Root::LevelRewardData MRG_PlayerProfile::HandleScore(const std::string&) {
    return {};
}

}  // namespace Merge

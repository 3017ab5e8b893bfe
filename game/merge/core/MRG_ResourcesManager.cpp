/*
 * Answers how much of a resource the wallet of the level holds: a key that was never added reads
 * as 0 and gets no entry by being asked for.
 */
#include "game/merge/core/MRG_ResourcesManager.h"

#include "engine/data/Describe.h"
#include "game/merge/core/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_ResourcesManager) {}
MRG_LOCATED_AS(ResourcesManager, MRG_ResourcesManager)

std::uint32_t MRG_ResourcesManager::GetResourcesFromWallet(const std::string& key) const {
    const std::uint32_t* const amount = wallet.Find(key);
    return amount ? *amount : 0;
}

}  // namespace Merge

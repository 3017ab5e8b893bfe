/*
 * Links the coin event of a merge level to the wallet, so whoever raises CollectCoin need not know
 * about resources.
 */
#include "game/merge/core/MRG_EventManager.h"

#include "engine/data/Describe.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/core/MRG_ResourcesManager.h"

namespace Merge {

DESCRIBE(MRG_EventManager) {}
MRG_LOCATED_AS(EventManager, MRG_EventManager)

void MRG_EventManager::Init() {
    // Disconnecting first keeps a repeated Init from adding the same coins twice.
    CollectCoin.Disconnect(this, &MRG_EventManager::AddCoins);
    CollectCoin.Connect(this, &MRG_EventManager::AddCoins);
}

void MRG_EventManager::AddCoins(std::uint32_t amount) {
    MRG_Managers::ResourcesManager()->AddResourcesToWallet(MRG_CONSTANTS::CURRENCY_KEY_COIN, amount);
}

}  // namespace Merge

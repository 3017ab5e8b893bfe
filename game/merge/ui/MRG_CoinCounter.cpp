/*
 * Shows the level's coins as a number. Init puts 0 there, and the wallet is read only in Refresh,
 * so a change in it stays unseen until Refresh or Show is called.
 */
#include "game/merge/ui/MRG_CoinCounter.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/core/MRG_ResourcesManager.h"

namespace Merge {

DESCRIBE(MRG_CoinCounter) {
    NEEDS(coinsCounterText, coinsCounterIcon);
}

void MRG_CoinCounter::Init() {
    coinsCounterText->Set("0");
}

void MRG_CoinCounter::Refresh() {
    const std::uint32_t coins =
        MRG_Managers::ResourcesManager()->GetResourcesFromWallet(MRG_CONSTANTS::CURRENCY_KEY_COIN);
    coinsCounterText->Set(std::to_string(coins));
}

}  // namespace Merge

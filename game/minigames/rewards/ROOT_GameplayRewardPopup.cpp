/*
 * Shows the currency as it was before the reward and counts it up as the star clips play. Open
 * works out the starting number and the share of each star before it starts ShowStars, because the
 * clips call CountOne, which adds that share to the label. The popup closes itself.
 */
#include "game/minigames/rewards/ROOT_GameplayRewardPopup.h"

#include <algorithm>
#include <array>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Root {
namespace {

constexpr std::array AnimationNames{"CollectCoin1", "CollectCoin2", "CollectCoin3"};
constexpr float secondsToSee = 1.75F;

}  // namespace

DESCRIBE(ROOT_GameplayRewardPopup) {
    NEEDS(coinsLabel);
    CALLS(CountOne);
}

void ROOT_GameplayRewardPopup::Open(unsigned earned, unsigned stars) {
    ROOT_Popup::Open();
    const unsigned amount =
        Managers::ResourcesManager()->GetResourceValueByName(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    // The resource already holds what was earned: 130 with 30 earned starts at 100. The min keeps
    // the unsigned difference from wrapping below zero.
    _premiumCurrencyCountOnLabel = amount - std::min(earned, amount);
    coinsLabel->Set(std::to_string(_premiumCurrencyCountOnLabel));
    // 30 for 3 stars gives 10 each; no stars must not divide.
    perStar = stars > 0 ? earned / stars : 0;
    Start(ShowStars(stars));
}

void ROOT_GameplayRewardPopup::CountOne() {
    coinsLabel->Set(std::to_string(_premiumCurrencyCountOnLabel += perStar));
}

Routine ROOT_GameplayRewardPopup::ShowStars(unsigned stars) {
    if (stars > 0) {
        auto& animator = object->Need<Animator>();
        // The min keeps the index within the clip names.
        for (std::size_t i = 0; i < std::min<std::size_t>(stars, AnimationNames.size()); ++i)
            animator.SetTrigger(AnimationNames.at(i));
        co_await RealSeconds(secondsToSee);
    }
    // Without stars it closes at once and needs no animator.
    Close();
}

}  // namespace Root

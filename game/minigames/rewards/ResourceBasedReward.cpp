/*
 * Turns the stars reached in a minigame into points or premium currency. Init reads what one star
 * is worth under the minigame's own name, MarkStarsReached multiplies that by the stars, and the
 * two Gain methods pay out the product through Score. Init has to come first, as the rate is 0
 * until then.
 */
#include "game/minigames/rewards/ResourceBasedReward.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/rewards/ROOT_GameplayRewardPopup.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Root {

DESCRIBE(ResourceBasedReward) {}
DESCRIBE(ROOT_CoinReward) {}
DESCRIBE(ROOT_PremiumCurrencyReward) {
    FIELDS(showRewardPopup);
}
DESCRIBE(ROOT_StoryBasedReward) {}

void ResourceBasedReward::Init(ROOT_Minigame& newMinigame) {
    ROOT_MinigameReward::Init(newMinigame);
    score = 0;
    _scorePerStar = Managers::BalanceManager()->GetValueInt("scorePerStar%" + newMinigame.Name(), 0);
}

// At 50 per star, 3 stars score 150. A negative rate counts as 0, because the cast to unsigned
// would make a huge number of it.
void ResourceBasedReward::MarkStarsReached(unsigned stars) {
    canBeGained = stars > 0;
    score = stars * static_cast<unsigned>(std::max(_scorePerStar, 0));
}

void ROOT_CoinReward::Gain() {
    Managers::ScoreManager()->AddScore(Score(), minigame ? minigame->object : object);
}

// Where the popup has no data for the index, image keeps what the caller put in, while animator is
// cleared.
bool ROOT_PremiumCurrencyReward::TryToPrepareStar(std::size_t index, const ROOT_MinigamePopup& popup,
                                                  engine::Image*& image, Animator*& animator) const {
    const ROOT_MinigamePopup::SpecialCurrencyData* data = nullptr;
    const bool isThere = popup.TryGetSpecialCurrencyData(index, data);
    if (isThere) image = data->image;
    animator = isThere ? data->animator.Get() : nullptr;
    return isThere;
}

void ROOT_PremiumCurrencyReward::Gain() {
    // This comes first because StarsLeft is read through minigame below; without either of the
    // two, nothing is earned or shown.
    if (!MechanicsConnector::CurrentMechanicsModel() || !minigame) return;
    Managers::ResourcesManager()->EarnResource({CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, Score(),
                                                "MinigameReward",
                                                "Stars_Reached_" + std::to_string(minigame->StarsLeft)});
    ROOT_GameplayRewardPopup* popup = nullptr;
    if (showRewardPopup && Managers::UIManager()->TryGetUIElement(popup)) popup->Open(Score(), minigame->StarsLeft);
}

}  // namespace Root

/*
 * Runs the game without a publisher's services. Init marks the privacy policy as accepted and then
 * listens for the main map. Each time that map loads, the player's current level is held against
 * the configured rating levels, and a match raises a counter kept in the preferences.
 */
#include "game/publisher/ROOT_DefaultPublishingManager.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/storage/Preferences.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(LinkButtonParams) {
    FIELDS(text, link);
}
DESCRIBE(RateUsLevel) {
    FIELDS(levelId, requiredStars);
}
DESCRIBE(ROOT_DefaultPublishingManager) {
    FIELDS(showFacebookButton, showLanguageButton, rateUsAfterLevels, privacyPolicyParams, FACEBOOK_URL);
}
DESCRIBE(DefaultMobilePublishingManager) {}

void ROOT_DefaultPublishingManager::Init() {
    // There is no policy to ask about here, yet code such as AttributionReports::Send reads this
    // flag, so it is set without a question.
    CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(true);
    SubscribeToEvents();
}

void ROOT_DefaultPublishingManager::SubscribeToEvents() {
    Managers::EventManager()->MainMapLoaded.Connect(this, &ROOT_DefaultPublishingManager::OnMainMapLoaded);
}

void ROOT_DefaultPublishingManager::OnMainMapLoaded() {
    if (!ShouldShowRateUs(Managers::PlayerProfile()->CurrentLevel())) return;
    constexpr const char* counter = "RatePopupShownCount";
    const int count = engine::Preferences::GetInt(counter);
    // The counter stops at the number of configured levels: with three of them it goes up to 3 and
    // stays there, however often the map loads.
    if (count < static_cast<int>(rateUsAfterLevels.size())) engine::Preferences::SetInt(counter, count + 1);
}

bool ROOT_DefaultPublishingManager::ShouldShowRateUs(const std::string& levelId) const {
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelId);
    return std::ranges::any_of(rateUsAfterLevels, [&](const RateUsLevel& level) {
        if (level.levelId != levelId) return false;
        // Stars are configured from 1 on but looked up from 0, so 2 asks for HasStar(1). A level
        // without saved data passes only if no star is required.
        return level.requiredStars == 0 ||
               (data && data->HasStar(static_cast<std::size_t>(level.requiredStars - 1)));
    });
}

void ROOT_DefaultPublishingManager::OpenFacebook() {
    engine::App::OpenAddress(FACEBOOK_URL);
}

}  // namespace Root

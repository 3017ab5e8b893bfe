/*
 * Finds, in a list filled from data, what a platform shows while the game starts.
 */
#include "game/ui/SplashScreenConfig.h"

#include <algorithm>

#include "engine/film/VideoClip.h"
#include "game/ui/ROOT_SplashScreen.h"

namespace Root {

DESCRIBE(ShowSplashScreenData) {
    FIELDS(platformType, showSplashScreenType);
}
DESCRIBE(SplashScreenConfig) {
    FIELDS(splashScreen, showSplashScreenDataList, SplashVideoClip);
}

const ShowSplashScreenData* SplashScreenConfig::Find(PlatformTypeEnum platform) const {
    const auto found = std::ranges::find(showSplashScreenDataList, platform, &ShowSplashScreenData::platformType);
    // If a platform is listed twice, the first entry counts. The pointer leads into the list and
    // may dangle once that changes.
    return found == showSplashScreenDataList.end() ? nullptr : &*found;
}

}  // namespace Root

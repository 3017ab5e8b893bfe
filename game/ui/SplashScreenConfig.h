#pragma once

#include "engine/data/Asset.h"
#include "engine/data/Described.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/data/ROOT_ExternalLinksConfig.h"

namespace engine {
class VideoClip;
}  // namespace engine

namespace Root {

class ROOT_SplashScreen;

/// What is shown while the game starts. They are flags.
enum class ShowSplashScreenType { Sprites = 1, Video = 2 };

struct ShowSplashScreenData {
    RECORD(ShowSplashScreenData)
    PlatformTypeEnum platformType = PlatformTypeEnum::None;
    int showSplashScreenType = 0;  ///< of ShowSplashScreenType; 3 for both, pictures first

    bool Shows(ShowSplashScreenType type) const { return (showSplashScreenType & static_cast<int>(type)) != 0; }
};

/// The pictures are those in the art folder SplashScreens, by name.
class SplashScreenConfig : public engine::DataAsset {
    DESCRIBED(SplashScreenConfig, engine::DataAsset)
public:
    Template<ROOT_SplashScreen> splashScreen;
    std::vector<ShowSplashScreenData> showSplashScreenDataList;
    Ref<engine::VideoClip> SplashVideoClip;

    /// None when nothing is shown on this platform.
    const ShowSplashScreenData* Find(PlatformTypeEnum platform) const;
};

}  // namespace Root

#pragma once

#include <vector>

#include "game/core/State.h"

namespace engine {
class Sprite;
}

namespace Root {

class ROOT_SplashScreen;
class SplashScreenConfig;

/// Shows the splash pictures above everything while the game starts behind them, and then opens the title.
class SplashScreenState : public State {
    DESCRIBED(SplashScreenState, State)
public:
    bool SplashAssetsReady = false;      ///< the start goes on loading
    bool AllSplashScreensShown = false;  ///< the start may end

    engine::Routine Init() override;
    void Clear() override;
    /// Not before the game has started: the Back key can't cut the start short.
    void OnTransition() override;

private:
    static constexpr const char* LOG_PREFIX = "SplashScreen";

    engine::Routine PrepareAndDisplaySplashAssets();
    void LoadSplashCanvas();
    void PrepareSplashAssets();
    engine::Routine ShowSplashScreens();
    engine::Routine ShowSprites();
    engine::Routine Fade(float from, float to);

    engine::Ref<SplashScreenConfig> splashScreenConfig;
    engine::Ref<ROOT_SplashScreen> splashScreen;
    std::vector<engine::Ref<engine::Sprite>> sprites;
};

}  // namespace Root

#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/flow/State.h"

namespace Root {

class ROOT_SplashScreen;
class SplashScreenConfig;

/// Shows the splash pictures above everything while the game starts behind them, and then opens the title.
class SplashScreenState : public State {
    DESCRIBED(SplashScreenState, State)
public:
    bool SplashAssetsReady = false;      ///< the start goes on loading
    bool AllSplashScreensShown = false;  ///< the start may end

    Routine Init() override;
    void Clear() override;
    /// Not before the game has started: the Back key can't cut the start short.
    void OnTransition() override;

private:
    static constexpr const char* LOG_PREFIX = "SplashScreen";

    Routine PrepareAndDisplaySplashAssets();
    void LoadSplashCanvas();
    void PrepareSplashAssets();
    Routine ShowSplashScreens();
    Routine ShowSprites();
    Routine Fade(float from, float to);

    Ref<SplashScreenConfig> splashScreenConfig;
    Ref<ROOT_SplashScreen> splashScreen;
    std::vector<Ref<Sprite>> sprites;
};

}  // namespace Root

#pragma once

#include <vector>

#include "engine/data/Bundle.h"
#include "game/Forward.h"
#include "game/core/WatchedRoutine.h"
#include "game/core/states/State.h"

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
    void OnUpdate() override;
    /// Not before the game has started: the Back key can't cut the start short.
    void OnTransition() override;

private:
    static constexpr const char* LOG_PREFIX = "SplashScreen";

    Routine PrepareAndDisplaySplashAssets();
    Routine HandOver();
    void LoadSplashCanvas();
    Routine PrepareSplashAssets();
    Routine ShowSplashScreens();
    Routine ShowSprites();
    Routine ShowVideo();
    Routine Fade(float to, float duration);

    Ref<SplashScreenConfig> splashScreenConfig;
    Ref<ROOT_SplashScreen> splashScreen;
    std::vector<Ref<Sprite>> sprites;
    engine::Bundle bundle;  ///< with the pictures, if the game has it
    bool isSkipped = false;
    bool isAway = false;  ///< the player looks at another window: a film waits with its end
    WatchedRoutine showing;
};

}  // namespace Root

/*
 * Shows the splash pictures and the video while the game loads, then gives way to the main menu.
 * One routine, started by Init, sets up the screen, loads the sprites, waits for the initial
 * download and plays what the platform's settings ask for. Meanwhile OnUpdate notes a press in a
 * shared flag, which the waiting loops check to end early. Whether the show ends, is skipped or
 * breaks, control goes through HandOver, which waits until the game is loaded. OnTransition then
 * enters the menu, and Clear removes the screen.
 */
#include "game/flow/SplashScreenState.h"

#include <cmath>

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/film/VideoPlayer.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/CONSTANTS.h"
#include "game/core/DebugReports.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/IPublishingManager.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/states/StateManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/flow/MainMenuState.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/bundles/ROOT_AssetBundlesManager.h"
#include "game/ui/ROOT_SplashScreen.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SplashScreenConfig.h"

namespace Root {

DESCRIBE(SplashScreenState) {
    FIELDS(SplashAssetsReady, AllSplashScreensShown);
}

Routine SplashScreenState::Init() {
    splashScreenConfig = Managers::GameInitializer()->SplashScreenConfig();
    // The flag is the reverse of the signal's value. ShowVideo needs it to tell an interrupted
    // video from a finished one.
    engine::App::FocusChanged().Connect(this, [this](bool isBack) { isAway = !isBack; });
    Managers::UIManager()->HideMenus();
    co_await NextFrame();
    // Not awaited, so Init ends without waiting for the splashes, and OnUpdate can look after the
    // running routine.
    showing.Start(*this, PrepareAndDisplaySplashAssets());
}

Routine SplashScreenState::PrepareAndDisplaySplashAssets() {
    LoadSplashCanvas();
    co_await NextFrame();
    co_await PrepareSplashAssets();
    co_await Until([] { return Managers::MainManager()->InitialDownloadDone; });
    // Without a screen the pictures are left out, but the wait for the download above and the
    // handover below still take place.
    if (splashScreen) co_await ShowSplashScreens();
    co_await HandOver();
}

Routine SplashScreenState::HandOver() {
    // Both flags are set here too because HandOver may be started in place of a broken show that
    // didn't get as far as setting them.
    SplashAssetsReady = AllSplashScreensShown = true;
    co_await Until([] { return Managers::MainManager()->GameLoaded; });
    Managers::MainManager()->OnTransition();
}

// A missing config or prefab is reported and leaves splashScreen empty, which the caller takes as
// nothing to show.
void SplashScreenState::LoadSplashCanvas() {
    const auto fail = [](const char* reason) {
        Managers::Reports()->InspectorError(reason, false, ShowingCondition::ShowIfProjectIsFinished);
    };
    if (!splashScreenConfig) return fail("Splash screen config is not assigned. Splashes won't be displayed!");
    if (!splashScreenConfig->splashScreen)
        return fail("Splash screen prefab is not added to splash screen config. Splashes won't be displayed!");
    splashScreen = splashScreenConfig->splashScreen.Copy(PersistentReferences::Canvases()->onTopCanvas);
    if (splashScreen) splashScreen->Init(*splashScreenConfig);
    DebugReports::NoConfigLog(engine::Format("Splash screen settings found: {0}", splashScreen ? "True" : "False"),
                              LOG_PREFIX);
}

Routine SplashScreenState::PrepareSplashAssets() {
    // The bundle is kept in a member until OnTransition drops it, and is awaited before the
    // sprites are loaded. Without a bundles manager, loading goes straight on.
    if (const ROOT_AssetBundlesManager* const bundles = Managers::AssetBundlesManager())
        co_await (bundle = bundles->GetBundleRequestByName("ab_splash"));
    sprites = engine::Assets::LoadAll<Sprite>("SplashScreens");
    DebugReports::NoConfigLog(engine::Format("Loaded: {0} sprites.", sprites.size()), LOG_PREFIX);
    SplashAssetsReady = true;
}

Routine SplashScreenState::ShowSplashScreens() {
    // A platform without an entry shows nothing. With both kinds set, the sprites come before the
    // video.
    const ShowSplashScreenData* const data = splashScreenConfig->Find(FUNCTIONS::GetPlatformType());
    if (!data) co_return;
    if (data->Shows(ShowSplashScreenType::Sprites)) co_await ShowSprites();
    if (data->Shows(ShowSplashScreenType::Video)) co_await ShowVideo();
}

/// Any press leads on, and so does a picture that can't be shown.
void SplashScreenState::OnUpdate() {
    // A broken show is replaced by the handover alone, not by a new show, so the game still goes
    // on to the menu.
    if (showing.HasBroken()) showing.Start(*this, HandOver());
    const auto isPressed = [](const char* action) { return engine::Input::Of(action).wentDown; };
    // Once set, the flag stays set: one press skips the rest of the sprites and the video after
    // them.
    isSkipped |= engine::Input::AnyKeyWentDown() || engine::Input::Main().press.wentDown ||
                 isPressed("Action Right") || isPressed("Action Down") || isPressed("Escape");
}

Routine SplashScreenState::ShowSprites() {
    constexpr float quickly = 0.2F;
    for (const Ref<Sprite>& sprite : sprites) {
        splashScreen->FillSpriteSlot(sprite);
        co_await Fade(1, splashScreen->FadeTime);
        // Counted from the end of the fade-in. With a FadeTime of 0.5 and a DisplayTime of 2, a
        // sprite takes about 0.5 + 2 + 0.5 = 3 seconds.
        const double end = engine::Time::Now() + splashScreen->DisplayTime;
        co_await Until([this, end] { return isSkipped || engine::Time::Now() >= end; });
        co_await Fade(0, isSkipped ? quickly : splashScreen->FadeTime);
        splashScreen->FillSpriteSlot(nullptr);
        if (isSkipped) co_return;
    }
}

Routine SplashScreenState::ShowVideo() {
    co_await Until([this] {
        const ROOT_AudioManager* const audio = Managers::AudioManager();
        // A missing audio manager doesn't hold the video up; one that isn't initialized yet does,
        // unless the player skips.
        return isSkipped || !audio || audio->Initialized;
    });
    if (isSkipped || !splashScreen->TryPlayVideoSplash()) co_return;
    // While the app is out of focus, a video that isn't playing doesn't count as finished.
    co_await Until([this] { return isSkipped || (!isAway && !splashScreen->VideoPlayer->IsPlaying()); });
    splashScreen->VideoPlayer->Stop();
}

// Starts from the present alpha, so a fade-in skipped at 0.4 fades out from 0.4 without a jump. A
// duration of zero passes over the loop, and with it the division, and sets the target at once.
Routine SplashScreenState::Fade(float to, float duration) {
    const float from = splashScreen->CanvasGroupAlpha();
    for (float elapsed = 0; elapsed < duration; elapsed += engine::Time::UnscaledDelta()) {
        // A skip breaks off fades towards visible but not the fade to 0, so the picture still
        // leaves smoothly.
        if (isSkipped && to > 0) co_return;
        splashScreen->SetCanvasGroupAlpha(std::lerp(from, to, elapsed / duration));
        co_await NextFrame();
    }
    // The loop stops short of the target: with a duration of 0.5, a last step at 0.48 reaches just
    // 96% of the way.
    splashScreen->SetCanvasGroupAlpha(to);
}

void SplashScreenState::OnTransition() {
    if (!Managers::MainManager()->GameLoaded) return;
    bundle = {};
    IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    // If a privacy policy is required and not yet accepted, the publisher isn't initialized here,
    // but the main menu opens all the same.
    if (publisher && (!publisher->IfRequirePrivacyPolicy() || CONSTANTS::PRIVACY_POLICY_ACCEPTED()))
        publisher->Init();
    stateManager->Set<MainMenuState>();
}

void SplashScreenState::Clear() {
    if (splashScreen) splashScreen->object->Destroy();
    Managers::UIManager()->FadeOut(0);
}

}  // namespace Root

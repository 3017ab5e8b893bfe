/*
 * Checks the C++ layer over a native library, using a fake one that records its calls and lets a
 * test fire its callbacks. A call goes from the wrapper straight to the library, but answers take
 * a longer way: they are queued, from whatever thread they come, and run on the main thread during
 * world.Step. That is why the tests step the world before they look at results. Apart from one
 * deliberate early dispatch, initialize has to come before callbacks can be delivered.
 */
#include <thread>

#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "game/publisher/vxsdk/AdManager.h"
#include "game/publisher/vxsdk/AppEventTracker.h"
#include "game/publisher/vxsdk/EntryPoint.h"
#include "game/publisher/vxsdk/RemoteConfig.h"
#include "game/publisher/vxsdk/VelmoraSDK.h"
#include "tests/Mistakes.h"
#include "tests/game/publisher/library/StandIn.h"

namespace vxsdk {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// The library is one shared object behind a reference, so the constructor resets it; otherwise
// recorded calls and callbacks would carry over from test to test.
class LibraryTest : public testing::Test {
protected:
    LibraryTest() { library = {}; }

    engine::World world;
    engine::Mistakes mistakes;
    StandIn& library = StandIn::Present();
};

TEST_F(LibraryTest, GetsTheWholeConfiguration) {
    Config config;
    config.android.base64EncodedPublicKey = "key";
    config.ads.androidInterstitialAdUnit = "a1";
    config.ads.androidRewardedAdUnit = "a2";
    config.ads.iosInterstitialAdUnit = "i1";
    config.ads.iosRewardedAdUnit = "i2";
    VelmoraSDK::initialize(config);
    EXPECT_THAT(library.started, ElementsAre("key", "a1", "a2", "i1", "i2", "1", "0", "0"));
    // Callbacks that the configuration leaves out aren't registered with the library at all.
    EXPECT_FALSE(library.onMessageLogged || library.onInitialized || library.onGlobalIdUpdated);

    config.ads.testDevicesIdList = {"anna", "otto"};
    config.logLevel = LogLevel::All;
    config.debugMode = true;
    VelmoraSDK::initialize(config);
    // The device ids follow the fixed values one by one, so their number may vary.
    EXPECT_THAT(library.started, ElementsAre("key", "a1", "a2", "i1", "i2", "6", "1", "0", "anna", "otto"));
}

TEST_F(LibraryTest, IsHeardOnTheMainThreadAndAnswersOnlyOnce) {
    int starts = 0;
    std::vector<std::string> news;
    Config config;
    config.onInitialized = [&starts, home = std::this_thread::get_id()] {
        EXPECT_EQ(std::this_thread::get_id(), home);
        ++starts;
    };
    config.onMessageLogged = [&news](LogLevel, const std::string& tag, const std::string& message) {
        news.push_back(tag + ": " + message);
    };
    VelmoraSDK::initialize(config);
    EXPECT_EQ(starts, 0) << "not while the library is being called";
    world.Step();
    library.FinishStart();
    world.Step();
    // FinishStart came between two steps, and a second report would have made this 2.
    EXPECT_EQ(starts, 1);

    std::thread([this] {
        for (std::string text : {"one", "two"}) {
            library.onMessageLogged(LogLevel::Info, "sea", text.c_str());
            // The library's text is valid only during the call. Overwriting it before the world
            // steps shows that the wrapper has made its own copy.
            text = "gone";
        }
    }).join();
    world.Step();
    EXPECT_THAT(news, ElementsAre("sea: one", "sea: two"));
}

TEST_F(LibraryTest, MayBeWaitedForWhileItHasMoreToSay) {
    // Before initialize there is no queue, so the action is dropped and a mistake is logged.
    VelmoraSDK::dispatch([] { FAIL() << "nobody was there to take it"; });
    EXPECT_THAT(mistakes.lines, ElementsAre(HasSubstr("Dispatcher instance is null.")));

    std::vector<int> order;
    VelmoraSDK::initialize({});
    VelmoraSDK::dispatch([&order] {
        // Another thread dispatches while the queue is being worked off, and this action waits for
        // it. If the queue stayed locked while actions run, both would wait forever. The 3 lands
        // behind the action already queued, hence the order 1, 2, 3.
        std::thread([&order] { VelmoraSDK::dispatch([&order] { order.push_back(3); }); }).join();
        order.push_back(1);
    });
    VelmoraSDK::dispatch([&order] {
        order.push_back(2);
        // The error is logged and must not keep the action behind it from running.
        throw std::runtime_error("stumbled");
    });
    world.Step();
    EXPECT_THAT(order, ElementsAre(1, 2, 3)) << "all within one frame";
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("stumbled")));
}

TEST_F(LibraryTest, TellsOfEachKindOfAdByItself) {
    VelmoraSDK::initialize({});
    std::vector<std::string> closed;
    const auto note = [&closed](const char* name) {
        return [&closed, name](AdPresentationState state) {
            closed.push_back(name + std::to_string(static_cast<int>(state)));
        };
    };
    EXPECT_TRUE(AdManager::isEnabled() && AdManager::isAdReady("lantern"));
    EXPECT_FALSE(AdManager::isInterstitialAdReady("bell") || AdManager::isRewardedAdReady("bell"));
    // The result stays set for the later calls too, and their callbacks are kept all the same.
    library.result = ResultCode::CapReached;
    EXPECT_EQ(AdManager::showAd("bell", {}, note("first")), ResultCode::CapReached);
    // One callback is kept for each kind of ad, so this replaces "first", which is never heard.
    // The parameters keep the order given; sorted, "when" would precede "where".
    AdManager::showAd("bell", {{"where", "map"}, {"when", "dusk"}}, note("second"));
    AdManager::showInterstitialAd("bell", {}, note("between"));
    AdManager::showRewardedAd("bell", {}, note("reward"));
    EXPECT_THAT(library.calls,
                ElementsAre("ad 1 bell -", "ad 1 bell where=map when=dusk", "ad 2 bell -", "ad 3 bell -"));
    // The index is the kind of ad: 3 is rewarded, 1 plain and 2 interstitial. Nobody listens to 0,
    // so it adds nothing, and the others are heard in the order fired.
    for (const std::size_t ad : {3, 0, 1, 2}) library.onAdClosed[ad](AdPresentationState::CompletedWithReward);
    world.Step();
    EXPECT_THAT(closed, ElementsAre("reward1", "second1", "between1"));
}

TEST_F(LibraryTest, KnowsThePlayersAccountAndForm) {
    VelmoraSDK::initialize({});
    AccountInfo account;
    ResultCode form = ResultCode::Unknown;
    VelmoraSDK::startLogInFlow([&account](ResultCode, const AccountInfo& found) { account = found; });
    VelmoraSDK::showPrivacyOptionsForm([&form](ResultCode code) { form = code; });
    world.Step();
    // Joining the fields in one string also reveals values that were swapped.
    EXPECT_EQ(account.id + account.accessToken + account.refreshToken + account.email + account.name,
              "7accessrefreshMarina");
    EXPECT_TRUE(account.emailValidated);
    EXPECT_EQ(form, ResultCode::ConsentDialogError);
    EXPECT_EQ(VelmoraSDK::getAccountInfo().name, "Marina");
    EXPECT_EQ(Types::toHumanReadable(ResultCode::NoFill), "There is no ad.");
    EXPECT_EQ(Types::toHumanReadable(ResultCode::Success), "");
}

TEST_F(LibraryTest, UnderstandsPagesEventsAndValues) {
    const Level bonus{50, 50, LevelType::Bonus};
    EXPECT_EQ(bonus.ToString(), "50_50_bonus");
    // A number that isn't a named type has to give a word and not a lookup out of range.
    EXPECT_EQ((Level{50, 50, static_cast<LevelType>(7)}.ToString()), "50_50_unknown");
    Promotion::enforce(PromotionEvent::LevelEndLost(bonus));
    Promotion::enforce(PromotionEvent::MainMenu());
    AppEventTracker::trackEvent(AppEvent::LevelCompleted(bonus, 3, false));
    AppEventTracker::trackEvent(AppEvent::StorySkipped({1, 2, LevelType::Story}, LevelMoment::Before));
    AppEventTracker::trackEvent(AppEvent::DifficultyChanged(LevelDifficulty::Hard));
    AppEventTracker::trackEvent(AppEvent::TutorialSkipped());
    // The main menu carries no level, so zeros fill its places.
    EXPECT_THAT(library.calls, ElementsAre("enforce 4 2 50 50 2", "enforce 5 0 0 0 0",
                                           "levelCompleted level=50_50_bonus stars=3 mouse=false",
                                           "storySkipped where=1_2_story when=before",
                                           "difficultyChanged difficulty=hard", "tutorialSkipped -"));

    // The fake library adds 1 to the fallback. Cut to 32 bits, 1LL << 40 would become 0 and the
    // result 1, so this proves the full width in both directions.
    EXPECT_EQ(RemoteConfig::getLongValue("coins", 1LL << 40), (1LL << 40) + 1);
    EXPECT_EQ(RemoteConfig::getDoubleValue("speed", 3), 1.5);
    // The first key has a value of its own, while the second gets its fallback back.
    EXPECT_EQ(RemoteConfig::getStringValue("motto", "Hm.") + RemoteConfig::getStringValue("name", "Quay"),
              "Ahoy!Quay");
    EXPECT_TRUE(RemoteConfig::getBooleanValue("snow", false));
}

TEST_F(LibraryTest, MayLackWhatIsCalled) {
    // A missing function and a missing library both have to end in an exception, not in a call
    // through a null pointer.
    EXPECT_THROW(EntryPoint<void()>("VelmoraSDK_sing")(), std::runtime_error);
    EXPECT_THROW(engine::NativeLibrary("nobodys").Find<void()>("sing"), std::runtime_error);
}

}  // namespace
}  // namespace vxsdk

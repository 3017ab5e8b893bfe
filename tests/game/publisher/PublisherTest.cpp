/*
 * Runs the whole game with a recording phone and a recording publisher library, and checks what
 * reaches each of them. A test first prepares the phone, the library and the policy, then starts
 * the game, and either plays levels or fires the event manager's events directly. Reports arrive
 * as text lines in phone.events, phone.told and library.calls, which the helpers empty between
 * steps so that a check sees only what the last step caused. The library's answers take effect
 * with a later frame, hence the single steps before many checks.
 */
#include <gmock/gmock.h>

#include "engine/scene/Search.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/meta/map/MapState.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/meta/title/ROOT_PrivacyPolicyPopup.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/publisher/VelmoraPublishingManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/genre/TrialGame.h"
#include "tests/game/publisher/Phone.h"
#include "tests/game/publisher/library/StandIn.h"

namespace Root {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// The game as a publisher brings it out, with the tests' genre.
class PublisherTest : public Trial::TrialGame {
protected:
    // The StandIn is one object for the whole process, and library is a reference to it. Assigning
    // an empty value therefore wipes the calls and settings that an earlier test left behind.
    PublisherTest() {
        engine::Assets::AddFolder("tests/game/publisher/content");
        library = {};
    }
    // Left empty so that a test can prepare its conditions first and then call TrialGame::SetUp,
    // by itself or through StartAgain.
    void SetUp() override {}

    /// The player has accepted the policy some time ago.
    void StartAgain() {
        // Has to come before the start of the game, which would otherwise stop at the policy
        // popup. The reports of the start are dropped at the end, but phone.told keeps its lines.
        CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(true);
        TrialGame::SetUp();
        ReachTitle();
        phone.News();
        library.calls.clear();
    }
    // A failed ASSERT_TRUE leaves only this helper, as it does in the others below; the test
    // itself goes on with its next line.
    void ReachTitle() {
        ASSERT_TRUE(PlayUntil(world, [] { return Managers::UIManager()->IsCurrentMainMenu(); }));
        Step(2);
    }
    // The map state alone isn't enough: the state manager must also have finished its change, or
    // events fired next would fall into the middle of the transition.
    void ReachMap() {
        const StateManager& states = *Managers::MainManager()->StateManager;
        ASSERT_TRUE(PlayUntil(
            world, [&] { return states.IsDuring<MapState>() && !states.DuringSetOrPush; }, 3000));
        Step(2);
    }
    void Step(int frames) {
        for (; frames > 0; --frames) world.Step();
    }
    void SkipScene() {
        ASSERT_TRUE(PlayUntil(
            world, [] { return Managers::LevelLauncher()->IsPlayingCutscene(); }, 3000));
        Managers::LevelLauncher()->SkipCurrentTimeline(true, true);
    }
    /// Until there is a summary, a scene or a question.
    void FinishLevel(std::uint32_t points) {
        // Core() is null until a level has been set up, so it is tested before IsRunning is read.
        ASSERT_TRUE(PlayUntil(
            world, [] { return Core() && Core()->IsRunning; }, 3000));
        Trial::Trial_GameplayCore::Play(points);
        Step(120);
    }
    // The popup is fetched before it opens, and the loop watches its IsOpen. Returning to the map
    // is part of the helper, so a following News() also covers the reports made on the way there.
    void LeaveSummary() {
        const auto& summary = Get<ROOT_SummaryPopup>();
        ASSERT_TRUE(PlayUntil(
            world, [&summary] { return summary.IsOpen; }, 3000));
        Managers::SummaryManager()->OnContinueButtonClicked();
        ReachMap();
    }
    static VelmoraPublishingManager& Publisher() { return *engine::Find<VelmoraPublishingManager>(); }
    static bool IsDimmed() { return Managers::UIManager()->LoadingDim()->IsVisible(); }
    // The popup must already be known to the UI manager, since the pointer is used without a
    // check. It needn't be open: tests fetch popups first and look at IsOpen later.
    template <class Popup>
    static Popup& Get() {
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *popup;
    }

    // As a member it is destroyed before the TrialGame base, so the services are unplugged by the
    // time the base cleans up.
    engine::Phone phone;
    StandIn& library = StandIn::Present();
};

// Covers the first start: silence until the policy is accepted, then exactly one start of the
// library and the services, and silence again once the acceptance is withdrawn.
TEST_F(PublisherTest, HearsNothingBeforeThePlayerAgrees) {
    TrialGame::SetUp();
    ReachTitle();
    Step(30);
    auto& policy = Get<ROOT_PrivacyPolicyPopup>();
    EXPECT_TRUE(policy.IsOpen);
    // Once the player has agreed, this click is reported as how_to_play, so the empty lists below
    // show that the policy holds it back.
    Managers::EventManager()->OnHowToPlayClicked();
    EXPECT_THAT(phone.events, IsEmpty());
    EXPECT_THAT(phone.told, IsEmpty());
    EXPECT_THAT(library.started, IsEmpty());

    // These three settings have to be in place before the button is clicked, because accepting is
    // what starts the publisher.
    phone.crashReporterStatus = engine::CrashReporter::Available;
    Publisher().sendTestCrashEventsOnInit = true;
    Publisher().rsaKeyValue = "key";
    policy.acceptButton->Click();
    EXPECT_TRUE(IsDimmed());
    EXPECT_THAT(phone.events, IsEmpty()) << "the library isn't ready";
    Step(1);
    EXPECT_FALSE(IsDimmed());
    EXPECT_THAT(library.started, ElementsAre("key", "", "", "", "", "1", "0", "1"));
    EXPECT_THAT(phone.events, ElementsAre("app_opened"));
    EXPECT_THAT(phone.told, ElementsAre("attribution Qe7TwnHkvBpLzR2uXcMd5V", "log This is a log message.",
                                        "MyKey=TheValue", "user SomeUserId", "This exception should be caught"));
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Uncaught exception created from UI.")));

    Publisher().Init();
    Step(1);
    EXPECT_EQ(phone.events.size(), 1U) << "there is one start";
    // The policy is looked at for each event and not just at the start: the count stays at 1
    // although the library is running.
    CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(false);
    Managers::EventManager()->OnHowToPlayClicked();
    EXPECT_EQ(phone.events.size(), 1U);
}

TEST_F(PublisherTest, IsNotWaitedForForLong) {
    // Must be set before the game starts, or the library would answer during its initialization.
    library.answers = false;
    StartAgain();
    EXPECT_TRUE(IsDimmed());
    // After these 300 frames the publisher has given up waiting and taken its dim away, though the
    // library still hasn't answered.
    Step(300);
    EXPECT_FALSE(IsDimmed());
    // This click is lost and not kept for later: after the late start the list holds app_opened
    // alone.
    Managers::EventManager()->OnHowToPlayClicked();
    EXPECT_THAT(phone.events, IsEmpty());

    // The publisher has already hidden its own dim, so the late answer must not hide one that is
    // shown for another reason.
    Managers::UIManager()->LoadingDim()->Show();  // for somebody else
    library.FinishStart();
    Step(1);
    EXPECT_TRUE(IsDimmed());
    EXPECT_THAT(phone.events, ElementsAre("app_opened")) << "better late than never";
}

TEST_F(PublisherTest, TellsTheNetworksOfAdsWhatThePlayerHasAnswered) {
    StartAgain();
    const auto told = [this](bool isOn, std::optional<bool> consent) {
        phone.told.clear();
        phone.consent = consent;
        // The game's own publisher has already started and would ignore another Init, so each case
        // gets a fresh manager, with the consent set beforehand.
        auto& another = Publisher().object->Add<VelmoraPublishingManager>();
        another.VXADS = isOn;
        another.Init();
        Step(1);
        // The start tells the phone other things as well, such as the attribution key; only the
        // lines for the partners are kept.
        std::erase_if(phone.told, [](const std::string& line) { return !line.starts_with("partner"); });
        return phone.told;
    };
    EXPECT_THAT(told(false, true), IsEmpty());
    EXPECT_THAT(told(true, std::nullopt), IsEmpty()) << "nobody has asked";
    // A refusal is passed on in each partner's own terms. Partner 3 gets it twice, as
    // consent=false and, turned round, as do_not_sell=true.
    EXPECT_THAT(told(true, false),
                ElementsAre("partner 1 gdpr.consent=false privacy.consent=false",
                            "partner 2 gdpr.consent=false version=1.0.0",
                            "partner 3 consent=false do_not_sell=true", "partner 4 gdpr.consent=false"));
    // With consent, partner 4 also gets two texts that are missing after a refusal.
    EXPECT_THAT(told(true, true), Contains("partner 4 gdpr.consent=true gdpr.text=yfORMVWcxayewPjlwek "
                                           "ccpa.text=ejVRJKKciunwoKdlubp"));
}

// Plays one level to a loss and one to a win, and compares the reports with the pages asked of the
// library.
TEST_F(PublisherTest, HearsHowLevelsWent) {
    StartAgain();
    Managers::MainManager()->Play("1_1", Difficulty::Medium, false);
    SkipScene();
    EXPECT_THAT(phone.News(),
                ElementsAre("level_started episode=1 level=1 level_type=regular",
                            "story_finished episode=1 level=1 position=before skipped=true story_step=1"));
    // Ten points earn no star, so the level is lost and a question comes up instead of the
    // summary. Declining it leads back to the map.
    FinishLevel(10);
    Get<ROOT_ConfirmationPopup>().declineButton->Click();
    ReachMap();
    EXPECT_THAT(
        phone.News(),
        ElementsAre("level_played episode=1 event_achieved=False has_event=False level=1 level_type=regular "
                    "difficulty=medium score=10 stars_achieved=0 won=False mouse_found=False"));
    // The numbers are the event's type and status, then chapter, level and level type, as Enforce
    // in StandIn.cpp writes them. The status is 2 after this loss and 1 after the win below.
    EXPECT_THAT(library.calls, ElementsAre("enforce 4 2 1 1 1"));

    PlayLevel("2_10");  // the 25th
    FinishLevel(90000);
    // After this win a scene plays before the summary opens, so it has to be skipped first.
    SkipScene();
    LeaveSummary();
    EXPECT_THAT(phone.News(), Contains(HasSubstr("stars_achieved=3 won=True mouse_found=False")));
    // Level 25 is told as level 5 of chapter 3, which fits chapters of ten: 25 = 2 * 10 + 5.
    EXPECT_EQ(library.calls.back(), "enforce 4 1 3 5 1");
}

TEST_F(PublisherTest, HearsOfLevelsThatAreOnlyTold) {
    StartAgain();
    // Changing the type in the table turns levels of these places into told ones, so the events
    // below give interactive_cutscene reports instead of level_started and level_played.
    for (const char* place : {"1_teahouse", "2_fishmarket"})
        tables::Main()->locationsSheet->Rows[place].type = "NG";
    ROOT_EventManager& events = *Managers::EventManager();
    // Fires start and end directly, without playing anything. Both the library's calls and the
    // phone's events are emptied, so each check covers one level.
    const auto tell = [&](const std::string& level) {
        library.calls.clear();
        events.OnLevelStarted(level);
        events.OnLevelEnded(level, nullptr);
        return phone.News();
    };
    // A told level counts with the level before it, and nothing comes before the first.
    EXPECT_THAT(tell("1_1"), IsEmpty()) << "it belongs to no episode";
    // The 21st is what follows the 20th, and so of the second episode.
    EXPECT_THAT(tell("2_6"), ElementsAre("interactive_cutscene_started episode=2 level=21",
                                         "interactive_cutscene_played episode=2 level=21"));
    // Unlike the page for a played level, this one carries the number 21 within the whole game
    // beside chapter 2, and the level type is 3.
    EXPECT_THAT(library.calls, ElementsAre("enforce 4 1 2 21 3"));
    Managers::LevelLauncher()->SetStandaloneCutscene();
    EXPECT_THAT(tell("2_6"), IsEmpty());
    // Put back by hand, as otherwise the next tell would stay silent as well.
    Managers::LevelLauncher()->IsCutsceneStandalone = false;

    AttributionReports reports;  // of somebody who doesn't count episodes
    // Two listeners now hear the same events: the publisher's reports say episode=2 and these say
    // episode=0, hence Contains. Only the publisher asks the library for a page, so one call
    // remains.
    reports.Subscribe(0);
    EXPECT_THAT(tell("2_6"), Contains("interactive_cutscene_played episode=0 level=21"));
    EXPECT_EQ(library.calls.size(), 1U) << "it has no page for that";
}

// Feeds one timeline object through the events with changing content and type, and checks how
// these decide the report's name, level and position.
TEST_F(PublisherTest, HearsWhichScenesWereSkipped) {
    StartAgain();
    auto& script = engine::Object::Create("script").Add<ROOT_Timeline>();
    // Disabled so that the timeline doesn't run by itself and change the step number, which the
    // reports give as story_step.
    script.SetEnabled(false);
    script.CurrentStepNumber = 4;
    // A skipped scene fires both the skip and a finish marked as skipped. The second finish is
    // fired in every case, so a double report would show up in the returned list.
    const auto watch = [&](const std::string& content, TimelineType type, bool isSkipped) {
        Managers::LevelLauncher()->ContentID = content;
        script.type = type;
        ROOT_EventManager& events = *Managers::EventManager();
        isSkipped ? events.OnTimelineSkipped(&script) : events.OnTimelineFinished(&script, false);
        events.OnTimelineFinished(&script, true);  // by skipping, which was told already
        return phone.News();
    };
    // The intro is placed before the first level, and the outro after the last one.
    EXPECT_THAT(watch("Intro", TimelineType::Intro, true),
                ElementsAre("cinematic_finished episode=1 level=1 position=before skipped=true story_step=4"));
    // Taken from the hierarchy, so the expected level follows the content when levels are added;
    // the episode below is a fixed 3.
    const std::string last = std::to_string(tables::Hierarchy()->Levels().size());
    EXPECT_THAT(
        watch("Outro", TimelineType::Outro, false),
        ElementsAre("cinematic_finished episode=3 level=" + last + " position=after skipped=false story_step=4"));
    // Credits belong to no level and report zeros. The same content with the Gameplay type reports
    // nothing.
    EXPECT_THAT(watch("Credits", TimelineType::Intro, false),
                ElementsAre("credits_shown episode=0 level=0 position=before skipped=false story_step=4"));
    EXPECT_THAT(watch("Credits", TimelineType::Gameplay, false), IsEmpty());
    Managers::LevelLauncher()->ContentID = "";
    // Here the level comes from the event's own id and not from ContentID: 1_2 gives episode 1 and
    // level 2.
    Managers::EventManager()->OnPlayingCutsceneIsolated("1_2", &script);
    EXPECT_THAT(phone.News(), ElementsAre("story_clicked episode=1 level=2 position="));
}

TEST_F(PublisherTest, DoublesTheCoinsOfALevelAndHearsOfThem) {
    StartAgain();
    const auto coins = [] { return Managers::ResourcesManager()->GetResourceValueByName("virtual_currency"); };
    // Read before the level is played, so that the comparison at the end includes whatever the
    // level and its summary add.
    const std::uint32_t before = coins();
    PlayLevel("1_2");
    // There is something to spend them on.
    auto& upgrades = engine::Object::Create("upgrades").Add<Mechanics::BaseUpgradesConfig>();
    MechanicsConnector::CurrentMechanicsModel()->ConfigManager->SetUpgradesConfig(&upgrades);
    CONSTANTS::UPGRADES_REQUIRED_LEVEL = "1_1";
    // Stands in for coins gathered in the level. It has to be connected before FinishLevel, since
    // the rewards are worked out when the level ends.
    Managers::EventManager()->LevelRewardsHandling.Connect(
        [](LevelRewardData* rewards, bool) { rewards->AddGatheredResource(ROOT_ResourcesIds::Virtual, 150); });
    FinishLevel(2000);
    LeaveSummary();
    EXPECT_EQ(coins(), before + 150);
    // Only the end of the line is compared, as the score and the other details don't matter here.
    // The wallet's total is read anew, after the reward has been added.
    EXPECT_THAT(phone.News(),
                Contains(HasSubstr(" get_coins_clicked=False get_coins_rewarded=False coins_earned=150 "
                                   "coins_extra_earned=150 coins_wallet_total=" +
                                   std::to_string(coins()))));
}

// Pairs each event with the line it should cause. The events are fired directly on the map-less
// title, with no level running.
TEST_F(PublisherTest, HearsWhatHappensBetweenLevels) {
    StartAgain();
    ROOT_EventManager& events = *Managers::EventManager();
    using Language = CONSTANTS::SupportedLanguages;
    // The object's name is what purchases report as the item, while an achievement is reported by
    // its AchievementID.
    auto& thing = engine::Object::Create("telescope").Add<ROOT_Collectible>();
    auto& achievement = thing.object->Add<ROOT_Achievement>();
    achievement.AchievementID = "kettles";
    // Some values are derived: a shop's location is the number in front of the underscore, so
    // 03_bakery gives 3 and 12_pier gives 12, and upgrade stage 1 is told as variant 2. The
    // wallet's total of 100 isn't passed with the event but read from the player's resources.
    const std::vector<std::pair<std::function<void()>, std::string>> cases{
        {[&] { events.OnLanguageChanged(Language::en, Language::zhHant); }, "set_language old=en new=zhHant"},
        {[&] { events.OnPlayerProfileSelected("Nils"); }, "player_Name player_name=Nils"},
        {[&] { events.OnAchievementUnlocked(&achievement); }, "achievement_unlocked achievement_name=kettles"},
        {[&] { events.OnCollectiblePurchased(&thing, "attic"); }, "metagame_purchase item=telescope"},
        {[&] { events.OnCollectibleVariantPurchased(&thing, "brass", 12U); },
         "metagame_purchase item=telescope variant=brass coins_spent=12 coins_wallet_total=100"},
        {[&] { events.OnShopUpgradePurchase("03_bakery", "oven", 5U, 95U); },
         "shop_item_bought location=3 item=oven price=5 remaining_coins=95"},
        {[&] { events.OnShopUpgradePurchase("12_pier", "oven", 5U, 95U); },
         "shop_item_bought location=12 item=oven price=5 remaining_coins=95"},
        {[&] { events.OnChangeUpgradeStage(0, 1, "oven", "oven_1"); },
         "menu_chooser_used location=-1 level=-1 product=oven variant=2"},
        {[&] { events.OnMetagameShare("camera_click"); }, "metagame_share action=camera_click"},
        {[&] { events.OnDownloadPopupClosed("progress", "wifi", true); },
         "download_popup_closed type=progress connection_type=wifi canceled=True"},
        {[&] { events.OnHowToPlayClicked(); }, "how_to_play"}};
    for (const auto& [event, expected] : cases) {
        event();
        // News() empties the list, so each case sees its own lines only. Contains allows an event
        // to cause further ones.
        EXPECT_THAT(phone.News(), Contains(expected));
    }
    events.OnTutorialFinished(true);
    EXPECT_THAT(phone.events, IsEmpty()) << "outside a level";
    EXPECT_THAT(library.calls, IsEmpty());
}

TEST_F(PublisherTest, MayHavePagesForTheTitleAndTheEndOfTheGame) {
    StartAgain();
    ROOT_EventManager& events = *Managers::EventManager();
    events.OnMainMenuLoaded();
    // The credits run once standalone and once as part of the game. Of these four events two lead
    // to no page, and the zeros show that the pages belong to no level.
    for (const bool isStandalone : {true, false}) {
        events.OnCreditsStarted(true, isStandalone);
        events.OnCreditsFinished(isStandalone);
    }
    EXPECT_THAT(library.calls, ElementsAre("enforce 5 0 0 0 0", "enforce 1 0 0 0 0", "enforce 2 0 0 0 0"));
}

TEST_F(PublisherTest, ShowsPagesThatTheBackKeyCloses) {
    StartAgain();
    // Empties the calls, opens the page and gives the game three frames before it says whether a
    // page is open.
    const auto open = [this](const auto& page) {
        library.calls.clear();
        page();
        Step(3);
        return Publisher().IsOpenedWebView();
    };
    EXPECT_TRUE(open([] { Publisher().OpenSupport(); }));
    EXPECT_THAT(library.calls, ElementsAre("enforce 4 2 50 50 2"));
    // Closing by the back key goes through the library, which notes "close" and reports the page
    // as closed within the same call, so no frame is needed before the check.
    Managers::MainManager()->EscapeContent();
    EXPECT_FALSE(Publisher().IsOpenedWebView());
    EXPECT_EQ(library.calls.back(), "close");

    EXPECT_TRUE(open([] { Publisher().HandleServicesButtonClick(); }));
    EXPECT_THAT(library.calls, ElementsAre("enforce 4 1 50 50 2"));
    // Here the library closes the page on its own, and the game takes notice with the next frame.
    library.ClosePage();
    Step(1);
    EXPECT_FALSE(Publisher().IsOpenedWebView());
    phone.installed["org.example.hub"] = "intent";
    EXPECT_FALSE(open([] { Publisher().HandleServicesButtonClick(); })) << "the publisher's application is there";
    // The services button reports its click both when it opens the page and when the application
    // is there; the support page reports none.
    EXPECT_THAT(phone.News(), ElementsAre("vxtl_app_clicked", "vxtl_app_clicked"));

    auto& notice = Get<ROOT_ConfirmationPopup>();
    // The library now refuses the page, so a notice opens instead.
    library.result = vxsdk::ResultCode::NetworkError;
    EXPECT_FALSE(open([] { Publisher().OpenSupport(); }));
    EXPECT_TRUE(notice.IsOpen);
    notice.confirmButton->Click();
    // Lets the first notice close, or the next check of IsOpen could be met by the old one.
    Step(60);
    // Without a network the publisher doesn't even ask the library, and the click isn't reported.
    phone.way = engine::Network::Way::None;
    EXPECT_FALSE(open([] { Publisher().HandleServicesButtonClick(); }));
    EXPECT_TRUE(notice.IsOpen);
    EXPECT_THAT(library.calls, IsEmpty());
    EXPECT_THAT(phone.events, IsEmpty());
}

// Checks which offers the map shows, how installed packages change them and what a click on one
// does.
TEST_F(PublisherTest, OffersOtherGamesOnTheMap) {
    StartAgain();
    Managers::MainManager()->LoadMap();
    ReachMap();
    const auto& buttons = Get<ROOT_MapMenu>().ButtonsGroup()->Children();
    // Looks at the children anew each time and lists only the active ones, in their order on the
    // map.
    const auto offered = [&buttons] {
        std::vector<std::string> names;
        for (const Object* const button : buttons)
            if (button->IsActiveSelf()) names.push_back(button->Name());
        return names;
    };
    EXPECT_THAT(offered(), ElementsAre("CrosspromotionGAME10_Button", "CrosspromotionGAME1_Button"));
    phone.installed = {{"org.example.cat", "intent"}, {"org.example.boat", "intent"}};
    // The offers are worked out when the map loads, so a change to installed only shows after this
    // event.
    Managers::EventManager()->OnMapLoaded();
    EXPECT_THAT(offered(), ElementsAre("CrosspromotionGAME10_Button")) << "the boat isn't out yet";
    phone.installed.clear();
    Managers::EventManager()->OnMapLoaded();
    EXPECT_EQ(offered().size(), 2U);

    library.calls.clear();
    buttons[1]->Get<SkinableButton>()->Click();
    EXPECT_TRUE(Publisher().IsOpenedWebView());
    EXPECT_THAT(library.calls, ElementsAre("enforce 4 1 50 1 2"));
    // The page must be closed, and a frame must pass, before the next click can show that no page
    // opens without a network.
    library.ClosePage();
    phone.way = engine::Network::Way::None;
    Step(1);
    buttons[0]->Get<SkinableButton>()->Click();
    EXPECT_FALSE(Publisher().IsOpenedWebView());
    EXPECT_TRUE(Get<ROOT_ConfirmationPopup>().IsOpen);
}

TEST_F(PublisherTest, HasTheStoreAskForARatingOnce) {
    StartAgain();
    // Plays the way back from a level as events: the level is loaded, then left, then the map is
    // loaded. The result is the number of lines the phone was told, here the requests for a
    // review.
    const auto comeBackFrom = [this](const std::string& level, bool fromGameplay = true) {
        phone.told.clear();
        TransitionInformation& way = Managers::MainManager()->StateManager->TransitionInformation;
        if (fromGameplay) way.AddInformation("cameFromGameplay", 1);
        Managers::EventManager()->OnContentLoaded(level);
        Managers::EventManager()->OnContentLoaded("");
        Managers::EventManager()->OnMapLoaded();
        // The mark of having come from gameplay must not reach the next call, which may want to go
        // without it.
        way.Clear();
        return phone.told.size();
    };
    // Has to come before the call that succeeds: afterwards the answer would be 0 anyway and would
    // prove nothing about the missing mark.
    EXPECT_EQ(comeBackFrom("1_2", false), 0U);
    EXPECT_EQ(comeBackFrom("1_1"), 0U);
    EXPECT_EQ(comeBackFrom("Intro"), 0U);
    EXPECT_EQ(comeBackFrom("1_2"), 1U);
    EXPECT_EQ(comeBackFrom("1_2"), 0U);
    phone.way = engine::Network::Way::None;
    EXPECT_EQ(comeBackFrom("1_3"), 0U) << "by its number, 3";
    phone.way = engine::Network::Way::Local;
    EXPECT_EQ(comeBackFrom("1_3"), 0U);
    Managers::PlayerProfile()->ForcedSave(true);
    EXPECT_EQ(comeBackFrom("1_2"), 0U) << "also after everything else was forgotten";
}

}  // namespace
}  // namespace Root

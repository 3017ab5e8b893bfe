/*
 * Drives the whole game through its title, pause, settings, profile, language and save popups, and
 * checks both what the player sees and what the profile keeps. The fixture's helpers fetch a popup
 * from the UI manager, open it and answer its questions; the tests click widgets or feed raw
 * input, let the game run on with Step or Until, then read the result back from the managers.
 * Tests of the start-up don't call GoToTitle but wait for a manager to appear, so that they can
 * step in before the title is complete. The language number test at the end needs no running game.
 */
#include "engine/app/App.h"
#include "engine/draw/Camera.h"
#include "engine/motion/Figure.h"
#include "engine/sound/Sound.h"
#include "engine/storage/Files.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/SupportedLanguagesExtention.h"
#include "game/data/Tables.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/players/ROOT_ChangeProfilePopup.h"
#include "game/meta/players/ROOT_NewProfilePopup.h"
#include "game/meta/players/ROOT_SaveChoicePopup.h"
#include "game/meta/players/ROOT_SaveInfoPanel.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/meta/title/ROOT_PrivacyPolicyPopup.h"
#include "game/profile/ROOT_Slot.h"
#include "game/publisher/ROOT_DefaultPublishingManager.h"
#include "game/ui/ROOT_LanguageFontHandler.h"
#include "game/ui/Translator.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_LanguagePopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/popups/SettingsPanel.h"
#include "game/ui/widgets/ROOT_LanguageSpriteSwapper.h"
#include "tests/Content.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using engine::Key;
using testing::ElementsAre;
using Language = CONSTANTS::SupportedLanguages;

/// Has a policy that players must accept first.
class StrictPublisher : public ROOT_DefaultPublishingManager {
    DESCRIBED(StrictPublisher, ROOT_DefaultPublishingManager)
public:
    // Counts the calls of Init, so that a test can tell when the publisher starts: 0 while the
    // policy is still open, 1 once it has been accepted.
    int begun = 0;
    bool IfRequirePrivacyPolicy() const override { return true; }
    void Init() override { ++begun; }
};
DESCRIBE(StrictPublisher) {}

class PlayerScreensTest : public WholeGame {
protected:
    // The type alone picks the popup, since TryGetUIElement deduces it from the pointer it fills.
    // The result is dereferenced at once, so the UI manager must exist and know the popup by then;
    // tests without GoToTitle have to wait for that first.
    template <class Popup>
    static Popup& Get() {
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *popup;
    }
    /// Opens the pause, and the settings in it.
    ROOT_SettingsPopup& OpenSettings() {
        auto& popup = Get<ROOT_SettingsPopup>();
        popup.Open();
        // The same call on the popup that is already open leads on from the pause to the settings.
        // With a single call the test would be left in the pause.
        popup.Open();
        Step(30);
        return popup;
    }
    ROOT_NewProfilePopup& AskForName() {
        auto& popup = Get<ROOT_NewProfilePopup>();
        popup.Open(NewProfilePopupViewType::Create);
        Step(30);
        return popup;
    }
    // A failed ASSERT_TRUE leaves this helper but not the test that called it, which runs on into
    // its own checks. The macro also requires the return type to stay void.
    void Answer(bool yes) {
        auto& question = Get<ROOT_ConfirmationPopup>();
        ASSERT_TRUE(question.IsOpen);
        (yes ? question.confirmButton : question.declineButton)->Click();
        Step(30);
    }
    // Sends a pointer through the input instead of calling Click, so that the effect of a press
    // outside the text field, such as on its focus, is part of what is tested. The widget's centre
    // is turned from world into screen coordinates, because pointer events carry screen positions.
    void Tap(const engine::Widget& widget) {
        const Vector2 at = Camera::Main()->WorldToScreen(widget.object->transform.WorldBounds().Center());
        engine::Input::Feed({engine::InputEvent::PointerDown{0, at}});
        // Press and release are fed apart with steps between them, so that the game handles the
        // press before the release arrives.
        Step(2);
        engine::Input::Feed({engine::InputEvent::PointerUp{0}});
        Step(2);
    }
    template <class Widget>
    static bool IsShown(const engine::Ref<Widget>& widget) {
        return widget->object->IsActive();
    }
};

TEST_F(PlayerScreensTest, ThePauseOffersWhatMakesSenseThere) {
    GoToTitle();
    auto& pause = Get<ROOT_SettingsPopup>();
    // Collects the names of the visible buttons in the order of this list, not in that of the
    // screen. ElementsAre compares the order too, so a button added here must take the same place
    // in the expectations.
    const auto offered = [&pause] {
        std::vector<std::string> names;
        for (const auto& button : {pause.continueButton, pause.restartButton, pause.mapButton, pause.mainMenuButton,
                                   pause.languageButton, pause.supportButton})
            if (IsShown(button)) names.push_back(button->object->Name());
        return names;
    };
    pause.Open();
    EXPECT_THAT(offered(), ElementsAre("languageButton"));
    pause.Close();
    // The pause needs this time to go away. Opened again too soon, it would ignore the call, as
    // the end of this test shows.
    Step(30);
    // Setting the ID is enough for the pause to behave as in a level; the test doesn't start one.
    Managers::LevelLauncher()->LevelID = "1_1";
    pause.Open();
    EXPECT_THAT(offered(), ElementsAre("continueButton", "restartButton", "mapButton"));
    pause.continueButton->Click();
    pause.Open();  // on its way out it doesn't listen
    Until([&pause] { return !pause.IsOpen; });
    pause.Open();
    EXPECT_TRUE(pause.IsOpen) << "and can be back as soon as it is gone";
}

// The same button is pressed twice. Declining must leave the pause open and raise no event;
// confirming must report "1_1" exactly once and then lead to the map.
TEST_F(PlayerScreensTest, ALevelIsLeftForTheMapOnceThePlayerIsSure) {
    GoToTitle();
    std::vector<std::string> finished;
    Managers::EventManager()->LevelFinished.Connect([&finished](const std::string& id) { finished.push_back(id); });
    Managers::LevelLauncher()->LevelID = "1_1";
    auto& pause = Get<ROOT_SettingsPopup>();
    pause.Open();
    pause.mapButton->Click();
    Answer(false);
    EXPECT_TRUE(finished.empty());
    EXPECT_TRUE(pause.IsOpen);
    pause.mapButton->Click();
    Answer(true);
    EXPECT_THAT(finished, ElementsAre("1_1"));
    Until([] { return Managers::MainManager()->IsDuringMap(); });
}

TEST_F(PlayerScreensTest, WhoIsNeverAskedForANameCanPlayToo) {
    GoToTitle();
    // Changed after the title is reached, so the start-up has already run with the old value and
    // just the direct call below meets the new one. That call then unlocks the first level instead
    // of leaving the player without one.
    tables::Config()->firstGameLaunchAction = FirstGameLaunchActionEnum::None;
    EXPECT_FALSE(Managers::PlayerProfile()->IsLevelUnlocked("1_1"));
    Get<ROOT_MainMenu>().OpenProfileCreationPopup(true);
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelUnlocked("1_1"));
}

TEST_F(PlayerScreensTest, SettingsAreKeptAndInALevelAskedFor) {
    GoToTitle();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    auto& settings = OpenSettings();
    const SettingsPanel& choices = *settings.settingsContent;
    // The toggles are indexed by difficulty, and index 2 is Hard. These first four changes take
    // effect without a question.
    choices.difficultyToggles[2]->Set(true);
    choices.showTutorialsToggle->Set(false);
    choices.fullscreenToggle->Set(true);
    choices.vibrationToggle->Set(true);
    EXPECT_EQ(profile.CurrentDifficulty(), Difficulty::Hard);
    EXPECT_FALSE(profile.ShowTutorials());
    EXPECT_EQ(engine::Preferences::GetInt(CONSTANTS::FULLSCREEN_KEY), 1);
    EXPECT_EQ(engine::Preferences::GetInt("VIBRATION"), 1);

    // From here on, switching the hints waits for an answer. Until then the toggle keeps its old
    // state; no leaves toggle and profile as they were, yes changes both.
    tables::Config()->hideConfirmationOnSettingsToggle = false;
    choices.showHintToggle->Set(false);
    EXPECT_TRUE(choices.showHintToggle->IsOn()) << "not before the answer";
    Answer(false);
    EXPECT_TRUE(profile.ShowHints());
    choices.showHintToggle->Set(false);
    Answer(true);
    EXPECT_FALSE(choices.showHintToggle->IsOn());
    EXPECT_FALSE(profile.ShowHints());

    settings.Close();
    Step(30);
    Managers::LevelLauncher()->LevelID = "1_1";
    OpenSettings();
    choices.difficultyToggles[0]->Set(true);
    // Within a level a change of difficulty is asked for as well. Declining closes the settings
    // altogether and Hard stays.
    Answer(false);
    EXPECT_FALSE(settings.IsOpen);
    EXPECT_EQ(profile.CurrentDifficulty(), Difficulty::Hard);
    OpenSettings();
    // Toggle 0 was pressed last but declined, so on reopening the panel must show the profile's
    // value and not the last press.
    EXPECT_TRUE(choices.difficultyToggles[2]->IsOn());
}

TEST_F(PlayerScreensTest, SettingsDoWithoutVibration) {
    const engine::Content own;
    std::string settings = *engine::ReadFile("content/Templates/popups/Settings.json");
    const std::size_t toggle = settings.find("\"vibrationToggle\"");
    // Cuts everything from the vibration key up to the fullscreen key, which relies on the first
    // standing before the second in the template. It is written before GoToTitle so that the game
    // builds its popup from the shortened text.
    own.Write("Templates/popups/Settings", settings.erase(toggle, settings.find("\"fullscreenToggle\"") - toggle));
    GoToTitle();
    OpenSettings().settingsContent->difficultyToggles[2]->Set(true);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentDifficulty(), Difficulty::Hard);
}

TEST_F(PlayerScreensTest, EachPlayerHearsTheGameAsLoudAsChosen) {
    GoToTitle();
    OpenSettings().settingsContent->musicSlider->Set(1);
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.CreateProfileOnEmptySlot("Nils");
    // Full volume is 0 dB, and -6.02 dB is 20 * log10(0.5), half the amplitude, which is what the
    // newly created Nils gets. Marina set her slider to 1 and must get 0 dB back merely by being
    // selected. She comes last, so the checks after the loop concern her.
    for (const auto& [player, decibels] : {std::pair{"Nils", -6.02F}, {"Marina", 0.0F}}) {
        profile.SelectProfile(player);
        EXPECT_NEAR(engine::Sound::GroupVolume("Music"), decibels, 0.01) << player;
    }
    Managers::MainManager()->GameplayType = GameplayType::Multiplayer;
    OpenSettings().settingsContent->musicSlider->Set(0.25F);
    // Switched back before reading, so that the volume compared is Marina's own: still 1, although
    // the slider went to 0.25 in between.
    Managers::MainManager()->GameplayType = GameplayType::Singleplayer;
    EXPECT_EQ(profile.MusicVolume(), 1) << "what two change is theirs";
}

TEST_F(PlayerScreensTest, APolicyComesBeforeTheGame) {
    // The publisher has to be exchanged once the managers are there but before the game looks at
    // the policy; later the title would come up without one.
    Until([] { return Managers::MainManager() && Managers::MainManager()->ManagersLoaded; });
    auto& publisher = Managers::ConfigManager()->object->Add<StrictPublisher>();
    publisher.privacyPolicyParams = {{"ui_support", "https://example.org/policy"}, {"ui_language", ""}};
    // The publisher is a component of the config manager's own object, so the plain pointer stays
    // valid as long as that object lives.
    Managers::ConfigManager()->PublishingManager = &publisher;
    Until([] { return Managers::UIManager()->IsPopupOpened("PrivacyPolicyPopup"); });
    Step(60);
    auto& policy = Get<ROOT_PrivacyPolicyPopup>();
    const auto& menu = Get<ROOT_MainMenu>();
    // One link button for each of the two entries in privacyPolicyParams.
    EXPECT_EQ(policy.linkButtonsParent->Children().size(), 2U);
    EXPECT_FALSE(IsShown(menu.playButton));
    // Escape must not get the player past the policy, and the publisher must not have started
    // either.
    Press(Key::Escape);
    Step(30);
    EXPECT_TRUE(policy.IsOpen);
    EXPECT_EQ(publisher.begun, 0);

    policy.acceptButton->Click();
    // Enough time for the policy to close and for the question for a name to follow it.
    Step(90);
    EXPECT_FALSE(policy.IsOpen);
    EXPECT_TRUE(CONSTANTS::PRIVACY_POLICY_ACCEPTED());
    EXPECT_EQ(publisher.begun, 1);
    EXPECT_TRUE(Get<ROOT_NewProfilePopup>().IsOpen) << "and now a name";
    EXPECT_TRUE(IsShown(menu.playButton));
}

TEST_F(PlayerScreensTest, TheSceneryBidsFarewellOnTheWayToTheMap) {
    GoToTitle();
    const auto file = engine::Assets::Load<engine::FigureFile>("Figures/heroine");
    // Half a second keeps the wait short, yet the animation is still running after the 20 steps
    // below. If it were much shorter, the checks in the middle would find the map already open.
    file->animations["signToCity"].length = 0.5F;
    // The figure isn't handed to the menu, so it must stand in the scene before play is clicked.
    auto& scenery = engine::Object::Create("MainMenuAnimation").Add<engine::Figure>();
    scenery.SetFile(file);
    const auto& menu = Get<ROOT_MainMenu>();
    Get<ROOT_MainMenu>().OnClickPlay();
    Step(20);
    EXPECT_EQ(scenery.Current(), "signToCity");
    EXPECT_FALSE(IsShown(menu.playButton));
    EXPECT_FALSE(Managers::MainManager()->IsDuringMainMap());
    Until([] { return Managers::MainManager()->IsDuringMainMap(); });
}

TEST_F(PlayerScreensTest, TheQuestionForANameCannotBePassedBy) {
    Until([] { return Managers::UIManager() && Managers::UIManager()->IsPopupOpened("NewProfilePopup"); });
    auto& question = Get<ROOT_NewProfilePopup>();
    engine::App::FocusChanged().Raise(false);  // the player looks at another window
    Step(30);
    engine::App::FocusChanged().Raise(true);
    Step(60);
    EXPECT_TRUE(question.IsOpen);
    // Being open isn't enough: the question must also be the view that gets the keys, or they
    // would work the title behind it.
    EXPECT_EQ(Managers::InputManager()->CurrentView(), &question) << "keys don't reach the title";
}

TEST_F(PlayerScreensTest, AKeyboardOnTheScreenCoversNeitherANameNorWhatIsWrongWithIt) {
    Until([] { return Managers::UIManager() && Managers::UIManager()->IsPopupOpened("NewProfilePopup"); });
    Step(60);
    const auto& question = Get<ROOT_NewProfilePopup>();
    // The keyboard is taken to cover the lower half of the view, so its top lies at the centre.
    // Since y grows upwards, the lower edge of the name field and of the message must both be
    // above that.
    const float keyboardsTop = engine::Camera::ScreenView().Center().y;
    EXPECT_GT(question.nameInput->object->transform.WorldBounds().min.y, keyboardsTop);
    EXPECT_GT(question.systemMessageText->object->transform.WorldBounds().min.y, keyboardsTop);
}

TEST_F(PlayerScreensTest, WhatIsBeingReadIsStillThereAfterALookAtAnotherWindow) {
    GoToTitle();
    auto& languages = Get<ROOT_LanguagePopup>();
    languages.Open();
    Step(30);
    engine::App::FocusChanged().Raise(false);
    Step(30);
    engine::App::FocusChanged().Raise(true);
    Step(60);
    EXPECT_TRUE(languages.IsOpen);
}

TEST_F(PlayerScreensTest, WhereNobodyCanAskForANameTheFirstLevelIsOpen) {
    Until([] { return Managers::GameInitializer() && Managers::GameInitializer()->PrefabsLoadingDone; });
    // Empties the queue of popups between the loading of the prefabs and the title. Any later, the
    // question for a name could already be open.
    Managers::UIManager()->SetWaitingPopups({});
    Until([] { return Managers::UIManager()->IsCurrentMainMenu(); });
    // Waits instead of checking at once, because the level may be unlocked some time after the
    // menu has become current.
    Until([] { return Managers::PlayerProfile()->IsLevelUnlocked("1_1"); });
}

TEST_F(PlayerScreensTest, WhereNobodyIsAskedForANameNobodyWaits) {
    Until([] { return Managers::MainManager() && Managers::MainManager()->ManagersLoaded; });
    // Set while the game is still starting, so that the start-up itself reads it.
    tables::Config()->firstGameLaunchAction = FirstGameLaunchActionEnum::None;
    Until([] { return Managers::UIManager()->IsCurrentMainMenu() && !Managers::UIManager()->IsCurtainActive(); });
    Step(10);
    EXPECT_FALSE(InputHold::OnScreen());
    EXPECT_FALSE(Managers::PlayerProfile()->FirstLaunch());
    // A popup that merely came late would slip past an immediate check, so the game runs on for a
    // while first.
    Step(120);
    EXPECT_FALSE(Get<ROOT_NewProfilePopup>().IsOpen);
}

TEST_F(PlayerScreensTest, OfTwoSavesThePlayerSeesHowFarTheyAre) {
    GoToTitle();
    ROOT_Slot device("Marina");
    ROOT_Slot cloud("Marina");
    // Each panel shows the farthest unlocked level: 1_3 gives "Level 3" for the cloud, and 1_1
    // gives "Level 1" for the device.
    for (const char* level : {"1_1", "1_2", "1_3"}) cloud.levelsDatas[level].RootData().unlocked = true;
    device.levelsDatas["1_1"].RootData().unlocked = true;
    cloud.resources.AddResource(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, true, 12);
    auto& popup = Get<ROOT_SaveChoicePopup>();
    std::string chosen;
    popup.Open(
        device, cloud, [&chosen] { chosen = "device"; }, [&chosen] { chosen = "cloud"; });
    EXPECT_EQ(popup.deviceSaveInfoPanel->levelText->Get(), "Level 1");
    EXPECT_EQ(popup.cloudSaveInfoPanel->levelText->Get(), "Level 3");
    EXPECT_EQ(popup.cloudSaveInfoPanel->premiumCurrencyText->Get(), "12");
    Press(Key::Escape);
    EXPECT_TRUE(popup.IsOpen) << "one of them has to go on";
    popup.cloudButton->Click();
    Step(30);
    EXPECT_EQ(chosen, "cloud");
    EXPECT_FALSE(popup.IsOpen);
}

TEST_F(PlayerScreensTest, WhoeverKeepsTheirNameIsBackWhereTheyWere) {
    GoToTitle();
    auto& popup = Get<ROOT_NewProfilePopup>();
    int returns = 0;
    // Going back must run this callback once, and must not open the list of profiles in addition.
    popup.Open(NewProfilePopupViewType::Edit, {}, [&returns] { ++returns; });
    Step(30);
    popup.backButton->Click();
    Step(30);
    EXPECT_EQ(returns, 1);
    EXPECT_FALSE(popup.IsOpen || Managers::UIManager()->IsPopupOpened("ChangeProfilePopup"));
}

/// Some can't read yet.
TEST_F(PlayerScreensTest, PicturesTellTheAnswersApart) {
    GoToTitle();
    auto& players = Get<ROOT_ChangeProfilePopup>();
    const auto& question = Get<ROOT_ConfirmationPopup>();
    // There is one confirmation popup for all questions, so these references see its pictures
    // change with each call below.
    const engine::Image& yes = *question.optionalYesImage;
    const engine::Image& no = *question.optionalNoImage;
    players.Open();
    Step(30);
    players.deleteProfileButton->Click();
    EXPECT_TRUE(yes.object->IsActiveSelf() && no.object->IsActiveSelf());
    EXPECT_EQ(yes.sprite, players.deleteSprite) << "somebody would be forgotten";
    EXPECT_EQ(no.sprite, question.noSprite);
    // Asked anew without pictures of its own, the question must return to its usual sprite;
    // otherwise the picture for deleting would stick to harmless questions.
    ROOT_ConfirmationPopup::AskYesOrNo({});
    EXPECT_EQ(yes.sprite, question.yesSprite);
    ROOT_ConfirmationPopup::Tell({});
    EXPECT_FALSE(yes.object->IsActiveSelf()) << "there is nothing to choose";
}

TEST_F(PlayerScreensTest, WhoCannotWriteHasANameAllTheSame) {
    GoToTitle();
    // The field comes filled with a suggestion that isn't taken yet: "Player" at first, and
    // "Robin" once a profile named "Player" exists.
    for (const char* const name : {"Player", "Robin"}) {
        const auto& popup = AskForName();
        EXPECT_EQ(popup.nameInput->Get(), name);
        popup.acceptButton->Click();
        Step(30);
        EXPECT_EQ(Managers::PlayerProfile()->CurrentName(), name);
    }
}

TEST_F(PlayerScreensTest, NamesAreLongEnoughInEveryScript) {
    GoToTitle();
    const auto& popup = Get<ROOT_NewProfilePopup>();
    const std::vector<std::pair<std::string, std::string>> cases = {{"B", "player_name_too_short"},
                                                                    {"B  ", "player_name_too_short"},
                                                                    {"B o", ""},
                                                                    {"ゆい", ""},
                                                                    {"唯", "player_name_too_short"},
                                                                    {"ゆ　", "player_name_too_short"},
                                                                    {"marina", ""},
                                                                    {"Marina", "player_name_already_taken"}};
    for (const auto& [name, fault] : cases) EXPECT_EQ(popup.FindFault(name), fault) << name;
}

TEST_F(PlayerScreensTest, WhoTapsBesideAnUnfinishedNameCanWriteOn) {
    GoToTitle();
    const auto& popup = AskForName();
    // Typing replaces the suggested name, so the field holds just "B", which is too short to be
    // accepted.
    engine::Input::Feed({engine::InputEvent::Typed{"B"}});
    Step(2);
    Tap(*popup.acceptButton);
    EXPECT_TRUE(popup.IsOpen);
    // Fed without tapping the field again. It arrives as "Bo" only if the failed tap left the
    // field ready for typing and its text untouched.
    engine::Input::Feed({engine::InputEvent::Typed{"o"}});
    Step(2);
    EXPECT_EQ(popup.nameInput->Get(), "Bo");
    EXPECT_TRUE(popup.acceptButton->IsInteractable());
}

TEST_F(PlayerScreensTest, ANameIsTakenWhileItsWordIsStillBeingMade) {
    GoToTitle();
    const auto& popup = AskForName();
    // Composed text is still in the hands of the input method and not yet committed. Accepting
    // must take it as it stands, and no fault may be shown while it is being written.
    engine::Input::Feed({engine::InputEvent::Composed{"ゆい"}});
    Step(2);
    EXPECT_EQ(popup.systemMessageText->Get(), "") << "it only begins";
    Tap(*popup.acceptButton);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentName(), "ゆい");
}

TEST_F(PlayerScreensTest, WordsPicturesAndLettersFollowTheLanguage) {
    GoToTitle();
    engine::Object& label = engine::Object::Create("label");
    auto& text = label.Add<engine::Text>();
    text.size = 40;
    label.Add<ROOT_LanguageFontHandler>().fontSizes = {{.language = Language::ja, .fontSize = 30, .isBold = true}};
    engine::Object& picture = engine::Object::Create("picture");
    // Kept inactive while it is put together, so that the swapper starts with its image and its
    // list of sprites in place.
    picture.SetActive(false);
    auto& image = picture.Add<engine::Image>();
    image.sprite = engine::Assets::Load<engine::Sprite>("ui/coin");
    const auto other = engine::Assets::Load<engine::Sprite>("ui/crown");
    picture.Add<ROOT_LanguageSpriteSwapper>().languageSprites = {{Language::ja, other}};
    picture.SetActive(true);
    Step(5);

    engine::Object& hidden = engine::Object::Create("hidden");
    auto& answer = hidden.Add<engine::Text>();
    answer.Set("ui_no");
    hidden.Add<Translator>().type = Translator::Type::Dynamic;
    // Gives the translator time to turn the key "ui_no" into "No" before the object is hidden.
    Step(2);
    EXPECT_EQ(answer.Get(), "No");
    hidden.SetActive(false);
    // Written while the object is inactive. After the change of language the text must come from
    // this key and not from "ui_no", which was the last one translated on screen.
    answer.Set("ui_yes");

    auto& popup = Get<ROOT_LanguagePopup>();
    popup.Open();
    // The buttons are found by the names of their objects, which are the language keys.
    const auto pick = [&popup](const char* language) {
        popup.languageButtonsParent->FindBelow(language)->Get<engine::Button>()->Click();
    };
    pick("lng_ja");
    Step(10);
    EXPECT_EQ((*Managers::LangManager())["ui_yes"], "はい");
    EXPECT_EQ(answer.Get(), "はい") << "what was written last, though nobody has seen it yet";
    EXPECT_EQ(image.sprite, other);
    EXPECT_EQ(text.font, "Noto Sans, Noto Sans CJK JP");
    EXPECT_EQ(text.size, 30);
    EXPECT_TRUE(text.bold);
    pick("lng_de");  // too early, so it follows at the end
    popup.Close();
    // Closing has to wait as well: the popup stays open until the second choice has been carried
    // out.
    EXPECT_TRUE(popup.IsOpen);
    Until([&popup] { return !popup.IsOpen; });
    Step(10);
    EXPECT_EQ((*Managers::LangManager())["ui_yes"], "Ja");
    // German has no entry in the list of sprites or of font sizes, so the Japanese picture must go
    // and the text must return from 30 to its original 40.
    EXPECT_NE(image.sprite, other);
    EXPECT_EQ(text.font, "");
    EXPECT_EQ(text.size, 40);
}

// GetFlags splits one number into the languages it combines, and ElementsAre fixes their order
// too: 18 gives zhHans before de. Both 0 and a number that matches no language give an empty list.
TEST(SupportedLanguagesTest, ACombinedNumberNamesItsLanguages) {
    const auto flags = SupportedLanguagesExtention::GetFlags;
    EXPECT_THAT(flags(0), testing::IsEmpty());
    EXPECT_THAT(flags(17), ElementsAre(Language::tr));
    EXPECT_THAT(flags(18), ElementsAre(Language::zhHans, Language::de));
    EXPECT_THAT(flags(31), ElementsAre(Language::tr, Language::vi));
    EXPECT_THAT(flags(64), testing::IsEmpty()) << "no language has such a number";
}

}  // namespace
}  // namespace Root

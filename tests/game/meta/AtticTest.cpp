/*
 * Plays the attic scene through its buttons, keys and popups and checks what is bought, paid,
 * saved and shown there. The fixture starts from the map with nine diamonds and enters the attic;
 * the tests then go on from the open scene, mostly by way of one helper that walks through a whole
 * purchase. Managers hold the state that the tests read and change: resources, slot data, events
 * and the selected object. Popups and purchases take time, so steps have to pass between an action
 * and the next look at its result.
 */
#include <thread>

#include <unistd.h>

#include "engine/app/App.h"
#include "engine/motion/Animator.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/data/FeatureFlag.h"
#include "game/meta/collectibles/CollectiblesState.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/meta/collectibles/ROOT_CollectibleButton.h"
#include "game/meta/collectibles/ROOT_CollectibleSceneButton.h"
#include "game/meta/collectibles/ROOT_CollectibleVariant.h"
#include "game/meta/collectibles/ROOT_CollectibleVariantsSelector.h"
#include "game/meta/collectibles/ROOT_CollectiblesParent.h"
#include "game/meta/collectibles/ROOT_PurchasePopup.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/photo/ROOT_PhotoCapturerPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

// Besides naming the resource for the manager, this is its key in the saved profile, where the
// save test looks it up.
constexpr const char* diamonds = "premium_currency";
constexpr const char* coins = "virtual_currency";

/// The attic, opened from the map by somebody who has played the first episode.
class AtticTest : public LevelGame {
protected:
    // The finished level and the diamonds come before the map is loaded, so that the map and the
    // attic already find them in the profile.
    AtticTest() {
        Managers::PlayerProfile()->GetLevelData("1_5")->completed = true;
        Own(diamonds, 9);
        Managers::MainManager()->LoadMap();
        ReachMap();
        engine::FindObject("MapMenu/Column/Attic")->Need<engine::Button>().Click();
        // The state alone isn't enough: the tests reach for the lamp at once, so its object has to
        // be there too.
        Await([] { return Managers::MainManager()->IsDuring<CollectiblesState>() && engine::FindObject("lamp"); });
        Step(120);
    }
    // Sets an exact amount whatever the profile had: all that is owned is spent first, then the
    // new amount is earned. Owning 9 after 4 gives 9 and not 13.
    static void Own(const char* resource, std::uint32_t amount) {
        Managers::ResourcesManager()->TrySpendingResource(resource, Owned(resource), false);
        Managers::ResourcesManager()->EarnResource(resource, amount);
    }
    static std::uint32_t Owned(const char* resource) {
        return Managers::ResourcesManager()->GetResourceValueByName(resource);
    }
    // Looks the object up by name at every call, so the thing has to be in the scene under that
    // name.
    static ROOT_Collectible& Thing(const char* name) { return engine::FindObject(name)->Need<ROOT_Collectible>(); }
    // The window of looks belongs to the button of its thing and can be asked for while it is
    // closed.
    static ROOT_CollectibleVariantsSelector& Looks(const char* name) {
        return *Thing(name).collectibleButton->variantSelectWindow;
    }
    /// Answers the question for it, and whether the player is sure.
    void Buy(const char* name, bool isSure = true) {
        // Three clicks make a purchase: the thing opens the popup, Confirm leads on to the warning
        // about spending, and the answer there decides. The steps between them let the next popup
        // open before its button is looked for.
        Thing(name).collectibleButton->Click();
        Step(60);
        engine::FindObject("PurchasePopup/Panel/Buttons/Confirm")->Need<engine::Button>().Click();
        Step(60);
        engine::FindObject(isSure ? "SpendWarningPopup/Panel/Buttons/Yes" : "SpendWarningPopup/Panel/Buttons/No")
            ->Need<engine::Button>()
            .Click();
        // At the usual speed the purchase is over and told of within these steps. With the
        // animator at a tenth of its speed it isn't, which the test about leaving at once relies
        // on.
        Step(120);
    }
};

TEST_F(AtticTest, WhoBuysNothingByKeysStaysAtTheThing) {
    Press(engine::Key::Up);  // the pointer is in use until then
    // Asks the input manager anew at each call, so that the selection before and after a popup can
    // be compared.
    const auto selected = [] { return Ref(Managers::InputManager()->SelectedBy(0)); };
    const Ref<SelectableObject> sign = selected();
    ASSERT_TRUE(sign && sign->object->IsBelow(*Thing("lamp").object));
    Press(engine::Key::Return);
    Step(60);
    EXPECT_NE(selected(), sign);
    // The first round only opens the popup and goes back from it; the selection has to return to
    // the sign it came from.
    Press(engine::Key::Escape);
    Step(60);
    EXPECT_EQ(selected(), sign) << "and not at the way out";

    // The second round goes one popup deeper: Return opens the purchase, Return confirms it, and
    // Escape turns down the warning about spending. The way back now leads through two popups and
    // has to end at the same sign.
    for (const engine::Key key : {engine::Key::Return, engine::Key::Return, engine::Key::Escape}) {
        Press(key);  // yes, but not for diamonds
        Step(60);
    }
    EXPECT_EQ(selected(), sign);
}

TEST_F(AtticTest, TheKeyThatSaysNoIsntLetGoOfAtSomethingElse) {
    Press(engine::Key::Up);  // the pointer is in use until then
    // With the lamp bought, a click on it opens its looks instead of a purchase; that is how a
    // stray key press would show below.
    Buy("lamp");
    const ROOT_InputManager& input = *Managers::InputManager();
    // Goes left until something with a button is selected. Four presses at most, so that a wrong
    // layout can't keep the test here for good.
    for (int i = 0; i < 4 && !input.SelectedBy(0)->object->Get<engine::Button>(); ++i) Press(engine::Key::Left);
    const Ref<SelectableObject> sign = input.SelectedBy(0);
    Press(engine::Key::Return);
    Step(60);
    // Right moves on to the other answer and Return gives it, which closes the popup while that
    // very key is still being handled.
    Press(engine::Key::Right);
    Press(engine::Key::Return);
    Step(60);
    // Had the same Return also reached the lamp, its window would be open now.
    EXPECT_FALSE(Looks("lamp").object->IsActive());
    EXPECT_EQ(input.SelectedBy(0), sign);
}

TEST_F(AtticTest, WhatIsBoughtOpensWhatHangsBelowIt) {
    using State = ROOT_Collectible::State;
    std::vector<std::string> bought;
    Managers::EventManager()->CollectiblePurchased.Connect(
        [&](const auto& thing, const std::string& scene) { bought.push_back(scene + "/" + thing.object->Name()); });
    // Taken from the lamp but shared by the scene: the cheapest price below follows the purchases
    // of the teapot too.
    ROOT_CollectiblesSlotData& data = *Thing("lamp").SlotData();
    EXPECT_EQ(Thing("lamp").CurrentState(), State::Unlocked);
    EXPECT_EQ(Thing("teapot").CurrentState(), State::Locked);
    EXPECT_EQ(data.CheapestPrice, 3U);

    // Turning down the warning must leave everything as it was: nine diamonds, and the sign still
    // on the lamp.
    Buy("lamp", false);
    EXPECT_EQ(Owned(diamonds), 9U);
    EXPECT_TRUE(engine::FindObject("lamp/Button/Sign")) << "it can still be had";

    // The lamp costs 3, so 9 diamonds become 6. The teapot hangs below it and is unlocked now,
    // which makes its 4 the cheapest price.
    Buy("lamp");
    EXPECT_EQ(Owned(diamonds), 6U);
    EXPECT_THAT(bought, testing::ElementsAre("attic/lamp"));
    EXPECT_EQ(Thing("teapot").CurrentState(), State::Unlocked);
    EXPECT_EQ(data.CheapestPrice, 4U);
    EXPECT_FALSE(engine::FindObject("lamp/Button/Sign"));

    // The teapot takes 4 of the 6 diamonds. The 2 that are left don't pay for the clock at 5.
    Buy("teapot");
    EXPECT_EQ(Owned(diamonds), 2U);
    EXPECT_EQ(data.CheapestPrice, 5U) << "the clock; the others wait for later levels";
    EXPECT_FALSE(Thing("clock").CanBePurchased());
    // The popup opens even for what can't be had: it shows the price of 8, but its Confirm can't
    // be pressed.
    Thing("bell").collectibleButton->Click();
    Step(60);
    const Object& confirm = *engine::FindObject("PurchasePopup/Panel/Buttons/Confirm");
    EXPECT_FALSE(confirm.Need<engine::Button>().IsInteractable());
    EXPECT_THAT(engine::FindObject("PurchasePopup/Panel/Buttons/Confirm/Label")->Need<engine::Text>().Get(),
                testing::HasSubstr("8"));
}

/// The plug may be pulled at any moment.
TEST_F(AtticTest, NoSaveHasThePriceWithoutWhatItWasPaidFor) {
    Step(1200);  // until the next save is written at once
    // Reads the save from the disk, not from memory. The writer has to finish first, or an older
    // file might be read; a file that isn't there counts as an empty object.
    const auto save = [] {
        engine::FileWriter::Finish();
        const auto text = engine::ReadFile(ROOT_PlayerProfile::SaveDirectoryPath() / "PlayerProfile_Marina.sav");
        return engine::Json::parse(text.value_or("{}"));
    };
    const auto savedDiamonds = [&] { return save()["resources"]["_resources"][diamonds]["value"]; };
    // A listener that reads the save in the middle of the payment, at the moment the spending is
    // announced.
    struct Payment : engine::Referable {
        void OnSpend(std::uint32_t, const std::string&, const std::string&) { during = saved(); }
        std::function<engine::Json()> saved;
        engine::Json during;
    } payment;
    payment.saved = savedDiamonds;
    Managers::EventManager()->ResourceSpend.Subscribe(diamonds, &payment, &Payment::OnSpend);
    Buy("lamp");
    // While the diamonds are being spent the file still says 9. Afterwards it says 6 and lists the
    // lamp as well, so the price and the thing reach the disk together.
    EXPECT_EQ(payment.during, 9);
    EXPECT_EQ(savedDiamonds(), 6);
    EXPECT_TRUE(save()["collectiblesData"]["attic"]["_purchasedCollectibles"][0] == "lamp");
}

TEST_F(AtticTest, WhoeverLeavesAtOnceHasBoughtItAllTheSame) {
    std::vector<std::string> bought;
    Managers::EventManager()->CollectiblePurchased.Connect(
        [&](const auto& thing, const auto&) { bought.push_back(thing.object->Name()); });
    ROOT_CollectiblesSlotData& data = *Thing("lamp").SlotData();
    const auto buySlowly = [this](const char* name) {
        // The animator of the first look has to be slowed before the purchase starts, so that the
        // purchase is still under way when Buy returns.
        Thing(name).variants.front()->object->Need<engine::Animator>().speed = 0.1F;
        Buy(name);
    };
    buySlowly("lamp");
    EXPECT_THAT(bought, testing::IsEmpty());
    // Quitting doesn't wait for the animation: the purchase has to be completed within this call.
    engine::App::Quitting().Raise();
    ASSERT_THAT(bought, testing::ElementsAre("lamp"));
    buySlowly("teapot");
    EXPECT_THAT(bought, testing::SizeIs(1));
    // Leaving the scene is the second way to cut a purchase short, and it has to complete the
    // teapot just the same.
    Press(engine::Key::Escape);
    Await([] { return !Managers::MainManager()->IsDuring<CollectiblesState>(); });
    EXPECT_THAT(bought, testing::ElementsAre("lamp", "teapot"));
    // Read after the attic has been left, so the slot data has to outlive the scene. With lamp and
    // teapot counted as bought, the clock's 5 is the cheapest.
    EXPECT_EQ(data.CheapestPrice, 5U);
}

TEST_F(AtticTest, WhatThePlayerHasIsNotForSaleAgain) {
    Thing("lamp").SlotData()->SetCollectibleAsPurchased("teapot");  // it hung below something else then
    // The things take their state from the slot data only when told to, so the teapot learns here
    // that it is owned.
    engine::Find<ROOT_CollectiblesParent>()->UpdateState();
    // Buying the lamp unlocks what hangs below it; the teapot is owned already and must not fall
    // back to being for sale.
    Buy("lamp");
    EXPECT_EQ(Thing("teapot").CurrentState(), ROOT_Collectible::State::Purchased);
    EXPECT_FALSE(engine::FindObject("teapot/Button/Sign"));
}

TEST_F(AtticTest, ALookThatTheSceneLacksLeavesTheOthers) {
    // Without a first look the purchase shows the next one there is, at index 1.
    Thing("lamp").variants[0] = nullptr;
    Buy("lamp");
    EXPECT_EQ(Thing("lamp").CurrentShownVariant(), 1);
    Thing("lamp").collectibleButton->Click();
    // Cancelling has to bring back the look shown before, which is 1 here, and not the missing one
    // at 0.
    Looks("lamp").ShowCollectibleVariant(2);
    Looks("lamp").cancelButton->Click();
    EXPECT_EQ(Thing("lamp").CurrentShownVariant(), 1);
    EXPECT_TRUE(Thing("lamp").CanChangeLook());
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(AtticTest, ALookThatTheGameNoLongerHasBecomesTheFirst) {
    Buy("lamp");
    ROOT_Collectible& lamp = Thing("lamp");
    // 7 lies beyond the looks of the lamp, as a save may still hold it. Updating the state reads
    // it back and has to settle on 0, and the window must open all the same.
    lamp.SlotData()->ChangeCollectibleVariant("lamp", 7);
    lamp.UpdateState(ROOT_Collectible::State::Purchased);
    lamp.collectibleButton->Click();
    EXPECT_TRUE(Looks("lamp").object->IsActive());
    EXPECT_EQ(lamp.CurrentShownVariant(), 0);
}

TEST_F(AtticTest, WhoEscapesFromTheLooksStaysInTheAttic) {
    Buy("lamp");
    Thing("lamp").collectibleButton->Click();
    // Look 1 is only tried on. The first Escape closes the window and puts 0 back; only the second
    // one leaves the attic.
    Looks("lamp").ShowCollectibleVariant(1);
    Press(engine::Key::Escape);
    Step(60);
    EXPECT_FALSE(Looks("lamp").object->IsActive());
    EXPECT_EQ(Thing("lamp").CurrentShownVariant(), 0);
    EXPECT_TRUE(Managers::MainManager()->IsDuring<CollectiblesState>());
    Press(engine::Key::Escape);
    Await([] { return !Managers::MainManager()->IsDuring<CollectiblesState>(); });
}

TEST_F(AtticTest, ALookIsChosenByKeysToo) {
    using engine::Key;
    Own(coins, 12);
    Buy("lamp");
    Press(Key::Up);  // the pointer is in use until then
    ROOT_InputManager& input = *Managers::InputManager();
    auto& lamp = Thing("lamp").object->Need<SelectableObject>();
    input.SetSelectableObject(0, &lamp);
    // The key goes down and up in two parts, with sixty steps between them, so that the window
    // opens while the key is still held. Letting go of it must not choose anything in there.
    engine::Input::Feed({engine::InputEvent::KeyDown{Key::Return}});
    Step(60);
    engine::Input::Feed({engine::InputEvent::KeyUp{Key::Return}});
    Step(2);
    ASSERT_TRUE(Looks("lamp").object->IsActive());
    // Right and Return choose look 1, and two more steps to the right end at Ok.
    for (const Key key : {Key::Right, Key::Return, Key::Right, Key::Right}) Press(key);
    EXPECT_EQ(Thing("lamp").CurrentShownVariant(), 1);
    EXPECT_EQ(input.SelectedBy(0)->object->Name(), "Ok");
    Press(Key::Return);
    EXPECT_FALSE(Looks("lamp").object->IsActive());
    // Once the window is closed the selection goes back to the lamp, so the keys carry on from
    // where they were.
    EXPECT_EQ(input.SelectedBy(0), &lamp);
}

TEST_F(AtticTest, ALookIsPaidOnceAndOnlyWhenItIsKept) {
    Buy("lamp");
    Own(coins, 12);
    ROOT_Collectible& lamp = Thing("lamp");
    ROOT_CollectibleVariantsSelector& looks = Looks("lamp");
    // Opens the window, tries a look on, gives the answer and returns the look that remains. The
    // look is shown before it is paid for, which is checked on the way.
    const auto choose = [&](int look, const Ref<engine::Button>& answer) {
        lamp.collectibleButton->Click();
        looks.ShowCollectibleVariant(look);
        EXPECT_EQ(lamp.CurrentShownVariant(), look);
        answer->Click();
        Step(30);
        return lamp.CurrentShownVariant();
    };
    // Cancelling costs nothing, so all 12 coins remain. Keeping look 1 takes 10 of them and leaves
    // 2; going back to the first look and then to 1 again takes no more.
    EXPECT_EQ(choose(1, looks.cancelButton), 0);
    EXPECT_EQ(Owned(coins), 12U);
    EXPECT_EQ(choose(1, looks.okButton), 1);
    EXPECT_EQ(Owned(coins), 2U);
    EXPECT_EQ(choose(0, looks.okButton), 0);
    EXPECT_EQ(choose(1, looks.okButton), 1);
    EXPECT_EQ(Owned(coins), 2U) << "it was paid already";

    choose(2, looks.okButton);  // for 25 coins
    EXPECT_TRUE(looks.object->IsActive()) << "the player chooses another one";
    EXPECT_EQ(Owned(coins), 2U);
    int chosen = 0;
    // What counts is the look in the slot data: the one that couldn't be paid for must not have
    // been stored.
    lamp.SlotData()->TryGetCollectibleVariant("lamp", chosen);
    EXPECT_EQ(chosen, 1);
}

TEST_F(AtticTest, TheMapTellsOfWhatALevelHasOpened) {
    // Marked as bought without being paid for, so the nine diamonds are still there when the bell
    // comes up.
    for (const char* const name : {"lamp", "teapot", "clock"})
        Thing("lamp").SlotData()->SetCollectibleAsPurchased(name);
    Press(engine::Key::Escape);
    ReachMap();
    // The mark is expected to be inactive, so the search has to include inactive objects.
    const Object& sign = *engine::FindObject("MapMenu/Column/Attic/NotificationBadge/Mark", engine::Seek::All);
    EXPECT_FALSE(sign.IsActive()) << "the others wait for later levels";
    Managers::PlayerProfile()->GetLevelData("2_3")->completed = true;
    // Finishing level 2_3 doesn't change the mark by itself here; the button is told to look
    // again. The bell costs 8, which the 9 diamonds cover.
    sign.GetAbove<ROOT_CollectibleSceneButton>()->Enabled();
    EXPECT_TRUE(sign.IsActive()) << "the bell";
}

TEST_F(AtticTest, AFlagCanTakeItOffTheMap) {
    const auto& way =
        engine::FindObject("MapMenu/Column/Attic", engine::Seek::All)->Need<ROOT_CollectibleSceneButton>();
    EXPECT_TRUE(way.CanBeShown());
    // The conditions are exchanged in the loaded asset while the button stays the same, so its
    // answer must not be remembered from the first call.
    engine::Assets::Load<FeatureFlag>("Settings/Features/Collectibles")->conditionsList = {
        Conditions::AlwaysDisable};
    EXPECT_FALSE(way.CanBeShown());
}

TEST_F(AtticTest, APictureIsKeptAsLongAsItIsLookedAt) {
    // The process id becomes a time of day: 4000 gives minute 6 and second 40, so the file ends in
    // 140640.png. Ids less than 3600 apart give different names.
    const int minute = getpid() / 60 % 60;  // other runs write pictures to the same folder
    const int second = getpid() % 60;
    const std::filesystem::path file =
        engine::Folders::Cache() / fmt::format("2125_02_03_14{:02}{:02}.png", minute, second);
    std::vector<std::string> told;
    Managers::EventManager()->MetagameShare.Connect([&told](const std::string& what) { told.push_back(what); });
    // The picture is named after the current time, so the clock is set to the moment from which
    // the expected name was made.
    Managers::TimeManager()->TestDateNow(fmt::format("2125-02-03 14:{:02}:{:02}", minute, second));
    // The second round has the same time and thus the same file name; it works only if the first
    // one has cleaned up after itself.
    for (int time = 0; time < 2; ++time) {
        engine::FindObject("AtticMenu/Photo")->Need<engine::Button>().Click();
        Step(60);
        const auto& popup = *engine::Find<ROOT_PhotoCapturerPopup>();
        EXPECT_EQ(popup.background->sprite->Size(), engine::Screen::Size());
        // Waits in real time, as steps of the game don't hurry the writing: 6000 times 5
        // milliseconds, so half a minute at most.
        for (int i = 0; i < 6000 && !std::filesystem::exists(file); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(5));  // it is written beside the game
        EXPECT_TRUE(std::filesystem::exists(file));
        EXPECT_TRUE(engine::FindObject("lamp/Button/Sign")->Need<engine::Canvas>().IsEnabled()) << "back again";
        Press(engine::Key::Escape);
        Step(60);
        EXPECT_FALSE(std::filesystem::exists(file));
    }
    EXPECT_THAT(told, testing::ElementsAre("camera_click", "camera_click"));
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

}  // namespace
}  // namespace Root

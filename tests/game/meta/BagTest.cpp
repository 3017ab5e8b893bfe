/*
 * Plays the player's bag from the map onwards: things are won, packed into four places in the
 * briefing, worn in the story, and read back from the profile. The fixture brings the game to the
 * map; a test then usually wins things, opens a briefing, and works on the places or starts the
 * level. Places and profile are compared whenever the packed things are listed, so the two can't
 * drift apart unnoticed. The current mechanic, the profile and the loaded sheets are shared state,
 * which some tests change before they win or pack anything.
 */
#include "engine/motion/Figure.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_InventoryItemDescriptionPanel.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_Managers.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryPopup.h"
#include "game/meta/inventory/ROOT_SlotsObject.h"
#include "game/meta/inventory/ROOT_SlotsPanel.h"
#include "game/meta/inventory/SlotUI.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/events/TimelineEventSPAWN.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

using testing::ElementsAre;
using Names = std::vector<std::string>;

/// The fish market for somebody who takes things along, with places for two things in the hands, one on the head
/// and one in the pocket.
class BagTest : public WholeGame {
protected:
    BagTest() {
        // The folder with the duels has to be known before the game starts up and looks for its
        // levels.
        engine::Assets::AddFolder("duels");
        GoToTitle();
        Managers::PlayerProfile()->SetShowTutorials(false);
        Managers::PlayerProfile()->SetCurrentCharacterId("character_1");
        Managers::MainManager()->LoadMap();
        // Loading goes on after the call returns, so the tests may begin only once the map is
        // reached.
        Until([] { return Managers::MainManager()->IsDuringMap(); });
        Step(60);
    }

    // The type of the pointer decides which popup is looked up, so callers name only the class.
    // The popup has to be known to the manager; it needn't be open.
    template <class Popup>
    static Popup& Get() {
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *Ref(popup);
    }
    static ROOT_PlayerInventoryManager& Inventory() { return *Managers::PlayerInventoryManager(); }
    static ROOT_PlayerInventoryPopup& Bag() { return Get<ROOT_PlayerInventoryPopup>(); }
    // Asks the panel each time, because a new briefing brings new places and an old reference
    // would then point to the former ones. Valid places are 0 to 3: two hands, head and pocket.
    static ROOT_SlotsObject& Slot(std::size_t place) {
        return *Ref(Inventory().InventorySlotsPanel())->slotButtons.at(place);
    }
    void Win(const Names& items) {
        // The mechanic has to be chosen first, as it decides which things the inventory deals
        // with.
        Inventory().CurrentlySelectedMechanicsEnum = MechanicsEnum::MATCH_3;
        for (const std::string& item : items) Inventory().AddItemToInventory(item);
    }
    void OpenBriefing(const std::string& level = "2_1") {
        // Closing everything first makes a second call build the places anew from the profile, so
        // a test can check that what was packed is still there.
        Managers::UIManager()->CloseAll();
        Step(60);
        Managers::BriefingManager()->OpenBriefingForLevel(level, Difficulty::Medium, {});
        Step(60);
    }
    // A real click would do nothing on a disabled button, so that is a failure here. The assertion
    // leaves only this helper; the test itself goes on.
    void Click(engine::Button& button) {
        ASSERT_TRUE(button.IsInteractable());
        button.Click();
        Step(60);
    }
    void OpenBag(std::size_t place) { Click(*Slot(place).button); }
    // Needs an open bag that shows the item. The first click opens its description, and the button
    // there packs it into the place for which the bag was opened.
    void Pack(const char* item) {
        Click(Ref(engine::FindObject(item))->Need<engine::Button>());
        Click(*Get<Match3::M3_InventoryItemDescriptionPanel>().equipButton);
    }
    /// What the player has.
    static Names Listed() {
        Names names;
        // The open tab also shows things that are still to be won, so those are left out. The
        // order is that of the bag, not the order of winning.
        for (const auto& slot : Bag().uiSlots)
            if (Inventory().HasItemOfName(slot->object->Name())) names.push_back(slot->object->Name());
        return names;
    }
    ROOT_Actor& BeginStory() {
        Managers::MainManager()->Play("2_1", Difficulty::Medium, true);
        // Returns as soon as the character exists; the story is still running then.
        Until([] { return Managers::LevelLauncher()->PlayerCharacter; });
        return *Managers::LevelLauncher()->PlayerCharacter;
    }
    /// This and nothing else: an animation is named after all that is worn.
    static bool Wears(ROOT_Actor& player, const std::string& hat) {
        // Adds a copy of the idle animation under the name with the hat, plays plain idle and
        // looks which of them was taken. For sunday_hat that is idle_sunday_hat; with a second
        // thing worn the name would be another one, and the answer no.
        auto& animations = player.GetSkeletonDataAsset(player.GetCurrentSkeletonType())->animations;
        animations["idle_" + hat] = animations["idle"];
        player.PlayAnimation("idle", true, 1, true);
        return player.CurrentAnimationName() == "idle_" + hat;
    }
    /// What is seen in the places; it is what the profile keeps.
    static Names Packed() {
        Names names;
        // Listing the places is a check as well: each of the four is compared with the profile on
        // the way, so a difference fails the test even if the list itself is right.
        for (std::size_t place = 0; place < 4; ++place) {
            names.push_back(Slot(place).ItemName);
            EXPECT_EQ(Managers::PlayerProfile()->GetEquippedItemForSlot(static_cast<int>(place)), names.back());
        }
        return names;
    }
};

TEST_F(BagTest, WhatIsWonGoesIntoAFreePlaceOfItsKind) {
    // The tag makes the cap unsuitable, so the place for the head stays empty although the cap is
    // won.
    Managers::ResourcesManager()->AddTagToResource("incompatible", "woolly_cap");
    // Megaphone and flask take the two hands and the mirror the pocket. The ladle comes last,
    // finds no hand free and stays in the bag.
    Win({"megaphone", "woolly_cap", "hand_mirror", "tea_flask", "soup_ladle"});
    OpenBriefing();
    EXPECT_THAT(Packed(), ElementsAre("megaphone", "tea_flask", "", "hand_mirror"));
}

TEST_F(BagTest, BeforeEachFightOneSeesAgainstWhomAndWhere) {
    for (int level = 1; level <= 10; ++level) {
        OpenBriefing("2_" + std::to_string(level));
        EXPECT_TRUE(Get<ROOT_BriefingPopup>().IsOpen);
    }
    EXPECT_THAT(mistakes.lines, testing::IsEmpty()) << "a picture is missing";
}

TEST_F(BagTest, AWonLevelGivesWhatLiesAboutThere) {
    Managers::MainManager()->Play("2_1", Difficulty::Medium, true);
    // There is no genre and no level manager until the level has loaded, so both are checked
    // before the manager is asked.
    Until([] {
        const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
        return genre && genre->LevelManager && genre->LevelManager->IsDuringGameplay();
    });
    Managers::ScoreManager()->AddScore(9000, nullptr);
    auto& duel = *Match3::M3_Managers::CharactersManager();
    // The duel is ended only on the player's turn. The opponent is left without health, and the
    // check for a winner is then made by hand.
    Until([&] { return duel.IsPlayerTurn(); });
    duel.RightCharacter()->SetCurrentHp(0);
    duel.CheckWinConditions();
    Until([] { return Get<ROOT_SummaryPopup>().IsOpen; });
    EXPECT_TRUE(Inventory().HasItemOfName("megaphone"));
    // The prize is not only in the bag but already in the first hand, without a briefing in
    // between.
    EXPECT_EQ(Managers::PlayerProfile()->GetEquippedItemForSlot(0), "megaphone");
    const std::uint32_t experience = Managers::ResourcesManager()->GetResourceValueByName("experience");
    EXPECT_GE(experience, 9000U) << "the score counts";
    const std::string news = "You've got better: more hearts!";
    EXPECT_EQ(Get<ROOT_GameTextInfo>().gameplayTextInfoText->Get(), news);
    const auto& line = *Get<ROOT_SummaryPopup>().textUnderLevelComplete;
    // A hidden line counts as empty, so the text has to be right and also to be seen.
    EXPECT_EQ(line.object->IsActive() ? line.Get() : "", news);
}

TEST_F(BagTest, WhomAStoryBringsInOnceMoreKeepsTheHat) {
    Win({"sunday_hat"});
    OpenBriefing();
    ROOT_Actor& player = BeginStory();
    EXPECT_TRUE(Wears(player, "sunday_hat"));
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    // The story names the very actor who is there already, so the event meets a player who wears
    // the hat. Putting the hat on must neither take it off nor add it a second time.
    sheet->Rows = {{.ev = "SPAWN", .actors = {player.object->Name()}, .places = {"H23"}}};
    ROOT_Timeline::Builder(Managers::LevelLauncher()->object).PopulateFrom(sheet).Collect()->Play();
    Step(5);
    EXPECT_TRUE(Wears(player, "sunday_hat"));
}

TEST_F(BagTest, AHatIsAlsoKnownWhereNoGenreIsPlayed) {
    Win({"sunday_hat"});
    OpenBriefing();
    ROOT_Actor& player = BeginStory();
    // Without a mechanic there is no current genre to ask about the hat. The toggle still has to
    // find out what the player wears, or it couldn't take it off.
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::NONE);  // as in the ending
    TimelineEventSPAWN::ToggleItemsOnPlayer(player);
    EXPECT_FALSE(Wears(player, "sunday_hat")) << "taken off again";
}

TEST_F(BagTest, WhoPacksNoHatWearsTheOneOfTheChosenLook) {
    // Nothing is won here, so the cap can only come from the look of character_4.
    Managers::PlayerProfile()->SetCurrentCharacterId("character_4");
    OpenBriefing();
    EXPECT_TRUE(Wears(BeginStory(), "woolly_cap"));
}

TEST_F(BagTest, APackedHatIsWornInPlaceOfTheOneOfTheChosenLook) {
    Managers::PlayerProfile()->SetCurrentCharacterId("character_4");
    // The eyeshade has to replace the cap: were both worn, the animation would be named after both
    // and the check would fail.
    Win({"eyeshade"});
    OpenBriefing();
    EXPECT_TRUE(Wears(BeginStory(), "eyeshade"));
}

TEST_F(BagTest, ALevelWithoutACharacterIsLeft) {
    // With no rows left the chosen character can't be found, so the level can't be played.
    Managers::MainManager()->mainSpreadSheet->charactersSheet->Rows.Clear();
    Managers::MainManager()->Play("2_1", Difficulty::Medium, true);
    // Leaving the map has to be seen first; otherwise the next wait would be over at once, before
    // the level was even tried.
    Until([] { return !Managers::MainManager()->IsDuringMap(); });
    Until([] { return Managers::MainManager()->IsDuringMap(); });
    EXPECT_THAT(mistakes.lines, testing::Contains(testing::HasSubstr("whom the player has chosen to be")));
}

TEST_F(BagTest, WhoWaitsInALevelIsKnownBeforehand) {
    // The opponents come from the model of the genre, so no level has to be started to ask for
    // them.
    const auto* const market = MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3)->MainManager.Get();
    EXPECT_EQ(market->GetOpponentByLevel("2_10"), "ferryman");
    EXPECT_EQ(market->GetOpponentByLevel("2_1"), "child");
}

TEST_F(BagTest, PlacesAreFilledFromTheBagAndEmptiedAgain) {
    Win({"megaphone", "tea_flask", "soup_ladle"});
    OpenBriefing();
    // Place 1 holds the flask, the second thing won. The bag opens with everything for the hands,
    // including what is packed already.
    OpenBag(1);
    EXPECT_THAT(Listed(), ElementsAre("megaphone", "tea_flask", "soup_ladle"));
    // The ladle takes the place of the flask, which goes back to the bag.
    Pack("soup_ladle");
    EXPECT_THAT(Packed(), ElementsAre("megaphone", "soup_ladle", "", ""));
    Click(*Bag().unequipButton);
    EXPECT_FALSE(Bag().IsOpen);
    EXPECT_THAT(Packed(), ElementsAre("megaphone", "", "", ""));

    OpenBag(1);
    // The place is empty now, so there is nothing to take out.
    EXPECT_FALSE(Bag().unequipButton->IsInteractable());
    // The tabs form a ring: left from the hands leads to the pocket, for which nothing was won,
    // and right leads back to the hands.
    Bag().HandleLeftBumper();
    EXPECT_THAT(Listed(), ElementsAre()) << "the pocket's tab";
    Bag().HandleRightBumper();
    EXPECT_EQ(Listed().size(), 3U) << "and round again";
    Step();
    Click(Ref(engine::FindObject("card_deck"))->Need<engine::Button>());
    EXPECT_TRUE(Get<ROOT_ConfirmationPopup>().IsOpen) << "that is still to be won";
    Get<ROOT_ConfirmationPopup>().Close();
    Step(60);
    // Choosing the tab that is open already, even twice, must neither empty the list nor double
    // it.
    for (int i = 0; i < 2; ++i) Bag().tabButtons["weapon"]->Click();
    EXPECT_EQ(Listed().size(), 3U);
    EXPECT_EQ(Bag().tabButtons["armor"]->text->Get(), "Head");

    OpenBriefing();  // and with it new places
    EXPECT_THAT(Packed(), ElementsAre("megaphone", "", "", ""));
    Bag().Close(true);
    // With nothing to choose from the bag stays closed, and a message that ends in the name of the
    // place is shown instead.
    Click(*Slot(2).button);
    EXPECT_FALSE(Bag().IsOpen) << "there is nothing for the head";
    EXPECT_THAT(Get<ROOT_ConfirmationPopup>().descriptionText->Get(), testing::EndsWith(": Head"));
}

TEST_F(BagTest, WhatWasPackedIsSavedBeforeTheLevelIsWon) {
    Win({"megaphone"});
    // This save comes before the place is emptied, so the empty place read at the end can only
    // stem from a later one.
    Managers::PlayerProfile()->ForcedSave();
    OpenBriefing();
    OpenBag(0);
    Click(*Bag().unequipButton);
    Step(1200);  // saves are gathered for a while
    engine::FileWriter::Finish();
    const auto save = engine::ReadFile(ROOT_PlayerProfile::SaveDirectoryPath() / "PlayerProfile_Marina.sav");
    EXPECT_EQ(engine::Json::parse(save.value_or("{}"))["equippedItems"]["0"], "");
}

TEST_F(BagTest, AThingForBothHandsFillsBothPlaces) {
    const auto& tables = *MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3)->ConfigSpreadsheet;
    // Changes the row of the loaded sheet, and does so before the ladle is won, because packing
    // depends on it.
    dynamic_cast<const Match3::M3_ConfigSpreadSheet&>(tables).InventoryItemsSheet->Rows["soup_ladle"].twoHanded =
        true;
    Win({"soup_ladle", "megaphone"});
    OpenBriefing();
    EXPECT_THAT(Packed(), ElementsAre("megaphone", "", "", "")) << "it doesn't push others out";
    // Put into one hand, the ladle takes both and the megaphone has to go. Opening the briefing
    // again must not change that.
    Slot(1).EquipSlotWithItem("soup_ladle", true);
    EXPECT_THAT(Packed(), ElementsAre("soup_ladle", "soup_ladle", "", ""));
    OpenBriefing();
    EXPECT_THAT(Packed(), ElementsAre("soup_ladle", "soup_ladle", "", ""));
    // The other way round, one thing in the second hand removes the ladle from both, so the first
    // hand ends up empty.
    Slot(1).EquipSlotWithItem("megaphone", true);
    EXPECT_THAT(Packed(), ElementsAre("", "megaphone", "", ""));
    Slot(0).EquipSlotWithItem("soup_ladle", true);
    // Emptying either hand empties both.
    Slot(1).UnequipSlot();
    EXPECT_THAT(Packed(), ElementsAre("", "", "", ""));
}

TEST_F(BagTest, AThingForBothHandsNeverStaysInOne) {
    const auto& tables = *MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3)->ConfigSpreadsheet;
    auto& items = dynamic_cast<const Match3::M3_ConfigSpreadSheet&>(tables).InventoryItemsSheet->Rows;
    for (const char* const item : {"soup_ladle", "tea_flask"}) items[item].twoHanded = true;
    // The third place becomes one for the hands too, so two things that need two places each now
    // compete for three.
    tables.characterSlotsSheet->Rows["heroine"].slot3 = "weapon";
    Win({"soup_ladle", "tea_flask"});
    OpenBriefing();
    Slot(0).EquipSlotWithItem("soup_ladle", true);
    // The ladle lies in 0 and 1. The flask goes into 2 and needs a second place, so it takes 0;
    // the ladle can't stay in 1 alone and leaves it empty.
    Slot(2).EquipSlotWithItem("tea_flask", true);
    EXPECT_THAT(Packed(), ElementsAre("tea_flask", "", "tea_flask", ""));
    OpenBriefing();
    EXPECT_THAT(Packed(), ElementsAre("tea_flask", "", "tea_flask", ""));
    // Now the ladle goes into 1 and takes 0 as well. The flask loses its half there, so it has to
    // leave 2.
    Slot(1).EquipSlotWithItem("soup_ladle", true);
    EXPECT_THAT(Packed(), ElementsAre("soup_ladle", "soup_ladle", "", ""));
}

TEST_F(BagTest, OfTwoPlayersEachPacksForThemselves) {
    Win({"tea_flask"});
    OpenBriefing();
    // The flask was packed while one person played. From here on the places belong to the data of
    // the two players, and the profile must keep the flask untouched.
    Managers::MainManager()->GameplayType = GameplayType::Multiplayer;
    Managers::PlayerProfile()->PrepareMultiplayerSlot();
    auto& players = Managers::MultiplayerManager()->AllPlayerData;
    players[0] = {"Jon", "helper", "character_2", {}};
    players[1] = {"Ann", "heroine", "character_1", {{0, "megaphone"}}};
    OpenBriefing();
    Inventory().SetCurrentSelectedPlayerIndex(1);
    // Taken while the second player is selected, so it stays that player's place after the
    // selection has gone back to the first.
    ROOT_SlotsObject& hand = Slot(1);
    EXPECT_EQ(hand.object->Get<SelectableObject>()->PlayerController, PlayerControllerEnum::PlayerTwo);
    Inventory().SetCurrentSelectedPlayerIndex(0);
    // The bag belongs to the owner of the place and not to the player selected at the moment.
    Click(*hand.button);
    EXPECT_EQ(Bag().Control, ControlType::PlayerTwo);
    // The ladle was never won here, yet in a game for two it can be packed.
    Pack("soup_ladle");
    EXPECT_EQ(*players[1].EquippedSlots.Find(0), "megaphone");
    EXPECT_EQ(*players[1].EquippedSlots.Find(1), "soup_ladle");
    // The press comes from pad 1, that of the second player, who controls this bag.
    engine::Input::Feed({engine::InputEvent::PadButton{1, engine::PadKey::East, true}});
    Step(60);
    EXPECT_FALSE(Bag().IsOpen) << "nobody else could go back";
    Click(*hand.button);
    Click(*Bag().unequipButton);
    // Emptying removes the entry altogether instead of keeping one without a thing.
    EXPECT_FALSE(players[1].EquippedSlots.Contains(1));
    EXPECT_TRUE(players[0].EquippedSlots.IsEmpty());
    Managers::MainManager()->GameplayType = GameplayType::Singleplayer;
    EXPECT_EQ(Managers::PlayerProfile()->GetEquippedItemForSlot(0), "tea_flask");
}

TEST_F(BagTest, WhoOnlyLooksAtWhatIsPackedIsBackWithOnePress) {
    Win({"sunday_hat"});
    OpenBriefing();
    OpenBag(2);
    Press(engine::Key::Up);  // from now on there is a frame
    Click(Ref(engine::FindObject("sunday_hat"))->Need<engine::Button>());
    const auto& panel = Get<Match3::M3_InventoryItemDescriptionPanel>();
    ASSERT_TRUE(panel.IsOpen);
    // The hat is packed already, so the panel opens with nothing to decide. One Return has to be
    // enough to close it.
    Press(engine::Key::Return);
    Step(60);
    EXPECT_FALSE(panel.IsOpen);
}

TEST_F(BagTest, WhatDoesNotSuitIsExchangedOnce) {
    // Tagged before it is won, so the cap stays in the bag and the hat goes onto the head.
    Managers::ResourcesManager()->AddTagToResource("incompatible", "woolly_cap");
    Win({"woolly_cap", "sunday_hat"});
    OpenBriefing();
    OpenBag(2);
    Click(Ref(engine::FindObject("woolly_cap"))->Need<engine::Button>());
    auto& panel = Get<Match3::M3_InventoryItemDescriptionPanel>();
    EXPECT_FALSE(panel.equipButton->IsInteractable());
    // The exchange has to be confirmed. It brings 1000 experience and takes the cap out of the
    // bag, so it can't be exchanged a second time.
    Click(*panel.disenchantButton);
    Click(*Get<ROOT_ConfirmationPopup>().confirmButton);
    EXPECT_EQ(Managers::ResourcesManager()->GetResourceValueByName("experience"), 1000U);
    EXPECT_THAT(Listed(), ElementsAre("sunday_hat"));
}

}  // namespace
}  // namespace Root

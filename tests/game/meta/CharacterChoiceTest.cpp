/*
 * Goes through the choice of a character as a player would, by pressing the buttons of the popups,
 * and then looks at the profile, the list of players or the saved files. For one player the way
 * leads from the choice over a confirmation to the question for a name, and the accepted name
 * becomes the current one. For two there is one popup with two halves, and both must be ready
 * before it lets them go on. A press is followed by sixty steps, because the next popup is looked
 * up right after it.
 */
#include "engine/app/App.h"
#include "engine/scene/Search.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Widget.h"
#include "game/core/PlayedContent.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/meta/characters/ROOT_ChooseCharacterController.h"
#include "game/meta/characters/ROOT_ChooseCharacterPopup.h"
#include "game/meta/characters/ROOT_ChooseCharacterPopupMultiplayer.h"
#include "game/meta/players/ROOT_ChangeProfilePopup.h"
#include "game/meta/players/ROOT_NewProfilePopup.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/profile/ActorNames.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

namespace fs = std::filesystem;

/// A game whose first start asks who the player wants to be.
class CharacterChoiceTest : public WholeGame {
protected:
    CharacterChoiceTest() { engine::Assets::AddFolder("duels"); }

    // The type of the pointer decides which element is looked up. Whether one was found isn't
    // passed on, so this is for popups that are known to exist; the waits use engine::Find, whose
    // null they can test.
    template <class Popup>
    static Popup& Get() {
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *Ref(popup);
    }
    void Click(engine::Button& button) {
        // A failed ASSERT leaves this method but not the test that called it: the button is then
        // reported and not pressed, and the test runs on.
        ASSERT_TRUE(button.IsInteractable());
        button.Click();
        Step(60);
    }
    // The search starts at the half's own object, so that "Next" of the second player isn't
    // mistaken for that of the first.
    static Object& In(const ROOT_ChooseCharacterController& half, const char* name) {
        return *half.object->FindChild(name);
    }
};

TEST_F(CharacterChoiceTest, ANewPlayerIsSomebodyBeforeThereIsAName) {
    Until([] { return engine::Find<ROOT_ChooseCharacterPopup>(); });
    Step(120);
    auto& choice = Get<ROOT_ChooseCharacterPopup>();
    ROOT_ChooseCharacterController& half = choice.DefaultCharacterController();
    EXPECT_EQ(half.CurrentCharacter()->Id, "character_1");
    // The key has to count as handled and still leave the popup open.
    EXPECT_TRUE(choice.TryHandlingEscape() && choice.IsOpen) << "there is no way back yet";
    engine::App::FocusChanged().Raise(false);  // the player looks at another window
    engine::App::FocusChanged().Raise(true);
    Step(60);
    EXPECT_TRUE(choice.IsOpen);
    Click(In(half, "Next").Need<engine::Button>());
    EXPECT_EQ(choice.characterNameText->Get(), "Jorn");
    // The body types form a ring of three: 4, 6, 2, and the fourth press is at 4 again.
    for (const char* const id : {"character_4", "character_6", "character_2", "character_4"}) {
        Click(*half.changeBodyTypeButton);
        EXPECT_EQ(half.CurrentCharacter()->Id, id);
    }
    Click(*choice.nextButton);
    Click(*Get<ROOT_ConfirmationPopup>().confirmButton);

    auto& question = Get<ROOT_NewProfilePopup>();
    // The reference to this popup is used again after the second confirmation, so the test relies
    // on the same popup coming back.
    Click(*question.backButton);
    EXPECT_TRUE(choice.IsOpen);
    EXPECT_EQ(half.CurrentCharacter()->CharacterClass, "helper") << "where it was left";
    // Coming back keeps the class but not the body type: one press leads to character_4, which in
    // the ring comes after character_2, not after the character_4 that was confirmed.
    Click(*half.changeBodyTypeButton);
    Click(*choice.nextButton);
    Click(*Get<ROOT_ConfirmationPopup>().confirmButton);
    question.nameInput->Set("Robin");
    Click(*question.acceptButton);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentName(), "Robin");
    EXPECT_EQ(Managers::PlayerProfile()->CurrentCharacterId(), "character_4");
    EXPECT_FALSE(Managers::PlayerProfile()->FirstLaunch());

    // Robin was the one player of this game, so the choice now has to open without a way back.
    Managers::PlayerProfile()->DeleteProfile("Robin");
    Get<ROOT_MainMenu>().OpenProfileCreationPopup(true);
    Step(60);
    EXPECT_TRUE(choice.IsOpen);
    EXPECT_FALSE(choice.backButton->object->IsActive()) << "nobody is left to go back to";
}

TEST_F(CharacterChoiceTest, WithNobodyToChooseANameIsEnoughToPlay) {
    // The rows can't be cleared before the tables are loaded, and must be gone before the game
    // asks for a character. That is why this waits for the managers and not for a popup.
    Until([] { return Managers::MainManager() && Managers::MainManager()->ManagersLoaded; });
    tables::Main()->charactersSheet->Rows.Clear();
    // Find gives null until the popup exists, so that is tested before IsOpen.
    const auto isOpen = [](const ROOT_Popup* popup) { return popup && popup->IsOpen; };
    Until([&] { return isOpen(engine::Find<ROOT_NewProfilePopup>()); });
    Step(60);
    Get<ROOT_NewProfilePopup>().nameInput->Set("Robin");
    Click(*Get<ROOT_NewProfilePopup>().acceptButton);
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelUnlocked(tables::Hierarchy()->FirstLevelName()));
}

TEST_F(CharacterChoiceTest, AfterTheLastPlayerSomebodyNewBeginsAndIsSaved) {
    GoToTitle();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.FirstLaunchFinished();
    Click(*Get<ROOT_MainMenu>().changeProfileButton);
    Click(*Get<ROOT_ChangeProfilePopup>().deleteProfileButton);
    Click(*Get<ROOT_ConfirmationPopup>().confirmButton);
    auto& choice = Get<ROOT_ChooseCharacterPopup>();
    EXPECT_TRUE(choice.TryHandlingEscape() && choice.IsOpen) << "there is nobody to go back to";
    Step(60);
    Click(*choice.nextButton);
    Click(*Get<ROOT_ConfirmationPopup>().confirmButton);
    Get<ROOT_NewProfilePopup>().nameInput->Set("Robin");
    Click(*Get<ROOT_NewProfilePopup>().acceptButton);
    // The list must hold Robin and nobody else, which also shows that the deleted player is gone.
    EXPECT_THAT(profile.SlotsNames(), testing::ElementsAre("Robin"));
    // A save may still be on its way to the disk when the steps are over, so the file is looked
    // for after this.
    engine::FileWriter::Finish();
    EXPECT_TRUE(fs::exists(ROOT_PlayerProfile::SaveDirectoryPath() / "PlayerProfile_Robin.sav"));
}

TEST_F(CharacterChoiceTest, TwoPlayersGoOnWhenBothAreReady) {
    GoToTitle();
    Managers::PlayerProfile()->FirstLaunchFinished();
    const std::string before = Managers::PlayerProfile()->CurrentName();
    // Set before the game for two begins, and compared with the profile's volume at the end.
    Managers::AudioManager()->ChangeMusicMixerVolume(0);
    Get<ROOT_MainMenu>().OnTrueAction();
    Step(120);
    auto& choice = Get<ROOT_ChooseCharacterPopupMultiplayer>();
    EXPECT_TRUE(IsGameForTwo());
    EXPECT_EQ(Managers::LangManager()->Item("ui_name"), "Welcome, " + before) << "behind it";
    // Leaving the popup has to end the game for two at once, without a step in between.
    choice.TryHandlingEscape();
    EXPECT_FALSE(IsGameForTwo());
    Step(60);

    Get<ROOT_MainMenu>().OnTrueAction();
    Step(120);
    ROOT_ChooseCharacterController& first = *choice.characterControllers[0];
    ROOT_ChooseCharacterController& second = *choice.characterControllers[1];
    EXPECT_EQ(second.PlayerData().PlayerName, "Player 2");
    Click(In(second, "Next").Need<engine::Button>());
    first.readyToggle->Set(true);
    EXPECT_FALSE(choice.nextButton->IsInteractable());
    second.readyToggle->Set(true);
    // A name of nothing but spaces stops both players at a question, even though both are ready.
    // Spaces around a real name are cut off: " Ann " is stored as "Ann".
    second.changeNameInputField->Set("  ");
    Click(*choice.nextButton);
    EXPECT_EQ(Get<ROOT_ConfirmationPopup>().titleText->Get(), "Who is that?");
    Click(*Get<ROOT_ConfirmationPopup>().confirmButton);
    second.changeNameInputField->Set(" Ann ");
    Click(*choice.nextButton);
    // The first half was never touched and stands at Marit; the second went one further, to Jorn.
    EXPECT_EQ(Get<ROOT_ConfirmationPopup>().descriptionText->Get(), "Marit against Jorn");
    Click(*Get<ROOT_ConfirmationPopup>().confirmButton);
    Until([] { return Managers::MainManager()->IsDuringMap(); });

    const auto& players = Managers::MultiplayerManager()->AllPlayerData;
    ASSERT_EQ(players.Count(), 2U);
    EXPECT_EQ(players.At(1).PlayerName, "Ann");
    EXPECT_EQ(players.At(1).CharacterID, "character_2");
    EXPECT_EQ(ActorNames::ReplaceActorName("[PLAYER2]"), "helper_player2");
    EXPECT_TRUE(IsGameForTwo());
    EXPECT_EQ(Managers::PlayerProfile()->MusicVolume(), 0) << "the settings show what is heard";
    // Back in a game for one, the current name must be that of the player from before, and not one
    // of the two.
    Managers::MainManager()->GameplayType = GameplayType::Singleplayer;
    EXPECT_EQ(Managers::PlayerProfile()->CurrentName(), before);
}

TEST_F(CharacterChoiceTest, WhatOneHasChangedIsSavedBeforeTwoPlay) {
    GoToTitle();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.Save();
    profile.SetShowHints(false);
    profile.Save();  // waits for the end of the seconds after the other one, and nobody saves in a game for two
    // Has to write what the second Save still holds back, since no later save would do it.
    Get<ROOT_MainMenu>().OnTrueAction();
    engine::FileWriter::Finish();
    const fs::path folder = ROOT_PlayerProfile::SaveDirectoryPath();
    // Takes the first entry it meets, so the folder must hold a save, and just the one that
    // matters. A file that can't be read becomes an empty text and fails the match.
    EXPECT_THAT(engine::ReadFile(fs::directory_iterator(folder)->path()).value_or(""),
                testing::HasSubstr(R"("showHints":false)"));
}

}  // namespace
}  // namespace Root

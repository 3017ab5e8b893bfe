/*
 * Plays one duel between two people from the first turn to the map. The fixture sets up
 * multiplayer input, both players' data and the level; the single test then passes through turns,
 * pause questions, settings and the summary in one go, each stage starting from the state the last
 * one left. Throughout it follows which player's controller is active, since that decides who can
 * use what is on the screen. Waiting is done with Until on a condition, as turns and popups take a
 * varying number of frames.
 */
#include "engine/motion/Figure.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/M3_IngameMenu.h"
#include "game/match3/ui/duel/M3_CharacterStatsUI.h"
#include "game/match3/ui/duel/M3_SpellButtonUI.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/ControllerHintSet.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/Button.h"
#include "tests/game/WholeGame.h"

namespace Match3 {
namespace {

using Root::Managers;

/// Two players at one machine.
class DuelForTwoTest : public Root::WholeGame {
protected:
    // The type of game, the input and both players are set before Play, which starts the level
    // with them. Ann packs one item and Bob two, so the two sides can be told apart by their
    // spells.
    DuelForTwoTest() {
        engine::Assets::AddFolder("duels");
        GoToTitle();
        Managers::MainManager()->GameplayType = Root::GameplayType::Multiplayer;
        Managers::InputManager()->SetMultiplayerInput();
        auto& players = Managers::MultiplayerManager()->AllPlayerData;
        players[0] = {"Ann", "heroine", "character_1", {{0, "megaphone"}}};
        players[1] = {"Bob", "helper", "character_2", {{0, "tray"}, {1, "tea_flask"}}};
        Managers::PlayerInventoryManager()->CurrentlySelectedMechanicsEnum = Root::MechanicsEnum::MATCH_3;
        Managers::MainManager()->Play("2_10", Root::Difficulty::Medium, true);
    }
    // The gameplay type is put back and the mechanics are cleared, so that later tests do not
    // begin as multiplayer games.
    ~DuelForTwoTest() override {
        Managers::MainManager()->GameplayType = Root::GameplayType::Singleplayer;
        Root::MechanicsConnector::Clear();
    }

    static M3_CharactersManager& Duel() { return *M3_Managers::CharactersManager(); }
    // The current character is checked before its player's name is asked, as there may be none
    // while the level is still starting. Input must be free as well, or a move made right after
    // the wait could be lost.
    void AwaitTurnOf(const std::string& name) {
        Until([&name] {
            return Duel().CurrentCharacter() && Duel().CurrentPlayerName() == name &&
                   !M3_Managers::GameplayCore()->BlockPlayerGameplayInput();
        });
    }
    // Feeds a press and a release to pad 1, which is the second one as counting starts at 0. The
    // two steps after each let the game see both states.
    void PressSecondPad(engine::PadKey key) {
        for (const bool isDown : {true, false}) {
            engine::Input::Feed({engine::InputEvent::PadButton{1, key, isDown}});
            Step(2);
        }
    }
    // Gives 0 for Ann and 1 for Bob. If nobody is active the result is the number of controllers,
    // which belongs to no player.
    static int ActivePlayer() {
        const auto& players = Managers::InputManager()->CurrentPlayerControllers();
        const auto active = std::ranges::find_if(players, [](const auto& one) { return one->IsActive(); });
        return static_cast<int>(active - players.begin());
    }
};

TEST_F(DuelForTwoTest, BothPlayInTurnsWithWhatTheyPacked) {
    AwaitTurnOf("Ann");
    EXPECT_TRUE(engine::FindObject("2_10/Ferry")) << "where the map says";
    EXPECT_FALSE(engine::FindObject("Barrel")) << "it belongs to the market";
    EXPECT_EQ(ActivePlayer(), 0);
    // Bob's two items have become two spells, in the order in which he packed them: the tray comes
    // first.
    ASSERT_EQ(Duel().RightCharacter()->SpellsForThisCharacter.size(), 2U);
    EXPECT_EQ(Duel().RightCharacter()->SpellsForThisCharacter[0]->SpellSource, "tray");
    EXPECT_TRUE(Duel().LeftCharacter()->Actor() && Duel().RightCharacter()->Actor());
    // It is Ann's turn, but Bob presses Start. Control goes to him for the question and must
    // return to her once he declines.
    PressSecondPad(engine::PadKey::Start);
    // The pointer is filled here once and used for the later questions too, which relies on the
    // same popup being opened again.
    Root::ROOT_ConfirmationPopup* question = nullptr;
    Until([&question] { return Managers::UIManager()->TryGetUIElement(question) && question->IsOpen; });
    EXPECT_EQ(ActivePlayer(), 1) << "whoever stops the game in the other one's turn is asked";
    question->declineButton->Click();
    Until([] { return ActivePlayer() == 0; });

    // A move by Ann ends her turn, and control passes to Bob together with it.
    M3_Managers::GameplayCore()->FindAllPossibleMoves().front().Move();
    AwaitTurnOf("Bob");
    EXPECT_EQ(ActivePlayer(), 1);
    EXPECT_TRUE(Duel().IsPlayerTwoTurn());
    // Now the question is asked from the keyboard in Bob's turn; after declining, control must be
    // his again.
    Press(engine::Key::Escape);
    Until([&question] { return question->IsOpen; });
    question->declineButton->Click();
    Until([] { return ActivePlayer() == 1; });

    PressSecondPad(engine::PadKey::Start);
    Until([&question] { return question->IsOpen; });
    EXPECT_EQ(ActivePlayer(), 1) << "whoever asked to leave can also stay";
    question->declineButton->Click();
    // Waits until the popup is really gone and not merely closing, as it could otherwise still
    // take the pad's next presses.
    Until([&question] { return !question->object->IsActive(); });

    PressSecondPad(engine::PadKey::Right);
    const Ref<engine::Button> menu = M3_IngameMenu::Now()->CurrentHUD()->menuButton;
    // The menu button is selected for player 1 directly, so the test does not depend on how far
    // one press to the right leads.
    Managers::InputManager()->SetSelectableObject(1, menu->object->Get<Root::SelectableObject>());
    PressSecondPad(engine::PadKey::South);
    Root::ROOT_SettingsPopup* settings = nullptr;
    Until([&settings] { return Managers::UIManager()->TryGetUIElement(settings) && settings->IsOpen; });
    EXPECT_EQ(ActivePlayer(), 1) << "whoever has opened the settings can use them";
    settings->Close();
    Until([&settings] { return !settings->object->IsActive(); });

    // The duel ends while it stands on a call.
    const auto& call = Duel().RightCharacter()->CharacterStatsUI->ActiveSpellButtons().front();
    // Puts Bob's selection on a spell button that will disappear with the duel, to see whether its
    // hint disappears as well.
    Managers::InputManager()->SetSelectableObject(1, call->Button()->object->Get<Root::SelectableObject>());
    const auto isHintSeen = [] {
        const auto sets = engine::FindAll<Root::ControllerHintSet>();
        return std::ranges::any_of(sets, [](const auto* one) { return one->controllerHintRight->IsActive(); });
    };
    EXPECT_TRUE(isHintSeen());
    // A thousand points end the duel for Ann at once, so Bob is the winner named in the reward
    // data.
    Duel().LeftCharacter()->TakeDamage(1000, {}, false, 0);
    Until([] { return Managers::LevelLauncher()->LevelRewardData->PlayerName == "Bob"; });
    EXPECT_TRUE(Managers::LevelLauncher()->LevelRewardData->BonusRewards.IsEmpty()) << "nobody could win a crown";
    Root::ROOT_SummaryPopup* summary = nullptr;
    Until([&summary] { return Managers::UIManager()->TryGetUIElement(summary) && summary->IsOpen; });
    EXPECT_FALSE(isHintSeen()) << "its button is gone";
    EXPECT_EQ(summary->additionalText->Get(), "Bob");
    const Ref people = summary->object->FindBelow("Heroine");
    // Bob plays the helper, so the figures below the object named Heroine must show the helper's
    // file. Those in both moods are looked at, as one of them may be hidden.
    for (const auto* const figure : people->GetAllBelow<engine::Figure>(engine::Seek::All))
        EXPECT_EQ(figure->File()->Path(), "Figures/helper-s") << "calm and cheering";
    Managers::SummaryManager()->OnContinueButtonClicked();
    Until([] { return Managers::MainManager()->IsDuringMap(); });  // also after the story's last fight
    Step(60);
    const Ref map = engine::Find<Root::ROOT_MapMenu>();
    EXPECT_TRUE(map->mainMenuButton->IsActive());
    EXPECT_FALSE(map->storyJournalButton->IsActive()) << "who only fight have no story";
    // Mistakes reported anywhere along the way fail the test here, even if what was on the screen
    // looked right.
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

}  // namespace
}  // namespace Match3

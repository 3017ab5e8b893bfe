/*
 * Plays levels and fights with random input, stops at intervals to see that the board is sound and
 * can still be played, and then brings the game to the map or the title from wherever it has got
 * to. The number of the test decides both the seed and what is played. PlayLevel has to come
 * first; PlayOn then acts and waits by turns, and ComeToAnEnd runs only if nothing fatal has
 * happened.
 */
#include <cstdlib>

#include "engine/app/PlayerView.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/widgets/Button.h"
#include "tests/game/RestlessPlayer.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/game/match3/board/BoardTest.h"
#include "tests/play/match3/Match3Player.h"

namespace Match3 {
namespace {

using Root::Managers;

int Games() {
    const char* const wanted = std::getenv("LQ_GAMES");
    return wanted ? std::atoi(wanted) : 3;
}

/// Somebody plays without any sense, by pointer, keys and gamepads, in a window that changes: levels with lessons
/// and boosters, and fights for one and for two with anything in the bag. LQ_GAMES says how many.
class AnyHandsTest : public Match3Game, public testing::WithParamInterface<int> {
protected:
    // The remainder by three chooses the game: 1 is a fight for one, 2 a fight for two, and 3 a
    // level without the content of the duels, with or without lessons.
    AnyHandsTest() : Match3Game(GetParam() % 3 == 0 ? nullptr : "duels"), chance(Seed()) {
        engine::Random::Shared().Seed(Seed());
    }
    // Pack may have switched the game to two players, and this puts it back while the managers
    // still exist.
    ~AnyHandsTest() override { Managers::MainManager()->GameplayType = Root::GameplayType::Singleplayer; }

    static std::uint64_t Seed() { return static_cast<std::uint64_t>(GetParam()); }
    template <class T>
    T Any(const std::vector<T>& choice) {
        return chance.Pick(choice);
    }

    // What is played

    std::string AnyLevel() {
        if (GetParam() % 3 == 0) {
            Managers::PlayerProfile()->SetShowTutorials(chance.Chance(0.5F));
            return Any<std::string>({"2_1", "2_2", "2_3", "2_4", "2_5", "2_6", "2_8", "2_9"});
        }
        Pack();
        return "2_" + std::to_string(chance.Between(1, 10));
    }
    void Pack() {
        // The tray is listed twice and so has two chances in each draw. Slots are drawn one by
        // one, so an item can come up in several.
        const std::vector<std::string> items{"megaphone",  "tea_flask", "soup_ladle",   "tray",       "sunday_hat",
                                             "woolly_cap", "pencil",    "hand_mirror",  "card_deck",  "eyeshade",
                                             "lucky_coin", "tray",      "service_bell", "paint_brush"};
        Managers::PlayerInventoryManager()->CurrentlySelectedMechanicsEnum = Root::MechanicsEnum::MATCH_3;
        Managers::PlayerProfile()->SetCurrentCharacterId(Any<std::string>({"character_1", "character_2"}));
        for (int slot = 0; slot < 4; ++slot) Managers::PlayerProfile()->SaveItemToInventory(slot, Any(items));
        // A fight for one needs only the profile's own bag; what follows sets up the two players.
        if (GetParam() % 3 == 1) return;
        Managers::MainManager()->GameplayType = Root::GameplayType::Multiplayer;
        Managers::InputManager()->SetMultiplayerInput();
        for (int player = 0; player < 2; ++player) {
            auto& data = Managers::MultiplayerManager()->AllPlayerData[player];
            // The whole entry is replaced, with no items, before its four slots are filled.
            data = {player == 0 ? "Ann" : "Bob", "helper", "character_2", {}};
            for (int slot = 0; slot < 4; ++slot) data.EquippedSlots[slot] = Any(items);
        }
    }

    // The hands

    static Root::RestlessPlayer::Things ThingsToTouch() {
        Root::RestlessPlayer::Things things;
        for (const Piece* const piece : M3_Managers::BoardManager()->GetPiecesOfType())
            things.push_back(piece->object);
        const auto* const menu = M3_Managers::UIManager()->InGameMenu();
        const auto* const hud = menu ? menu->CurrentHUD() : nullptr;
        if (!hud) return things;
        // With 60 pieces and 4 buttons each button is added 15 times, and half of the 120 things
        // are buttons. The number of pieces is taken once before the loop, because the list grows
        // in it.
        const std::vector<Root::Button*> buttons = hud->object->GetAllBelow<Root::Button>();
        // As often as the pieces, of which there are many.
        for (std::size_t i = 0, pieces = things.size(); !buttons.empty() && i < pieces; ++i)
            things.push_back(buttons[i % buttons.size()]->object);
        return things;
    }
    void Move() {
        const std::vector<CharacterMove> moves = M3_Managers::GameplayCore()->FindAllPossibleMoves();
        // Nothing is done while the board takes no input or has no move to offer.
        if (M3_Managers::GameplayCore()->BlockPlayerGameplayInput() || moves.empty()) return;
        Match3Player(world, Seed()).Play(Any(moves));
    }
    void Act() {
        // Blind touches seldom make a move, so one act in five is a valid one.
        chance.Chance(0.2F) ? Move() : player.Act();
        Step(chance.Below(25));
    }

    // What has to come of it

    static bool IsPlaying() {
        return M3_Managers::LevelManager()->IsDuringGameplay() &&
               !M3_Managers::LevelFinishManager()->IsGameEndInProgress();
    }
    /// The settings, whether to leave, and whoever speaks.
    void GoOn() {
        Root::ROOT_ConfirmationPopup* question = nullptr;
        Root::ROOT_SettingsPopup* settings = nullptr;
        const Root::ROOT_UIManager& interface = *Managers::UIManager();
        // One call answers one thing, in this order: a confirmation, the settings, and otherwise
        // Return for whoever speaks. Nothing is declined here while Question() is open;
        // ComeToAnEnd does that itself.
        if (interface.TryGetUIElement(question) && question->IsOpen && !Question().IsOpen)
            question->declineButton->Click();
        else if (interface.TryGetUIElement(settings) && settings->IsOpen)
            settings->continueButton->Click();
        else
            Press(engine::Key::Return);
    }
    /// It moves a piece to and fro.
    static bool IsHintShown() {
        return std::ranges::any_of(M3_Managers::BoardManager()->GetPiecesOfType(), [](const Piece* piece) {
            return piece->movement && piece->movement->DuringAnimation();
        });
    }
    /// What a lesson asks for is done, and the other side has its turn.
    void AwaitRest() {
        player.ComeToRest();
        constexpr int enough = 120;  // frames
        // Calm has to last for more than 120 frames in a row, and a single restless frame starts
        // the count again. Every 200 frames GoOn clears away what may be holding up the game. A
        // game that ends meanwhile is fine, but one still going after 6000 frames fails as stuck.
        for (int frame = 0, calm = 0; frame < 6000 && IsPlaying(); ++frame, Step()) {
            const bool isCalm = !M3_Managers::GameplayCore()->BlockPlayerGameplayInput() &&
                                !M3_Managers::PieceMovementManager()->IsBoardMoving &&
                                !M3_Managers::BoardManager()->Sequences().IsDuringReset();
            calm = isCalm ? calm + 1 : 0;
            if (calm > enough && !IsHintShown()) return;
            if (frame % 200 == 199) GoOn();
        }
        ASSERT_FALSE(IsPlaying()) << "nobody can do anything; " << engine::PlayerView::Summary();
    }
    void PlayOn() {
        for (int acts = 1; acts < 400 && IsPlaying() && !HasFatalFailure(); ++acts) {
            Act();
            // The board is looked at after every twentieth act only, since it has to come to rest
            // first. With no more than 399 acts that is at most 19 times.
            if (acts % 20 > 0 || !IsPlaying()) continue;
            AwaitRest();
            if (!IsPlaying()) return;
            ASSERT_EQ(MistakeOn(*M3_Managers::BoardManager()), "");
            // A board at rest must always leave the player a move.
            ASSERT_FALSE(M3_Managers::GameplayCore()->FindAllPossibleMoves().empty());
        }
    }
    /// A random hand may have left for the map or the title, or begun again.
    void ComeToAnEnd() {
        Root::ROOT_SummaryPopup* summary = nullptr;
        const Root::StateManager& states = *Managers::MainManager()->StateManager;
        // The map counts only once the change of state is over, while the title counts as soon as
        // it is current.
        const auto isOver = [&] {
            return (states.IsDuring<Root::MapState>() && !states.DuringSetOrPush) ||
                   Managers::UIManager()->IsCurrentMainMenu();
        };
        for (int frame = 0; frame < 6000 && !isOver(); ++frame, Step()) {
            // Something is done in one frame out of a hundred, which leaves the game time to
            // respond. A round can end the level, decline the question, continue from the summary
            // and then call GoOn, so it doesn't matter at which of these the random hand has
            // stopped.
            if (frame % 100 < 99) continue;
            if (IsPlaying()) M3_Managers::LevelFinishManager()->TriggerEndGame(true, "");
            if (Question().IsOpen) Question().declineButton->Click();
            if (Managers::UIManager()->TryGetUIElement(summary) && summary->IsOpen)
                Managers::SummaryManager()->OnContinueButtonClicked();
            GoOn();
        }
        ASSERT_TRUE(isOver()) << engine::PlayerView::Summary();
    }

    engine::Random chance;
    // Declared after chance, from which it is built.
    Root::RestlessPlayer player{chance, ThingsToTouch, [this] { Step(); }};
};

TEST_P(AnyHandsTest, ComeToAnEndWithoutAMistake) {
    PlayLevel(AnyLevel(), static_cast<Root::Difficulty>(chance.Below(3)));
    Managers::LevelLauncher()->SkipOutro = true;
    PlayOn();
    if (!HasFatalFailure()) ComeToAnEnd();
    // Lines that mention MINIGAME are let through and any other fails the test; no lines at all
    // pass too.
    EXPECT_THAT(mistakes.lines, testing::Each(testing::HasSubstr("MINIGAME")));
}
// The end of the range is left out, so 3 games are numbered 1, 2 and 3, one of each kind.
INSTANTIATE_TEST_SUITE_P(All, AnyHandsTest, testing::Range(1, 1 + Games()));

}  // namespace
}  // namespace Match3

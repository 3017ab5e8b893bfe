/*
 * Plays levels with boosters, both those used on the board and those chosen in the briefing and
 * taken along. Tests click a button of the current HUD, strike a cell by pointer or key, wait
 * until the board is at rest, and compare which cells burst and how many uses are left. A use
 * counts when the blow falls, not when the button is chosen. Others resize the window, which
 * brings up another HUD, or leave a level early, to see that uses and choices are neither lost nor
 * spent twice.
 */
#include <set>

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/goals/M3_ObjectiveDestroyPieces.h"
#include "game/match3/goals/M3_ObjectiveTurnLimit.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/boosters/BoosterButtons.h"
#include "game/match3/ui/boosters/M3_BoosterToggle.h"
#include "game/match3/ui/boosters/M3_BoostersPanel.h"
#include "game/match3/ui/boosters/M3_DamageAtSelectedButton.h"
#include "game/profile/ROOT_BoostersManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/Button.h"
#include "tests/Hand.h"
#include "tests/game/match3/Match3Game.h"

namespace Match3 {
namespace {

using Root::Managers;
using Root::ROOT_BoostersManager;

/// Aids that a player uses on the board, and takes along into a level.
class BoostersTest : public Match3Game {
protected:
    // Looked up anew on each call, because a resize can change which HUD is the current one.
    static const Object& Hud() { return *M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->object; }
    template <class TButton>
    static TButton& Booster() {
        return *Hud().GetBelow<TButton>();
    }
    static int CountOf(const Ref<Root::BoosterConfig>& booster) {
        return ROOT_BoostersManager::Instance->GetBoosterCount(booster);
    }
    /// By the pointer.
    void Touch(const Cell& cell) {
        hand.Tap(engine::Hand::PixelOf(*M3_Managers::BoardManager()->NodeAt(cell)->object));
        Step(2);
    }
    // The board has to be calm for 31 checks in a row. A single busy one sets the count back to 0,
    // so a short pause between two falls doesn't end the wait.
    void AwaitRest() {
        int calm = 0;
        Await([&calm] {
            const bool isCalm = !M3_Managers::BoardManager()->IsAnythingMoving() &&
                                !M3_Managers::GameplayCore()->BlockPlayerGameplayInput();
            return (calm = isCalm ? calm + 1 : 0) > 30;
        });
    }
    /// All that burst, from here on.
    std::set<std::pair<int, int>>& WatchPieces() {
        burst.clear();
        for (const PieceTypeId& type : M3_Managers::PiecesManager()->UsedPiecesTypes())
            M3_Managers::EventManager()->PieceDamaged.Subscribe(type, &ear, &Ear::Hear);
        return burst;
    }

    struct Ear : engine::Referable {
        explicit Ear(std::set<std::pair<int, int>>& burst) : burst(burst) {}
        void Hear(Piece* piece) { burst.emplace(piece->Index().x, piece->Index().y); }
        // Refers to the set of the fixture, so clearing that one empties this, too. A set, as a
        // cell may be hit more than once.
        std::set<std::pair<int, int>>& burst;
    };
    std::set<std::pair<int, int>> burst;
    Ear ear{burst};
    engine::Hand hand{world};
};

TEST_F(BoostersTest, EachUseStrikesWhatThePlayerTouches) {
    Begin("2_1");
    auto& row = Booster<M3_RowDamageBoosterButton>();
    const int before = CountOf(row.booster);
    ASSERT_GT(before, 1);
    const M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();

    row.activateButton->Click();
    // While a blow is being aimed, pieces don't follow the pointer. The tests read this flag to
    // tell whether a booster is active.
    EXPECT_FALSE(movements.IsFollowingEnabled);
    row.activateButton->Click();
    EXPECT_TRUE(movements.IsFollowingEnabled) << "called off";
    row.activateButton->Click();
    // Stands in for the board closing to the player while a booster is active, which must end the
    // aiming as well.
    movements.OnPlayerInputToggled.Raise(false);
    EXPECT_TRUE(movements.IsFollowingEnabled) << "the board has closed";
    // At a height of 1024 these widths give two window shapes. The button is fetched inside the
    // loop because each shape has its own HUD.
    for (const int width : {1280, 1820}) {
        Booster<M3_RowDamageBoosterButton>().activateButton->Click();
        EXPECT_FALSE(movements.IsFollowingEnabled);
        engine::Screen::Resize(width, 1024);
        Step(10);
        EXPECT_TRUE(movements.IsFollowingEnabled) << "the other HUD doesn't know of it";
    }
    // Choosing and calling off has cost nothing so far.
    EXPECT_EQ(CountOf(row.booster), before);

    Booster<M3_ColumnDamageBoosterButton>().activateButton->Click();
    // Choosing the row while the column is active replaces it. The whole of row 2 bursting and one
    // row booster less show which of them struck.
    row.activateButton->Click();  // instead
    WatchPieces();
    Touch({3, 2});
    EXPECT_EQ(CountOf(row.booster), before - 1);
    EXPECT_TRUE(movements.IsFollowingEnabled);
    for (int x = 0; x < M3_Managers::BoardManager()->BoardWidth(); ++x) EXPECT_TRUE(burst.contains({x, 2})) << x;
    // Chosen before the board is at rest, so pieces that land later have to be highlighted as
    // well.
    row.activateButton->Click();  // while pieces still fall
    AwaitRest();
    for (const Piece* const piece : M3_Managers::BoardManager()->GetPiecesOfType())
        EXPECT_TRUE(piece->movableTileHighlight->IsActive()) << piece->object->Name();
    // Calls the blow off again, so that the next checks start without an active booster.
    row.activateButton->Click();

    // The button follows the count without being clicked: off at 0, on again at 1.
    ROOT_BoostersManager::Instance->SetBoosterCount(row.booster, 0);
    EXPECT_FALSE(row.activateButton->IsInteractable());
    ROOT_BoostersManager::Instance->AddToBoosterCount(row.booster, 1);
    EXPECT_TRUE(row.activateButton->IsInteractable());

    auto& shuffle = Booster<M3_ResetBoardBoosterButton>();
    const int shuffles = CountOf(shuffle.booster);
    shuffle.button->Click();
    shuffle.button->Click();
    EXPECT_EQ(CountOf(shuffle.booster), shuffles - 1) << "the board is busy with the first one";
    AwaitRest();
}

TEST_F(BoostersTest, WhoStrikesByKeysIsStillThereAfterwards) {
    Begin("2_1");
    // The cell of the piece selected by keys, or {-1, -1} if nothing is selected, or something
    // that is no piece or is switched off. A selection left on a burst piece therefore shows up as
    // a wrong cell.
    const auto place = [] {
        const Root::SelectableObject* const selected = Managers::InputManager()->SelectedBy(0);
        const Piece* const piece = selected ? selected->object->Get<Piece>() : nullptr;
        return piece && piece->object->IsActive() ? piece->Index() : Cell{-1, -1};
    };
    for (const engine::Key key : {engine::Key::Right, engine::Key::Down, engine::Key::Down}) Press(key);
    const Cell before = place();
    // There has to be a row above, since the keys further down go up and come back.
    ASSERT_GT(before.y, 0);
    Booster<M3_RowDamageBoosterButton>().activateButton->Click();
    Press(engine::Key::Return);
    AwaitRest();
    EXPECT_EQ(place(), before);

    PieceTypeId bomb;
    ASSERT_TRUE(M3_Managers::PiecesManager()->IsPieceSheetIdValid("power_bomb", bomb));
    // Puts the bomb into the selected cell in place of the piece there.
    M3_Managers::BoardManager()->Spawning().ForceChangeValueAtPoint(before, bomb);
    AwaitRest();
    // Up and down ends on the same cell, which now holds the bomb, and the two presses of Return
    // set it off.
    for (const engine::Key key : {engine::Key::Up, engine::Key::Down, engine::Key::Return, engine::Key::Return})
        Press(key);
    AwaitRest();
    EXPECT_EQ(place(), before) << "what bursts is gone";
}

TEST_F(BoostersTest, TheLastMoveWinsAlsoWhenItOnlyHitsWhatNeverMoves) {
    Begin("2_8");
    // A single turn remains, so the one blow below has to win the level or lose it.
    Goal<M3_ObjectiveTurnLimit>().goal = 1;
    Goal<M3_ObjectiveDestroyPieces>().goal = 4;
    Managers::ScoreManager()->AddScore(9000, nullptr);
    Booster<M3_RowDamageBoosterButton>().activateButton->Click();
    Touch({3, 6});  // a row of roots
    // The row holds pieces that don't fall, so the level must notice its end without any piece
    // having moved.
    Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
}

TEST_F(BoostersTest, AButtonCanBeChargedByPieces) {
    Begin("2_1");
    Object& thing = Object::Create("Harpoon");
    // Switched off until button and target are set, so that it starts with both in place.
    thing.SetActive(false);
    auto& harpoon = thing.Add<M3_DamageAtSelectedButton>();
    harpoon.activateButton = thing.Add<Root::Button>();
    Piece& piece = *M3_Managers::BoardManager()->GetPiecesOfType().front();
    harpoon.targetPiece = piece.PieceConfigData;
    thing.SetActive(true);
    Step();
    // Not charged yet: the click must not start the aiming.
    harpoon.activateButton->Click();
    EXPECT_TRUE(M3_Managers::PieceMovementManager()->IsFollowingEnabled) << "without a use";
    // Charges the button with one use. Only the event is raised, so the piece itself stays on the
    // board.
    M3_Managers::EventManager()->OnPieceDestroyed(&piece);
    harpoon.activateButton->Click();
    WatchPieces();
    Touch({2, 2});
    EXPECT_TRUE(burst.empty()) << "its effect plays first";
    EXPECT_FALSE(harpoon.activateButton->IsInteractable());
    // The blow is already under way and must still land, though the object that started it is
    // switched off.
    thing.SetActive(false);  // as with the HUD, when the window gets another shape
    AwaitRest();
    EXPECT_TRUE(burst.contains({2, 2}));
}

TEST_F(BoostersTest, WhatALevelGivesStaysInWindowsOfAnyShape) {
    Begin("2_1");
    Piece& piece = *M3_Managers::BoardManager()->GetPiecesOfType().front();
    const M3_IngameMenu& menu = *M3_Managers::UIManager()->InGameMenu();
    // Both HUDs get the same two buttons, as each window shape shows its own copy and the uses
    // have to agree between them.
    for (const M3_HUD* const hud : {menu.HudVertical(), menu.HudHorizontal()}) {
        Object& harpoon = Object::Create("Harpoon", hud->object);
        harpoon.SetActive(false);
        auto& blow = harpoon.Add<M3_DamageAtSelectedButton>();
        blow.activateButton = harpoon.Add<Root::Button>();
        blow.counter = harpoon.Add<engine::Text>();
        blow.targetPiece = piece.PieceConfigData;
        harpoon.SetActive(true);
        Object& net = Object::Create("Net", hud->object);
        net.Add<M3_ResetBoardButton>().counter = net.Add<engine::Text>();
    }
    Step();
    // One piece of the target kind gives one use, which is the "1" expected in either shape.
    M3_Managers::EventManager()->OnPieceDestroyed(&piece);
    Booster<M3_ResetBoardButton>().AddUse();
    // Compared as shown, so the test needn't know how many uses the level started with.
    const std::string nets = Booster<M3_ResetBoardButton>().counter->Get();
    for (const int width : {1280, 1820}) {
        engine::Screen::Resize(width, 1024);
        Step(10);
        EXPECT_EQ(Booster<M3_DamageAtSelectedButton>().counter->Get(), "1") << width;
        EXPECT_EQ(Booster<M3_ResetBoardButton>().counter->Get(), nets) << width;
    }
}

TEST_F(BoostersTest, WhatIsTakenAlongLiesOpenOnTheBoardOnce) {
    engine::Random::Shared().Seed(3);  // a quarter of the pieces lies in crates, and one of those would be drawn
    // Opens the briefing. The callback handed to it starts the level, so merely opening and
    // closing it plays nothing.
    const auto open = [] {
        Managers::BriefingManager()->OpenBriefingForLevel("2_3", Root::Difficulty::Medium, [] {
            Managers::MainManager()->Play("2_3", Root::Difficulty::Medium, true);
        });
    };
    Root::ROOT_BriefingPopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    open();
    Step(60);
    const M3_BoostersPanel& panel = *popup->object->GetBelow<M3_BoostersPanel>();
    // Chosen and then left by going back: the choice must be gone when the briefing opens again.
    panel.boosters.front()->object->Get<engine::Toggle>()->Set(true);
    popup->Return();
    Step(60);
    open();
    Step(60);
    EXPECT_FALSE(panel.boosters.front()->IsActive()) << "that level wasn't played";
    std::vector<PieceTypeId> taken;
    std::vector<int> left;
    panel.boosters.front()->flyingObjectTemplate = {};  // it comes unseen
    for (const auto& toggle : panel.boosters) {
        toggle->object->Get<engine::Toggle>()->Set(true);
        taken.push_back(toggle->pieceToAdd->TypeId);
        // One use less than now is expected of each booster once the level has been played.
        left.push_back(CountOf(toggle->booster) - 1);
    }
    popup->playButton->Click();
    AwaitPlay();
    AwaitTurn();
    // Compares the power-ups on the board with those chosen, in any order. One too many fails as
    // well as one missing, and none may lie under something that blocks its movement.
    const auto expectAllThere = [&taken] {
        std::vector<PieceTypeId> found;
        for (const Piece* const powerUp : M3_Managers::BoardManager()->GetPiecesOfType<M3_PowerUpPiece>()) {
            found.push_back(powerUp->TypeId);
            M3_Node* node = nullptr;
            EXPECT_TRUE(powerUp->TryGetNode(node) && !node->ForegroundBlocksMovement()) << "in a crate";
        }
        EXPECT_THAT(found, testing::UnorderedElementsAreArray(taken));
    };
    expectAllThere();
    // A shuffle may move the power-ups but must neither lose nor double them.
    Booster<M3_ResetBoardBoosterButton>().button->Click();
    AwaitRest();
    expectAllThere();
    for (std::size_t i = 0; i < left.size(); ++i) {
        EXPECT_EQ(CountOf(panel.boosters[i]->booster), left[i]);
        EXPECT_FALSE(panel.boosters[i]->IsActive()) << "the next level has to be asked for it again";
    }
}

TEST_F(BoostersTest, WhatWasTakenAlongStaysWithALevelThatIsLeftWhileItBegins) {
    // The popup is found before it is opened, and its panel is read only after the briefing has
    // had time to appear.
    Root::ROOT_BriefingPopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    Managers::BriefingManager()->OpenBriefingForLevel("2_3", Root::Difficulty::Medium, [] {
        Managers::MainManager()->Play("2_3", Root::Difficulty::Medium, true);
    });
    Step(60);
    const auto& boosters = popup->object->GetBelow<M3_BoostersPanel>()->boosters;
    for (const auto& toggle : boosters) toggle->object->Get<engine::Toggle>()->Set(true);
    // Read after choosing and before playing, so a use taken at the start of the level would show.
    const int before = CountOf(boosters.front()->booster);
    popup->playButton->Click();
    AwaitPlay();
    Step(20);
    // Makes sure that the level is left early enough. If play were already open, the boosters
    // could have arrived and the rest would prove nothing.
    ASSERT_TRUE(M3_Managers::GameplayCore()->BlockPlayerGameplayInput()) << "the pieces still come";
    M3_LevelFinishManager::LeaveToMap();
    ReachMap();
    // Another level, which must not receive what was chosen for the one that was left.
    Begin("2_1");
    EXPECT_THAT(M3_Managers::BoardManager()->GetPiecesOfType<M3_PowerUpPiece>(), testing::IsEmpty());
    EXPECT_EQ(CountOf(boosters.front()->booster), before) << "it never came";
}

}  // namespace
}  // namespace Match3

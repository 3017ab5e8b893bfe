/*
 * Plays real match-3 levels from start to finish and checks what the player gets to see and keep:
 * popups, goal widgets, stars, rewards, hints and key selection. A test usually begins a level,
 * writes the goal, turn limit or score it needs straight into the live objects, and then lets
 * frames run, by Step for a fixed number or by Await until a condition holds. The managers are
 * reached through static accessors, so what one level leaves in them is still there for the next.
 * For this reason tests that play several levels in a row go back to the map in between.
 */
#include <array>

#include "engine/app/App.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/core/M3_ConfigManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_LevelData.h"
#include "game/match3/goals/M3_ObjectiveDestroyPieces.h"
#include "game/match3/goals/M3_ObjectiveTurnLimit.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/level/M3_DebugManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_TurnLimitChangerPiece.h"
#include "game/match3/ui/M3_GoalUI.h"
#include "game/match3/ui/M3_TurnLimitObjectiveUI.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/Match3Player.h"

namespace Match3 {
namespace {

using Root::Managers;
using testing::ElementsAre;

class Match3LevelTest : public Match3Game {
protected:
    // The type of the pointer decides which popup is looked up. The result of the lookup is
    // ignored, so ask only for popups that exist in the running scene.
    template <class Popup>
    static Popup& Shown() {
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *Ref(popup);
    }
    // Reads the current balance on each call. Tests compare it with an earlier reading, so they
    // don't depend on what the profile starts with.
    static std::uint32_t Diamonds() {
        return Managers::ResourcesManager()->GetResourceValueByName(
            Root::CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    }
    // Points come before goals: reaching the goals without enough points for a star can open the
    // question instead of winning, as a later test shows. It returns once the map is reached, so
    // another level can begin right after it.
    void Win(std::uint32_t points) {
        Managers::ScoreManager()->AddScore(points, nullptr);
        for (int i = 0; i < 40; ++i) Goal<M3_ObjectiveDestroyPieces>().Score();
        Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
        auto& summary = Shown<Root::ROOT_SummaryPopup>();
        // The completed level isn't enough to go on: the summary opens some frames later, and its
        // continue button is pressed only then.
        Await([&summary] { return summary.IsOpen; });
        Managers::SummaryManager()->OnContinueButtonClicked();
        ReachMap();
    }
};

TEST_F(Match3LevelTest, TheLastMoveLosesUnlessItWinsAndALostLevelCanBeTriedAgain) {
    Begin("2_1");
    Match3Player player(world, 1);
    // With a limit of one, the single move below is also the last one.
    Goal<M3_ObjectiveTurnLimit>().goal = 1;
    ASSERT_TRUE(player.Act());
    Await([] { return M3_Managers::LevelFinishManager()->IsGameEndInProgress(); });
    EXPECT_FALSE(M3_Managers::PieceMovementManager()->IsBoardMoving) << "the move is played out first";
    Answer(true);
    EXPECT_EQ(Question().reasonText->Get(), "");

    // Accepting the offer gives another try, so the limit has to be lowered again for the next
    // move to be the last.
    Goal<M3_ObjectiveTurnLimit>().goal = 1;
    M3_Objective& fish = Goal<M3_ObjectiveDestroyPieces>();
    // A goal of 200 with 170 gathered leaves 30, more than the move is expected to bring, but near
    // enough for the question to name the rest. The move may gather some fish itself, so the
    // expected text uses the live count: with 176 gathered it says 24.
    fish.goal = 200;
    while (fish.Count() < 170) fish.Score();
    ASSERT_TRUE(player.Act());
    Await([] { return Question().IsOpen; });
    EXPECT_EQ(Question().reasonText->Get(),
              "Sort out the fish. Only " + std::to_string(fish.goal - fish.Count()) + " more!");
    EXPECT_TRUE(Question().optionalYesImage && Question().optionalYesImage->sprite) << "some can't read yet";
    Answer(false);
    EXPECT_FALSE(Managers::PlayerProfile()->IsLevelCompleted("2_1"));

    // The third round wins with its last move. It needs points for a star as well as the goal,
    // which is why the score is raised first.
    Begin("2_1");
    Goal<M3_ObjectiveTurnLimit>().goal = 1;
    Goal<M3_ObjectiveDestroyPieces>().goal = 1;
    Managers::ScoreManager()->AddScore(5000, nullptr);
    // Each piece now on the board has its kind added to the targets, so whatever the move destroys
    // counts towards the goal of one. The random choice of the player can't spoil the win.
    for (Piece* const fish : M3_Managers::BoardManager()->GetPiecesOfType())
        Goal<M3_ObjectiveDestroyPieces>().targetPieces.push_back(fish->PieceConfigData);
    // The target list was changed after the objective had been set up, so it is torn down and
    // initialised again to work with the new list.
    Goal<M3_ObjectiveDestroyPieces>().Clear();
    Goal<M3_ObjectiveDestroyPieces>().Init();
    ASSERT_TRUE(player.Act());
    Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
}

TEST_F(Match3LevelTest, NewStarsArePaidOnceAndSideGoalsStayReached) {
    Begin("2_1");
    const std::uint32_t before = Diamonds();
    std::vector<bool> crowns;  // of the summary
    // Nothing empties the list between the two wins, so the last check sees the entries in the
    // order they were reported.
    M3_Managers::EventManager()->LevelRewardsHandling.Connect(nullptr, [&crowns](Root::LevelRewardData* rewards) {
        for (const auto& [group, list] : rewards->BonusRewards)
            for (const Root::LevelRewardEntity& crown : list) crowns.push_back(crown.IsEarned);
    });
    // The second of the two gathering goals is the side goal. It is completed by hand in this
    // round and left alone in the next one.
    Content().GetAllBelow<M3_ObjectiveDestroyPieces>()[1]->Complete(true);
    M3_Managers::PieceMovementManager()->TogglePlayerInput(false, InputBlock::Pause);
    Goal<M3_ObjectiveTurnLimit>().goal = 1;
    Win(8000);
    // 8000 points reach two of the three stars, and -1 marks the one that is missing. Two new
    // stars pay two diamonds. The second win has the same points and so no new star, which leaves
    // the balance at before + 2.
    EXPECT_THAT(Managers::PlayerProfile()->GetLevelData("2_1")->stars, ElementsAre(1, 1, -1));
    EXPECT_EQ(Diamonds(), before + 2);
    // The pointer is kept over the second round, so the later check reads the same stored data
    // again. The side goal isn't completed there, and the 1 must not fall back to -1.
    const auto* const own =
        dynamic_cast<const M3_LevelData*>(Managers::PlayerProfile()->GetAllLevelData("2_1")->MechanicData());
    EXPECT_THAT(own->sideObjectives, ElementsAre(1, -1, -1));

    Begin("2_1");
    Goal<M3_ObjectiveTurnLimit>().goal = 1;
    Win(8000);
    EXPECT_EQ(Diamonds(), before + 2);
    EXPECT_THAT(own->sideObjectives, ElementsAre(1, -1, -1));
    EXPECT_THAT(crowns, ElementsAre(true, false));
}

TEST_F(Match3LevelTest, WhoQuitsWhileTheEndIsPlayedOutHasWon) {
    Begin("2_10");
    Managers::ScoreManager()->AddScore(1000, nullptr);
    // Quitting is raised as an event and the process goes on, so the same level can be left twice:
    // once before the opponent falls and once after.
    engine::App::Quitting().Raise();
    EXPECT_FALSE(Managers::PlayerProfile()->IsLevelCompleted("2_10")) << "the opponent still stands";
    M3_Managers::CharactersManager()->RightCharacter()->TakeDamage(1000, {}, false, 0);
    // Thirty frames let the defeat take effect while the win is still being played out. The
    // assertion below guards this: if the level were already completed, the second quitting would
    // prove nothing.
    Step(30);
    ASSERT_FALSE(M3_Managers::LevelManager()->IsLevelCompleted());
    engine::App::Quitting().Raise();
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted("2_10"));
    EXPECT_TRUE(Root::ROOT_StoryAchievementsConfig::Find("poster_5")->FullComplete()) << "of the scene after it";
}

TEST_F(Match3LevelTest, ADuelHasOneCrownToWin) {
    Begin("2_7");
    // The turn limit is among the objectives of a duel too, so the count goes by IsSideGoal and
    // not by the length of the list.
    EXPECT_EQ(std::ranges::count_if(M3_Managers::ObjectivesManager()->Objectives(), &M3_Objective::IsSideGoal), 1)
        << "its moves are limited, too, but give none";
}

TEST_F(Match3LevelTest, WhoReachesTheGoalsWithoutAStarHearsWhatWasMissing) {
    PlayLevel("2_1", Root::Difficulty::Hard);
    AwaitTurn();
    Goal<M3_ObjectiveTurnLimit>().goal = 0;  // moves that are left would be points
    for (int i = 0; i < 40; ++i) Goal<M3_ObjectiveDestroyPieces>().Score();
    Await([] { return Question().IsOpen; });
    const Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
    // The score is cast before the subtraction to keep the result signed. With a threshold of 3000
    // and a score of 2400 the text has to name 600.
    const int missing = score.FirstStarThreshold() - static_cast<int>(score.Score());
    EXPECT_EQ(Question().reasonText->Get(),
              "All done, but " + std::to_string(missing) + " points short of the first star!");
}

TEST_F(Match3LevelTest, WhereNoStarIsToBeHadTheGoalsAreEnough) {
    // The row is replaced by an empty one before the level is loaded, so the level starts with no
    // star to reach. No points are added, and the goals alone must complete it.
    Root::tables::StoryLevels()->Rows["2_1"] = {};
    PlayLevel("2_1");
    AwaitTurn();
    for (int i = 0; i < 40; ++i) Goal<M3_ObjectiveDestroyPieces>().Score();
    Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
}

TEST_F(Match3LevelTest, WhoBeatsTheOpponentHasWonHoweverFewThePoints) {
    // No score is added in either duel, and the difficulty is the hard one, so only the defeat of
    // the opponent can bring the win. The map is loaded by hand, without going through the
    // summary, to make room for the next duel.
    for (const char* const duel : {"2_7", "2_10"}) {
        PlayLevel(duel, Root::Difficulty::Hard);
        AwaitTurn();
        Goal<M3_ObjectiveTurnLimit>().goal = 0;  // moves that are left would be points
        M3_Managers::CharactersManager()->RightCharacter()->TakeDamage(1000, {}, false, 0);
        Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
}

TEST_F(Match3LevelTest, TwoGroupsAtOnceArePraisedOnce) {
    Begin("2_1");
    M3_EventManager& events = *M3_Managers::EventManager();
    // Collects the texts of the labels that exist at the moment of the call. No frames run between
    // the events and the checks, so a label has no time to fade away in between.
    const auto words = [] {
        std::vector<std::string> shown;
        for (const Root::ScoreLabel* const label :
             Managers::UIManager()->ScoreLabelCanvas()->object->GetAllBelow<Root::ScoreLabel>())
            shown.push_back(label->scoreText->Get());
        return shown;
    };
    // Opens a new player action, so that both groups raised below belong to the same one.
    events.PlayerPerformedAction.Raise();
    // The combo event carries the running number of the group, 1 and then 2. Only one label may
    // come out of the two rounds, and a separate praise for either group would break the exact
    // match.
    for (const int group : {1, 2}) {
        events.GroupScoredByMove.Raise(nullptr);
        events.ComboMatched.Raise(group);
    }
    EXPECT_THAT(words(), ElementsAre("Two at once!"));
    // The third group brings a label of its own. The first one may still be on the canvas, hence
    // Contains and not an exact list.
    events.ComboMatched.Raise(3);
    EXPECT_THAT(words(), testing::Contains("Delicious!"));
}

TEST_F(Match3LevelTest, APauseSendsTheHeldPieceHome) {
    Begin("2_1");
    const Ref<Piece> piece = M3_Managers::BoardManager()->GetPiecesOfType().front();
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    // The pointer goes down and is not released, so the piece is still held when the pause opens.
    movements.OnPiecePointerDown(piece);
    ASSERT_EQ(movements.CurrentSelectedPiece(), piece);
    auto& settings = Shown<Root::ROOT_SettingsPopup>();
    settings.Open();
    Step(60);
    EXPECT_TRUE(M3_Managers::GameplayCore()->IsPaused());
    EXPECT_TRUE(M3_Managers::GameplayCore()->BlockPlayerGameplayInput());
    settings.Close();
    Step(60);
    // After the pause the board must accept a turn again, with nothing selected. A piece that
    // stayed held would get in the way of the next move.
    AwaitTurn();
    EXPECT_EQ(movements.CurrentSelectedPiece(), nullptr);
    Match3Player player(world, 1);
    ASSERT_TRUE(player.Act());
    Step(60);
    // For the turn limit, Count is the number of turns left: with a goal of 20 it reads 19 after
    // one move. This also shows that the interrupted grab cost no turn.
    EXPECT_EQ(Goal<M3_ObjectiveTurnLimit>().Count(), Goal<M3_ObjectiveTurnLimit>().goal - 1);
}

TEST_F(Match3LevelTest, APlayerWhoRestsIsShownAMoveIfHeLikesHints) {
    Begin("2_1");
    M3_HintManager& manager = *M3_Managers::HintManager();
    int hints = 0;
    manager.onHint.Connect(&manager, [&hints] { ++hints; });
    // Turns a share of the waiting time into frames, at sixty a second. With a wait of 5 seconds,
    // 0.9 is about 270 frames and the next 0.2 about 60 more, so the first hint has to fall
    // between frames 270 and 330.
    const auto rest = [&](float share) { Step(static_cast<int>(share * manager.restBeforeHint * 60)); };
    rest(0.9F);
    EXPECT_EQ(hints, 0);
    rest(0.2F);
    EXPECT_EQ(hints, 1);
    Managers::InputManager()->TutorialBlockActive = true;  // by a lesson that says what to do
    rest(2);
    EXPECT_EQ(hints, 1);
    Managers::InputManager()->TutorialBlockActive = false;
    // The lesson is over by now, so the setting of the player is the only thing left that holds
    // the hints back.
    Managers::PlayerProfile()->SetShowHints(false);
    rest(2);
    EXPECT_EQ(hints, 1);
}

TEST_F(Match3LevelTest, WhoHasNothingLeftButAPowerUpIsShownIt) {
    Begin("2_2");
    // An assertion in a lambda leaves only the lambda. An unknown name therefore marks the test as
    // failed, but the loops that call it go on.
    const auto put = [](const Cell& cell, const char* name) {
        PieceTypeId type;
        ASSERT_TRUE(M3_Managers::PiecesManager()->IsPieceSheetIdValid(name, type));
        M3_Managers::BoardManager()->Spawning().ForceChangeValueAtPoint(cell, type);
    };
    constexpr std::array stripes{"fish", "shell", "lantern", "leaf", "plum"};  // in which no swap matches
    // The index grows by 1 along x and by 2 along y, modulo 5: (0,0) is fish, (1,0) shell and
    // (0,1) lantern. Equal pieces then lie a knight's move apart, as (0,0) and (1,2) do, since 1 +
    // 4 is 5.
    for (int x = 0; x < 7; ++x)
        for (int y = 0; y < 7; ++y) put({x, y}, stripes.at(static_cast<std::size_t>(x + 2 * y) % stripes.size()));
    put({3, 3}, "power_row");
    Step(60);
    // Makes sure of the setting: the only move left is the power-up in the middle, so the hint
    // that follows can be for nothing else.
    ASSERT_EQ(M3_Managers::GameplayCore()->FindAllPossibleMoves().size(), 1U);
    int hints = 0;
    M3_Managers::HintManager()->onHint.Connect(&Content(), [&hints] { ++hints; });
    M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->hintButton->Click();
    EXPECT_EQ(hints, 1);
}

TEST_F(Match3LevelTest, AllMovesAreLitAtTheFirstTouchInEachLevel) {
    // The second round matters most: if the switch outlived the first level, the same call would
    // turn the hints off there and leave the list empty.
    for (int level = 0; level < 2; ++level) {
        Begin("2_1");
        M3_Managers::HintManager()->TryToggleOnDemandHints();
        EXPECT_FALSE(M3_Managers::BoardManager()->PotentialMoves().empty());
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
}

TEST_F(Match3LevelTest, WhatIsGatheredCountsWhenItArrivesAtItsGoal) {
    Begin("2_1");
    const M3_Objective& fish = Goal<M3_ObjectiveDestroyPieces>();
    const auto* const widget = dynamic_cast<const M3_GoalUI*>(
        M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->ObjectivesUI().front().Get());
    ASSERT_TRUE(widget && widget->Objective() == &fish);
    // Destroying the board raises the goal at once, while the gathered pieces are still flying to
    // the widget. The widget therefore has to show 0 at the first check.
    M3_Managers::BoardManager()->DestroyAllPieces();
    Await([&fish] { return fish.Count() > 0; });
    EXPECT_EQ(widget->ShownCount(), 0);
    // Refills can match by themselves and add to the goal, so the numbers are compared only when
    // the board is at rest and the last pieces have had a second to arrive.
    Await([] { return !M3_Managers::PieceMovementManager()->IsBoardMoving; });
    Step(60);
    EXPECT_EQ(widget->ShownCount(), fish.Count());
}

TEST_F(Match3LevelTest, EachGoalIsShownByAWidgetOfItsKind) {
    Begin("2_1");
    const M3_UIManager& interface = *M3_Managers::UIManager();
    M3_HUD& hud = *interface.InGameMenu()->CurrentHUD();
    auto& moves = Goal<M3_ObjectiveTurnLimit>();
    std::vector<M3_ObjectiveDestroyPieces*> goals = Content().GetAllBelow<M3_ObjectiveDestroyPieces>();
    // Pairs each visible goal widget with whether its crown is shown. Hidden widgets are left out,
    // and so are those of another kind, such as the one for the turn limit, because the cast gives
    // null for them.
    const auto shown = [&hud] {
        std::vector<std::pair<const Root::ROOT_Objective*, bool>> goalsWithCrowns;
        for (const Ref<Root::ROOT_ObjectivesUI>& widget : hud.ObjectivesUI())
            if (const auto* const goal = dynamic_cast<const M3_GoalUI*>(widget.Get());
                goal && goal->object->IsActive())
                goalsWithCrowns.emplace_back(goal->Objective(), goal->crown->IsActive());
        return goalsWithCrowns;
    };
    EXPECT_THAT(shown(), ElementsAre(std::pair(goals[0], false), std::pair(goals[1], true)));
    // The same HUD gets a shorter list. The widget of the side goal must vanish, and the turn
    // limit must go to its own widget and not take a place among the goals.
    hud.InitObjectivesUI({goals[0], &moves});
    EXPECT_THAT(shown(), ElementsAre(std::pair(goals[0], false)));
    ASSERT_TRUE(interface.TurnLimit()->object->IsActive());
    EXPECT_EQ(interface.TurnLimit()->Objective(), &moves);
}

TEST_F(Match3LevelTest, GoalsAndMovesStayAsTheyAreInWindowsOfAnyShape) {
    // The few frames after the change of size give the layout time to settle before anything is
    // read.
    const auto goTo = [this](int width) {
        engine::Screen::Resize(width, 1024);
        Step(5);
    };
    const auto moves = [] { return M3_Managers::UIManager()->TurnLimit()->progressText->object; };
    Begin("2_1");
    // Kept as a copy, because the number leaves this place at the end of the level and has to be
    // back there for the next one.
    const Vector2 home = moves()->transform.Position();
    M3_Objective& side = *Content().GetAllBelow<M3_ObjectiveDestroyPieces>()[1];
    side.Complete(true);
    for (const int width : {1280, 1820}) {
        goTo(width);
        const auto goals = M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->ObjectivesUI();
        const auto shown = std::ranges::find(goals, &side, [](const auto& goal) { return goal->Objective(); });
        EXPECT_TRUE((*shown)->iconSuccess->IsActive()) << width;
    }

    M3_TurnLimitObjectiveUI& number = *M3_Managers::UIManager()->TurnLimit();
    int beats = 0;
    number.onFewTurnsLeft.Connect(&number, [&beats] { ++beats; });
    int& left = Goal<M3_ObjectiveTurnLimit>().goal;
    // The limit is lowered to the threshold at which the widget warns, and the usual value is kept
    // to be put back below. SetProgress is called by hand because writing the field doesn't tell
    // the widget.
    const int usual = std::exchange(left, number.leftTurnsThreshold);
    number.SetProgress();
    for (const int width : {1280, 1820}) goTo(width);
    EXPECT_EQ(beats, 2) << "the number beats again";
    left = usual;

    // The window changes shape twice here: once when the number is away from its place and has
    // counted down to 0, and once when the level is over. Neither may leave it standing where the
    // count took place.
    M3_Managers::LevelFinishManager()->TriggerEndGame(true, "");
    Await([&] { return Vector2(moves()->transform.Position()) != home; });
    Await([&] { return moves()->Need<engine::Text>().Get() == "0"; });
    goTo(1280);
    Await([] { return !M3_Managers::LevelManager()->IsDuringGameplay(); });
    goTo(1820);
    EXPECT_EQ(Vector2(moves()->transform.Position()), home) << "those of the next level stand there";
}

TEST_F(Match3LevelTest, ButtonsBesideTheBoardWorkInWindowsOfAnyShape) {
    Begin("2_1");
    Root::InputView& screen = *Ref(Managers::UIManager()->GameplayMenu());
    auto& pause = Shown<Root::ROOT_SettingsPopup>();
    int hints = 0;
    M3_Managers::HintManager()->onHint.Connect(&screen, [&hints] { ++hints; });
    for (const int width : {1280, 1820}) {
        // The window changes shape while the pause is open. The buttons beside the board must
        // still belong to the gameplay screen afterwards and not to the popup that was on top.
        pause.Open();
        engine::Screen::Resize(width, 1024);
        Step(5);
        pause.Close();
        Step(60);
        engine::Button& button = *M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->hintButton;
        auto& selectable = button.object->Need<Root::SelectableObject>();
        EXPECT_TRUE(screen.HasSelectableObject(selectable)) << "for players without a pointer";
        EXPECT_FALSE(pause.HasSelectableObject(selectable));
        // Set back right before the click, so a hint that came up during the waiting isn't counted
        // as the answer to the button.
        hints = 0;
        button.Click();
        EXPECT_EQ(hints, 1) << width;
    }
}

TEST_F(Match3LevelTest, KeysReachTheButtonsOfTheLastSceneAlsoWithoutAFirstOne) {
    Begin("2_1");
    Root::ROOT_IngameMenu& menu = *Managers::UIManager()->GameplayMenu();
    // No timeline is given, which is the case without a first scene. The buttons are then shown by
    // hand, and the first key press must find the continue button.
    menu.StartLevelCutscene(nullptr, true, true);
    menu.ShowTimelineButtons();
    Step(5);
    Press(engine::Key::Right);
    EXPECT_EQ(Managers::InputManager()->SelectedBy(0), menu.continueButton->object->Get<Root::SelectableObject>());
}

TEST_F(Match3LevelTest, NoFrameFallsOutWithItsPiece) {
    Begin("2_1");
    Press(engine::Key::Right);
    const Ref<Root::SelectableObject> piece = Managers::InputManager()->SelectedBy(0);
    ASSERT_TRUE(piece && piece->object->Get<Piece>());
    // World height is used, so the fall is noticed whichever parent the piece hangs from.
    const auto height = [&] { return piece->object->transform.WorldPosition().y; };
    const float start = height();
    M3_Managers::LevelFinishManager()->TriggerEndGame(true, "");
    // The end of the level makes the pieces drop. Once this one is more than a unit below its
    // start, nothing may be selected any more, or the frame would go down with it.
    Await([&] { return height() < start - 1; });
    EXPECT_FALSE(Managers::InputManager()->SelectedBy(0));
}

TEST_F(Match3LevelTest, KeysStayInAPauseWhicheverPiecesAreOnTheirWay) {
    Begin("2_1");
    auto& pause = Shown<Root::ROOT_SettingsPopup>();
    const auto isPiece = [](const Ref<Root::SelectableObject>& one) { return one && one->object->Get<Piece>(); };
    // Fifteen rounds, from 0 to 56 frames, open the pause at different stages of the destruction
    // and the refill. A piece that appears while the pause is open must not join its selectable
    // objects.
    for (int frames = 0; frames < 60; frames += 4) {
        const std::vector<Piece*> pieces = M3_Managers::BoardManager()->GetPiecesOfType();
        for (std::size_t i = 0; i < 5; ++i) pieces[i]->StartDestruction();
        Step(frames);
        pause.Open();
        Step(60);
        EXPECT_TRUE(std::ranges::none_of(pause.SelectableObjects(), isPiece)) << frames;
        pause.Close();
        // Two seconds let the board fill up again, so the next round starts with enough pieces to
        // destroy.
        Step(120);
    }
}

TEST_F(Match3LevelTest, WhoLeavesWhileMovesAreCountedFindsTheirNumberInItsPlaceNextTime) {
    Begin("2_1");
    const auto place = [] {
        return Vector2(M3_Managers::UIManager()->TurnLimit()->progressText->object->transform.Position());
    };
    const Vector2 home = place();
    // Ten frames leave the level early in the count and ninety much later. In both cases the
    // number has to stand in its first place when the level is begun again.
    for (const int frames : {10, 90}) {
        M3_Managers::LevelFinishManager()->TriggerEndGame(true, "");
        Await([&] { return place() != home; });
        Step(frames);
        Managers::MainManager()->LoadMap();
        ReachMap();
        Begin("2_1");
        EXPECT_EQ(place(), home) << frames;
    }
}

TEST_F(Match3LevelTest, MovesAreAddedAlsoWhenNothingCanFlyToThem) {
    Begin("2_1");
    const M3_Objective& moves = Goal<M3_ObjectiveTurnLimit>();
    const int before = moves.Count();
    auto& bottle = Object::Create("bottle").Add<M3_TurnLimitChangerPiece>();
    bottle.turnsToAddWhenDestroyed = 3;
    // The prefab is a bare object without any component that could fly, so the three moves have to
    // arrive without a flight.
    bottle.projectilePrefab = Template<Object>(&Object::Create("no wings"));
    // The bottle was created outside the board, and it has to pass for a piece lying on it for its
    // destruction to count.
    bottle.IsNotOnBoard = false;
    bottle.StartDestruction();
    Step(5);
    EXPECT_EQ(moves.Count(), before + 3);
}

TEST_F(Match3LevelTest, MovesThatStillFlyToTheirNumberSaveTheLastOne) {
    Begin("2_1");
    M3_Objective& moves = Goal<M3_ObjectiveTurnLimit>();
    moves.goal = 1;
    auto& bottle = Object::Create("bottle").Add<M3_TurnLimitChangerPiece>();
    bottle.turnsToAddWhenDestroyed = 3;
    bottle.projectilePrefab = Managers::UIManager()->FlyingCanvas()->prefab;
    bottle.IsNotOnBoard = false;
    bottle.StartDestruction();
    // The last turn is spent after the bottle broke but before its moves arrive. The sum is 1 - 1
    // + 3 = 3, and the limit must not count as used up at the moment it stands at 0.
    M3_Managers::EventManager()->PlayerPerformedAction.Raise();
    Step(200);
    EXPECT_EQ(moves.Count(), 3);
    EXPECT_FALSE(moves.IsComplete());
}

TEST_F(Match3LevelTest, ALevelsOwnConfigurationEndsWithIt) {
    Begin("2_7");
    const M3_LevelManager& level = *M3_Managers::LevelManager();
    const M3_ConfigManager& configs = *M3_Managers::ConfigManager();
    const Ref<M3_MainConfig> usual = configs.MainConfig();
    EXPECT_TRUE(level.IsDuel());
    // The configuration hangs below the content of the level, so it goes away with it. While it
    // exists it takes precedence, and the piece catalogue it doesn't set is that of the usual one.
    auto& own = Content().Add<M3_MainConfig>();
    own.useCharacters = false;
    EXPECT_EQ(configs.MainConfig(), &own);
    EXPECT_EQ(own.boardPiecesConfig, usual->boardPiecesConfig);
    EXPECT_FALSE(level.IsDuel());
    Managers::MainManager()->LoadMap();
    ReachMap();
    EXPECT_EQ(configs.MainConfig(), usual);
    Begin("2_1");
    EXPECT_FALSE(level.IsDuel()) << "nobody is named";
}

TEST_F(Match3LevelTest, ALevelThatADeveloperCompletesPaysOnce) {
    Begin("2_1");
    Managers::MainManager()->LoadMap();
    ReachMap();
    std::vector<std::uint32_t> scores;
    M3_EventManager& events = *M3_Managers::EventManager();
    // The score is read inside the handler, at the moment the rewards are handed out. The first
    // call has to bring points and the second none, since by then nothing is new.
    events.LevelRewardsHandling.Connect(
        &events, [&](Root::LevelRewardData*) { scores.push_back(Managers::ScoreManager()->Score()); });
    for (int time = 0; time < 2; ++time) M3_Managers::DebugManager()->GatherRewardsOnLevelDebugUnlock("2_1");
    EXPECT_THAT(scores, ElementsAre(testing::Gt(0U), 0U));
    EXPECT_TRUE(Managers::PlayerProfile()->GetLevelData("2_1")->HasStar(2));
}

TEST_F(Match3LevelTest, ALevelThatToolsCompleteReachesNoGoalOfAnother) {
    Begin("2_1");
    // The side goals of the running level are completed first. When the tools then complete
    // levels, the objectives of 2_1 are still alive, and their state must not be written into the
    // data of 2_2.
    for (M3_Objective* const goal : M3_Managers::ObjectivesManager()->Objectives())
        if (goal->IsSideGoal()) goal->Complete(true);
    Managers::DebugManager()->TryCompleteLevels("2_2", true, Root::LevelTypeFlags::All);
    for (const auto& [id, reached] : {std::pair{"2_1", 1}, {"2_2", -1}}) {
        const Root::MechanicLevelData* const own = Managers::PlayerProfile()->GetAllLevelData(id)->MechanicData();
        EXPECT_EQ(dynamic_cast<const M3_LevelData*>(own)->sideObjectives.front(), reached) << id;
    }
}

TEST_F(Match3LevelTest, WhoBeginsAnewHasHeardTheStory) {
    Begin("2_1");
    auto& settings = Shown<Root::ROOT_SettingsPopup>();
    auto& question = Shown<Root::ROOT_ConfirmationPopup>();
    // The restart is tried as a player would start it and as a developer would, with a level named
    // in the debug data.
    for (const std::string startedByDeveloper : {"", "2_1"}) {
        SCOPED_TRACE(startedByDeveloper);
        Root::ROOT_MainManager::DebugData.Level = startedByDeveloper;
        Managers::LevelLauncher()->SkipIntro = false;  // as after the whole of it
        settings.Open();
        Step(60);
        settings.restartButton->Click();
        Await([&question] { return question.IsOpen; });
        Step(60);
        question.confirmButton->Click();
        Await([] { return !M3_Managers::LevelManager()->IsDuringGameplay(); });
        bool isToldAgain = false;
        // The condition is asked again and again while the level loads, and the flag keeps any
        // sighting. A scene that had ended before the level started would otherwise go unnoticed.
        Await([&isToldAgain] {
            isToldAgain |= Managers::LevelLauncher()->CurrentTimeline() != nullptr;
            return M3_Managers::LevelManager()->IsDuringGameplay();
        });
        EXPECT_FALSE(isToldAgain);
    }
    // The debug data is static and outlives this test, so the name is removed for those that
    // follow.
    Root::ROOT_MainManager::DebugData.Level.clear();
}

}  // namespace
}  // namespace Match3

/*
 * Leaves levels in whatever state senseless play brings about and then checks that they can still
 * be finished. A game draws its level, difficulty and lessons, goes through up to three bouts of
 * random touching with restarts or visits to the map between some of them, and is then handed to a
 * capable player. It must end in a win, in the question that the game asks, or on a board that
 * still answers to a drag. One random source drives these choices, so an added draw changes the
 * games after it.
 */
#include <cstdlib>

#include <gmock/gmock.h>

#include "engine/ui/Widget.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_GameplayCore.h"
#include "game/merge/board/MRG_SoftFailManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "game/profile/LevelData.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/game/RestlessPlayer.h"
#include "tests/game/merge/MergePlayer.h"
#include "tests/game/tutorial/LessonGame.h"

namespace Merge {
namespace {

using Root::Difficulty;
using Root::Managers;

/// Levels of the boatyard as they are, lessons too, for somebody who plays without any sense, begins again, leaves,
/// and comes back: whoever then plays well wins them. LQ_GAMES says how many.
class RandomLevelsTest : public Root::LessonGame {
protected:
    static MRG_LevelManager& Level() { return *MRG_Managers::LevelManager(); }

    // Handed to RestlessPlayer as a function and not as a finished list, because pieces come and
    // go during play.
    static Root::RestlessPlayer::Things ThingsToTouch() {
        Root::RestlessPlayer::Things things;
        const MRG_BoardManager& board = *MRG_Managers::BoardManager();
        for (const Ref<Object>& layer : {board.boardParent, board.flyingObjectsParent, board.outsideBoardParent})
            for (const MRG_ClickableNode* const one : layer->GetAllBelow<MRG_ClickableNode>())
                things.push_back(one->object);
        // The HUD's widgets join in only when more than three clickable things were found; with
        // three or fewer, the board's own are all there is to touch.
        if (const MRG_HUD* const hud = MRG_Managers::UIManager()->HUD(); hud && things.size() > 3)
            for (const engine::Widget* const one : hud->object->GetAllBelow<engine::Widget>())
                things.push_back(one->object);
        return things;
    }
    void PlayAnyhow(int acts) {
        Root::RestlessPlayer player(chance, ThingsToTouch, [this] { Step(); });
        // A touch may itself end the gameplay, so this is asked before each act.
        for (; acts > 0 && Level().IsDuringGameplay(); --acts) {
            player.Act();
            Step(chance.Below(12));
        }
        player.ComeToRest();
    }
    void Learn() {
        // The limit keeps a lesson that stays on screen from holding up the test for ever.
        for (int lessons = 0; lessons < 8 && IsLessonShown() && !HasFailure(); ++lessons) {
            DoWhatIsLit();
            Step(90);
        }
    }
    /// Until it is won, or nothing leads on and the game says so.
    void PlayWell(std::uint64_t seed) {
        MergePlayer player(world, seed);
        // Lessons are followed before each action, since one may appear in the middle of a game.
        // The return does not say why play stopped; the caller finds out from the level and the
        // popup.
        while (Level().IsDuringGameplay() && !Level().IsLevelCompleted()) {
            Learn();
            if (engine::Find<Root::ROOT_ConfirmationPopup>()) return;
            if (player.Actions() > 600 || !player.Act()) return;
        }
    }

    /// It may take longer than anybody's patience, but the board is heard.
    void ExpectToGoOn() {
        const MRG_BoardManager& board = *MRG_Managers::BoardManager();
        EXPECT_FALSE(MRG_SoftFailManager::CheckSoftFail()) << "nothing leads on, and nobody says so";
        // Items that can be moved but not interacted with are wanted here, so that the drag below
        // is tried on a thing that only changes its place.
        const auto things = board.GetNodes([](const MRG_NodeData& one) {
            return one.clickableNode && one.IsMovable() && !one.IsItemInteractable();
        });
        Mechanics::Cell free;
        if (things.empty() || !board.FindNearestEmptyNodeByIndex({0, 0}, free)) return;
        // Copied before the drag, because the node's Index may change with it. The old cell must
        // then hold another node.
        const Mechanics::Cell before = things.front()->Index;
        MergePlayer(world, 1).Drag(*things.front(), free);
        EXPECT_NE(board.NodeAt(before), things.front());
        Managers::MainManager()->LoadMap();
    }

    // The fixed seed makes a run go through the same games again.
    engine::Random chance{1};
};

TEST_F(RandomLevelsTest, WhateverWasDoneTheyCanBeWonOrLost) {
    const char* const wanted = std::getenv("LQ_GAMES");
    for (int game = 0; game < (wanted ? std::atoi(wanted) : 4) && !HasFailure(); ++game) {
        const std::string id = "3_" + std::to_string(chance.Between(1, 9));
        SCOPED_TRACE("game " + std::to_string(game) + " in " + id);
        const std::array difficulties{Difficulty::Easy, Difficulty::Medium, Difficulty::Hard};
        const Difficulty difficulty = chance.Pick(difficulties);
        Managers::PlayerProfile()->SetShowTutorials(chance.Chance(0.7F));
        // Half the time the lessons seen so far are forgotten, so that they may come up again in a
        // later game.
        if (chance.Chance(0.5F)) Managers::PlayerProfile()->SetSeenTutorials({});
        PlayLevel(id, difficulty);
        for (int times = chance.Below(4); times > 0 && Level().IsDuringGameplay(); --times) {
            PlayAnyhow(chance.Between(5, 60));
            // In four of ten cases the next bout goes on with the same board, without a break. If
            // the gameplay is over, the loop's own condition ends it.
            if (!Level().IsDuringGameplay() || chance.Chance(0.4F)) continue;
            if (chance.Chance(0.5F)) {
                Managers::LevelLauncher()->Restart();
            } else {
                // The other way to begin again leads over the map, with the same level and
                // difficulty.
                Managers::MainManager()->LoadMap();
                ReachMap();
                PlayLevel(id, difficulty);
            }
            AwaitPlay();
            Step(120);
        }
        PlayWell(static_cast<std::uint64_t>(game) + 1);
        // Gives the win or the question time to show before the result is read.
        Step(180);
        if (Level().IsLevelCompleted()) {
            Root::ROOT_SummaryPopup* summary = nullptr;
            ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(summary));
            Managers::LevelLauncher()->SkipOutro = true;
            // The cutscene may start in any frame of the wait, so it is looked for on each poll
            // and skipped there.
            Await([&] {
                if (Managers::LevelLauncher()->IsPlayingCutscene())
                    Managers::LevelLauncher()->SkipCurrentTimeline(true, true);
                return summary->IsOpen;
            });
            Step(60);
            Managers::SummaryManager()->OnContinueButtonClicked();
            // The win must also have reached the profile, not just the popup.
            EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted(id));
        } else {
            // Without a win, an open question means that the game has noticed the dead end, and
            // declining it is enough. With no question the board must prove that it can still be
            // played.
            const auto* const question = engine::Find<Root::ROOT_ConfirmationPopup>();
            if (question)
                question->declineButton->Click();
            else
                ExpectToGoOn();
        }
        ReachMap();
        EXPECT_THAT(mistakes.lines, testing::IsEmpty());
    }
}

}  // namespace
}  // namespace Merge

/*
 * Checks that the lesson about calls comes when a call is ready and never holds up a fight that is
 * already won. Both tests start a level, wait until the player may act, and fill the mana with
 * FeedCalls. One then wins the fight during the lesson, and the other looks at which lesson is
 * shown.
 */
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "tests/game/tutorial/LessonGame.h"

namespace Match3 {
namespace {

using Root::Managers;

/// The first call of somebody's life may be ready by the move that wins the fight.
class CallLessonsTest : public Root::LessonGame {
protected:
    using LessonGame::LessonGame;

    static M3_Character& Own() { return *M3_Managers::CharactersManager()->LeftCharacter(); }
    // Empties each mana before filling it, so that it rises even if it was full. That lets a test
    // call this twice in one fight.
    static void FeedCalls() {
        for (const Ref<ManaConfig>& mana : M3_Managers::SpellsManager()->ManasConfigs()) {
            Own().DecreaseManaValue(mana, 100);
            Own().IncreaseManaValue(mana, 100, true);
        }
    }
};

TEST_F(CallLessonsTest, NoneHoldsTheWinnerBack) {
    // Marked as seen before the level starts, so that the only lesson met here is the one that
    // FeedCalls brings.
    Managers::PlayerProfile()->AddSeenTutorial("m3_2_7_bell");
    PlayLevel("2_7");
    Await([] { return !M3_Managers::GameplayCore()->BlockPlayerGameplayInput(); });
    FeedCalls();
    ASSERT_TRUE(Lessons().TutorialActive());
    Own().Opponent->TakeDamage(1000, {}, false, 0);
    ASSERT_TRUE(M3_LevelFinishManager::HasEndBegun());
    // Fed again after the end has begun: a lesson that started now would keep the level from being
    // completed.
    FeedCalls();
    Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
    ExpectFreedom("the fight");
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

/// In the game of duels, where the first thing that brings a call is won in the first fight.
class FirstCallTest : public CallLessonsTest {
protected:
    // The profile is prepared before any level is played: character, mechanics, the item that
    // brings the call, and an earlier lesson marked as seen.
    FirstCallTest() : CallLessonsTest("duels") {
        Managers::PlayerProfile()->SetCurrentCharacterId("character_1");
        Managers::PlayerInventoryManager()->CurrentlySelectedMechanicsEnum = Root::MechanicsEnum::MATCH_3;
        Managers::PlayerInventoryManager()->AddItemToInventory("megaphone");
        Managers::PlayerProfile()->AddSeenTutorial("duels_glass");
    }
};

TEST_F(FirstCallTest, IsPointedAtInWhicheverFightItIsReady) {
    PlayLevel("2_3");
    Await([] { return !M3_Managers::GameplayCore()->BlockPlayerGameplayInput(); });
    // Shows that the lesson waits for a full call and doesn't come with the level itself.
    EXPECT_FALSE(IsLessonShown());
    FeedCalls();
    Await([] { return IsLessonShown(); });
    EXPECT_EQ(Lessons().CurrentTutorial->ID(), "duels_call");
}

}  // namespace
}  // namespace Match3

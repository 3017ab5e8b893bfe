/*
 * Checks how minigames are woven into an evening: the floor pauses while one is played, its result
 * decides about an order or a store, and afterwards work goes on where it stopped. Several tests
 * hang a dummy game on a place or a good with PrepareGame, set it off with a tap and end it
 * through Play, in that order. Others use the search for clues that the level itself provides and
 * start its launcher directly. What counts in the end is the state of the order, the guest, the
 * store or the tray.
 */
#include <tuple>

#include "engine/scene/Object.h"
#include "game/minigames/ROOT_MinigameDummy.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/rewards/ResourceBasedReward.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/OrderTerminal.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/TM_MinigameGoTo.h"
#include "game/timemanagement/floor/service/TM_RestockReward.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/floor/things/Stageable.h"
#include "tests/game/timemanagement/FloorGame.h"

namespace TimeManagement {
namespace {

/// What is played while an evening waits: the wish of a guest, an empty store.
class WishesTest : public FloorGame {
protected:
    // An object that already has a launcher, as the clues do, keeps it and only gets another game
    // and reward. Others get a new launcher. The dummy is remembered for Play, so a second call
    // replaces the one that Play would end.
    void PrepareGame(Object& place, Root::ROOT_MinigameReward& reward) {
        minigame = Object::Create("Cards").Add<Root::ROOT_MinigameDummy>();
        auto* const own = place.Get<Root::MinigameLauncher>();
        Root::MinigameLauncher& launcher = own ? *own : place.Add<Root::MinigameLauncher>();
        launcher.singleMinigame = minigame;
        launcher.reward = reward;
    }
    // Waits for the prepared game, ends it and allows 30 steps for the way back to the floor.
    // OnMinigameFinish is given the opposite of isWon. When another game follows at once, isLast
    // must be false, because the floor then stays paused.
    void Play(bool isWon, bool isLast = true) {
        Await([this] { return minigame->IsRunning(); });
        EXPECT_TRUE(TM_Managers::GameplayCore()->IsPaused());
        minigame->OnMinigameFinish(!isWon);
        Step(30);
        EXPECT_EQ(TM_Managers::GameplayCore()->IsPaused(), !isLast);
    }

    // Empty until PrepareGame or a test sets it. Play reads it without a test, so it has to be set
    // first.
    Ref<Root::ROOT_Minigame> minigame;
};

// Says where the game hangs and how it is reached: on the good that is wished for, on the table
// itself, or on the good again but without the worker walking to the guest.
enum class From { Wish, Place, Afar };

class WishedGameTest : public WishesTest, public testing::WithParamInterface<std::tuple<From, bool>> {};

TEST_P(WishedGameTest, WhoeverLosesItLosesTheGuest) {
    const auto [from, isWon] = GetParam();
    Begin("1_3");
    const Ref<TM_Customer> guest = &AwaitOrderAt("Table1");
    const std::shared_ptr<TM_Order> order = guest->Orders().front();
    auto& table = At<TM_ServicePoint>("Table1");
    auto& wish = At<Item>("clues");
    // Work at the table would take this lamp from stage 0 to stage 1. Still finding it at 0 in the
    // end shows that a game played there does not count as such work.
    auto& lamp = table.object->Add<Stageable>();
    lamp.stages.resize(2);
    lamp.actionType = Stageable::ActionTypes::NextStage;
    table.Created();  // and finds it
    // With the game on the table the guest's own order stays, and the tea for it is fetched below.
    // In the other cases the good with the game is the only thing wanted.
    if (from != From::Place) order->itemsLeft = {&wish};
    table.handleMinigamesRemotely = from == From::Afar;
    Object& source = from == From::Place ? *table.object : *wish.object;
    PrepareGame(source, source.Add<Root::ROOT_CoinReward>());
    if (from == From::Place) Do({"green_tea"});
    // Taken after the tea has been fetched, as that moves her too. Only the tap that follows may
    // change her position, and it must not do so from afar.
    const Vector3 start = Marit().object->transform.WorldPosition();
    Tap("Table1");
    Play(isWon);
    EXPECT_EQ(Marit().object->transform.WorldPosition() == start, from == From::Afar);
    Await([&] { return order->Complete; });
    EXPECT_EQ(order->Success, isWon);
    EXPECT_EQ(guest->IsLeaving(), !isWon);
    EXPECT_EQ(At<TM_OrderTarget>("Table1").IsDirty, !isWon);
    AwaitRest();
    EXPECT_EQ(lamp.StageIndex(), 0) << "only work changes it";
}

// Three sources with two results each make six runs.
INSTANTIATE_TEST_SUITE_P(All, WishedGameTest,
                         testing::Combine(testing::Values(From::Wish, From::Place, From::Afar), testing::Bool()));

TEST_F(WishesTest, APlaceWithAGameLeavesNoneToItsWishes) {
    Begin("1_3");
    const std::shared_ptr<TM_Order> order = AwaitOrderAt("Table1").Orders().front();
    Object& table = *engine::FindObject("Table1");
    order->itemsLeft = {&At<Item>("clues")};
    PrepareGame(table, table.Add<Root::ROOT_CoinReward>());
    Tap("Table1");
    // Expects the floor to run again after this one game. If the clues started theirs as well, the
    // pause would last and this would fail.
    Play(true);
    EXPECT_TRUE(order->Success);
    EXPECT_THAT(mistakes.lines,
                testing::Contains(testing::HasSubstr("Item: clues has a MinigameLauncher")).Times(1));
}

TEST_F(WishesTest, WhoWaitsMeanwhileStaysPatientAndCanStillBeServedQuickly) {
    Begin("1_3");
    const TM_Customer& guest = AwaitOrderAt("Table1");
    auto& bell = engine::FindObject("CashDesk")->Add<OrderTerminal>();
    Step();
    bell.RegisterOrderTarget(At<TM_OrderTarget>("Table1"));
    Balance("simpleServiceDropSpeed", 1);
    // Starts the search without a guest asking for it, so the guest at the table is merely
    // somebody who waits meanwhile.
    At<Root::MinigameLauncher>("clues").OnActionStart(*Marit().object, {}, {});
    Step(600);
    // The 600 steps before this would have driven the timer well up if it ran during a game.
    // Staying below 1 shows that it stood still, and the bell can still be answered.
    EXPECT_LT(guest.Order()->Timer, 1);
    EXPECT_TRUE(bell.SuccessAvailable());
}

TEST_F(WishesTest, OneGameComesAfterAnother) {
    Begin("1_3");
    const std::shared_ptr<TM_Order> order = AwaitOrderAt("Table1").Orders().front();
    auto& wish = At<Item>("clues");
    // The same good twice means two games. After the first one is won the floor stays paused and
    // one wish is left, so the order is not yet complete.
    order->itemsLeft = {&wish, &wish};
    PrepareGame(*wish.object, wish.object->Add<Root::ROOT_CoinReward>());
    Tap("Table1");
    Play(true, false);
    EXPECT_FALSE(order->Complete);
    Play(true);
    EXPECT_TRUE(order->Success);
}

TEST_F(WishesTest, WhoeverTiresOfWaitingForItLeavesItsThings) {
    Begin("1_3");
    TM_Customer& guest = AwaitOrderAt("Table1");
    guest.Order()->itemsLeft = {&At<Item>("clues")};
    guest.patience.SetSatisfaction(0.01F);
    Await([&] { return guest.IsLeaving(); });
    // Nothing was served and no game was begun, yet the place counts as used and has to be
    // cleaned.
    EXPECT_TRUE(At<TM_OrderTarget>("Table1").IsDirty);
}

/// On the way to a station, and in the middle of the work there.
TEST_F(WishesTest, WhoIsSentToLookForCluesGoesOnWithThePlanAfterwards) {
    for (const bool isAtWork : {false, true}) {
        SCOPED_TRACE(isAtWork);
        // Starts the level afresh in each round, so the second does not inherit the tray or the
        // plans of the first.
        Begin("1_3");
        auto& launcher = At<Root::MinigameLauncher>("clues");
        auto& game = dynamic_cast<Root::TM_MinigameGoTo&>(*launcher.singleMinigame);
        Tap("green_tea");
        // A second station is planned behind the first, so the check of the tray notices the loss
        // of the interrupted task as well as of the one still waiting.
        Tap("sesame_bun");
        if (isAtWork)
            Await([] { return At<OperativeTarget>("green_tea").IsWorking(); });
        else
            Step(10);
        launcher.OnActionStart(*Marit().object, {}, {});
        for (const auto& clue : game.targets) {
            clue.button->OnButtonDown();
            // A clue is done when its button has gone and Marit is no longer held by it. Only then
            // is the next one pressed.
            Await([&clue] { return !clue.button->object->IsActive() && !Marit().targetLock; });
        }
        Await([&game] { return !game.IsRunning(); });
        AwaitRest();
        EXPECT_THAT(Tray(), testing::ElementsAre("green_tea", "sesame_bun"));
    }
}

TEST_F(WishesTest, CluesWithoutAWayOrAWorkerHoldNobodyUp) {
    Begin("1_3");
    auto& launcher = At<Root::MinigameLauncher>("clues");
    auto& game = dynamic_cast<Root::TM_MinigameGoTo&>(*launcher.singleMinigame);
    // Leaves two clues, one for each obstacle: the first loses its way here, the second its worker
    // further down.
    game.targets.resize(2);
    int lost = 0;
    game.targets[0].operativeTarget->node = nullptr;
    // The third argument is called when the game is lost. A clue that nobody can walk to must not
    // cause that, so the count stays at 0 for this round.
    launcher.OnActionStart(*Marit().object, {}, [&lost] { ++lost; });
    for (const auto& clue : game.targets) {
        clue.button->OnButtonDown();
        Await([&clue] { return !clue.button->object->IsActive() && !Marit().targetLock; });
    }
    Await([&game] { return !game.IsRunning(); });
    EXPECT_EQ(lost, 0);
    // Nobody in this level has that role. The launcher then has to report the loss within the
    // call, as no step is made before the count is checked.
    game.targets[1].operativeTarget->operativeRole = OperativeRole::Helper3;
    launcher.OnActionStart(*Marit().object, {}, [&lost] { ++lost; });
    EXPECT_FALSE(game.IsRunning());
    EXPECT_EQ(lost, 1);
}

TEST_F(WishesTest, WhatIsPlayedWithinAnotherOneLeavesNoWayOutBehind) {
    Begin("1_3");
    auto& launcher = At<Root::MinigameLauncher>("clues");
    auto& game = dynamic_cast<Root::TM_MinigameGoTo&>(*launcher.singleMinigame);
    minigame = Object::Create("Cards").Add<Root::ROOT_MinigameDummy>();
    // Pressing this clue opens a second game in the same popup that shows the search. Closing it
    // has to bring back the search with its stars, but without a close button.
    game.targets.front().minigamePopup = minigame;
    launcher.OnActionStart(*Marit().object, {}, {});
    game.targets.front().button->OnButtonDown();
    Await([this] { return minigame->IsRunning(); });
    Root::ROOT_MinigamePopup& popup = *minigame->MinigamePopup;
    popup.Close();
    Await([&] { return popup.CurrentMinigame() == &game; });
    EXPECT_FALSE(popup.closeButtons.front()->object->IsActive());
    EXPECT_TRUE(popup.starsData.front().starObject->IsActive());
}

TEST_F(WishesTest, StarsFillAStore) {
    Begin("1_6");
    auto& fire = At<TM_Stocker>("soup_kettle");
    Object& logs = *engine::FindObject("firewood");
    PrepareGame(logs, logs.Add<TM_RestockReward>());
    fire.SetCounter(0);
    Tap("firewood");
    // A lost game gives no stars, so the store that was emptied above stays at 0.
    Play(false);
    AwaitRest();
    EXPECT_EQ(fire.Count(), 0);
    Tap("firewood");
    Await([this] { return minigame->IsRunning(); });
    // Set while the game runs and before Play ends it, since the reward is worked out from the
    // stars left at the end. Two stars turn into a count of 2.
    minigame->StarsLeft = 2;
    Play(true);
    Await([&] { return fire.Count() == 2; });
}

TEST_F(WishesTest, AStoreWaitsForTheGameThatIsPlayed) {
    Begin("1_6");
    Object& logs = *engine::FindObject("firewood");
    PrepareGame(logs, logs.Add<TM_RestockReward>());
    Tap("firewood");
    Await([] { return At<OperativeTarget>("firewood").IsWorking(); });
    // Started by itself, without a launcher, to stand for a game that is already being played when
    // Marit begins at the firewood. Her own game may start only after this one has finished.
    auto& wish = Object::Create("Wish").Add<Root::ROOT_MinigameDummy>();
    wish.Init(Root::ROOT_Minigame::MinigameParameters{});
    Step(200);
    EXPECT_FALSE(minigame->IsRunning());
    wish.OnMinigameFinish(false);
    Play(true);
}

}  // namespace
}  // namespace TimeManagement

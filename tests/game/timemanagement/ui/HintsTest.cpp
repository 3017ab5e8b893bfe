/*
 * Drives a floor and asks which object the hint hand points at, and at what patience it comes. The
 * tests set the satisfaction of guests directly instead of waiting for it to fall, then step twice
 * so that the hand can follow. The threshold and the choice of the guest to help are also tested
 * by themselves.
 */
#include "game/level/ROOT_HintManager.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/ui/TM_HintManager.h"
#include "game/timemanagement/ui/TM_Utilities.h"
#include "game/ui/ROOT_HintPointer.h"
#include "tests/game/timemanagement/FloorGame.h"

namespace TimeManagement {
namespace {

/// The hand that shows a player who hesitates what to do next.
class FloorHintsTest : public FloorGame {
protected:
    static std::string Pointed() {
        const Root::ROOT_HintPointer& pointer = *Managers::HintManager()->HintPointer();
        // An empty string means no hand; the target is read only while the pointer is active.
        return pointer.IsActive() ? pointer.CurrentHintTarget()->Name() : "";
    }
    /// So many guests at once.
    std::vector<TM_Customer*> AwaitOrders(std::size_t count) {
        std::vector<TM_Customer*> guests;
        // The list is built anew at every poll, so no guest is counted twice. The number has to
        // match exactly: with three ordering, a wait for two goes on.
        Await([&] {
            guests.clear();
            for (const Ref<TM_Customer>& one : TM_Managers::OrderManager()->customers)
                if (one && one->CurrentAction() == TM_Customer::Action::Order) guests.push_back(one);
            return guests.size() == count;
        });
        Step(30);
        return guests;
    }
};

TEST_F(FloorHintsTest, LeadThroughAVisitOnceItsGuestGetsImpatient) {
    Begin("1_1");
    TM_Customer& guest = *AwaitOrders(1).front();
    EXPECT_EQ(Pointed(), "");
    // Exactly the threshold, so the hand has to come at equality and not just below it.
    guest.patience.SetSatisfaction(engine::Find<TM_HintManager>()->SatisfactionThreshold());
    Step(2);
    const std::string station = TM_Managers::LevelManager()->ItemMakers.front()->object->Name();
    EXPECT_EQ(Pointed(), station);
    Tap(station.c_str());
    Step(2);
    EXPECT_EQ(Pointed(), "") << "somebody is on the way";
    AwaitRest();
    Step(2);
    EXPECT_EQ(Pointed(), guest.OrderTarget()->object->Name());
    Managers::PlayerProfile()->SetShowHints(false);
    // The setting goes off first, so that the steps after hiding don't bring the hand back.
    Managers::HintManager()->HideHint();
    Step(2);
    EXPECT_EQ(Pointed(), "");
}

TEST_F(FloorHintsTest, ComeEarlierOnAFullFloor) {
    TM_HintManager& hints = *engine::Find<TM_HintManager>();
    hints.satisfactionThresholds = {{3, 3.5F}, {0, 2}};
    auto& guests = TM_Managers::OrderManager()->customers;
    // A row holds for more guests than its number: 5 is above 3 and gives 3.5; 3 is not and falls
    // to the row of 0, which gives 2; an empty floor matches neither and gets 1. Null entries
    // count as guests here.
    for (const auto& [count, threshold] : {std::pair{5, 3.5F}, {3, 2.0F}, {0, 1.0F}}) {
        guests.assign(static_cast<std::size_t>(count), nullptr);
        EXPECT_EQ(hints.SatisfactionThreshold(), threshold) << count;
    }
    guests.clear();
}

TEST_F(FloorHintsTest, AreForTheGuestWithTheLeastPatience) {
    Begin("1_1");
    const auto guests = AwaitOrders(2);
    TM_Customer& guest = *guests.front();
    TM_Customer& other = *guests.back();
    TM_Customer* first = nullptr;
    const auto expect = [&](TM_Customer& wanted, const char* why) {
        EXPECT_TRUE(TM_Utilities::TryGetLowestSatisfactionCustomerToHandle({&guest, &other}, first));
        EXPECT_EQ(first, &wanted) << why;
    };
    guest.patience.SetSatisfaction(2);
    other.patience.SetSatisfaction(2);
    // Equal patience is decided by the order of the list, which starts with guest.
    expect(guest, "the first of two");
    other.patience.SetSatisfaction(1.5F);
    expect(other, "less patience");
    // The bar counts in place of the hearts: 2 against 2 goes to guest in spite of the 1.5 set
    // before, while 1.9 is less and wins.
    other.patience.SetSimpleServiceSatisfaction(2);
    expect(guest, "hearts before a bar");
    other.patience.SetSimpleServiceSatisfaction(1.9F);
    expect(other, "a shorter bar");
    EXPECT_FALSE(TM_Utilities::TryGetLowestSatisfactionCustomerToHandle({}, first));
}

}  // namespace
}  // namespace TimeManagement

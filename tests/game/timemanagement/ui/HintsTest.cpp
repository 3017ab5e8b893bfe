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
        return pointer.IsActive() ? pointer.CurrentHintTarget()->Name() : "";
    }
    TM_Customer& AwaitFirstOrder() {
        TM_Customer* guest = nullptr;
        Await([&] {
            for (const Ref<TM_Customer>& one : TM_Managers::OrderManager()->customers)
                if (one && one->OrderTarget && one->CurrentAction() == TM_Customer::Action::Order) guest = one;
            return guest;
        });
        Step(30);
        return *guest;
    }
};

TEST_F(FloorHintsTest, LeadThroughAVisitOnceItsGuestGetsImpatient) {
    Begin("1_1");
    TM_Customer& guest = AwaitFirstOrder();
    EXPECT_EQ(Pointed(), "");
    guest.SetSatisfaction(engine::Find<TM_HintManager>()->SatisfactionThreshold());
    Step(2);
    const std::string station = TM_Managers::LevelManager()->ItemMakers.front()->object->Name();
    EXPECT_EQ(Pointed(), station);
    Tap(station.c_str());
    Step(2);
    EXPECT_EQ(Pointed(), "") << "somebody is on the way";
    AwaitRest();
    Step(2);
    EXPECT_EQ(Pointed(), guest.OrderTarget->object->Name());
    Managers::PlayerProfile()->SetShowHints(false);
    Managers::HintManager()->HideHint();
    Step(2);
    EXPECT_EQ(Pointed(), "");
}

TEST_F(FloorHintsTest, ComeEarlierOnAFullFloor) {
    TM_HintManager& hints = *engine::Find<TM_HintManager>();
    hints.satisfactionThresholds = {{3, 3.5F}, {0, 2}};
    auto& guests = TM_Managers::OrderManager()->customers;
    for (const auto& [count, threshold] : {std::pair{5, 3.5F}, {3, 2.0F}, {0, 1.0F}}) {
        guests.assign(static_cast<std::size_t>(count), nullptr);
        EXPECT_EQ(hints.SatisfactionThreshold(), threshold) << count;
    }
    guests.clear();
}

TEST_F(FloorHintsTest, AreForTheGuestWithTheLeastPatience) {
    Begin("1_1");
    TM_Customer& guest = AwaitFirstOrder();
    auto& other = Object::Create("other").Add<TM_Customer>();
    other.OrderTarget = guest.OrderTarget;
    TM_Customer* first = nullptr;
    const auto expect = [&](TM_Customer& wanted, const char* why) {
        EXPECT_TRUE(TM_Utilities::TryGetLowestSatisfactionCustomerToHandle({&guest, &other}, first));
        EXPECT_EQ(first, &wanted) << why;
    };
    guest.Satisfaction = other.Satisfaction = 2;
    expect(guest, "the first of two");
    other.Satisfaction = 1.5F;
    expect(other, "less patience");
    other.SimpleServiceSatisfaction = 2;
    expect(guest, "hearts before a bar");
    other.SimpleServiceSatisfaction = 1.9F;
    expect(other, "a shorter bar");
    EXPECT_FALSE(TM_Utilities::TryGetLowestSatisfactionCustomerToHandle({}, first));
    other.OrderTarget = nullptr;
    other.object->Destroy();
}

}  // namespace
}  // namespace TimeManagement

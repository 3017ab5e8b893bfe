#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "game/core/ROOT_EventManager.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_GameplayCore.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/goals/TimeoutSideObjective.h"
#include "tests/Content.h"
#include "tests/game/Game.h"

namespace TimeManagement {
namespace {

using Root::BonusType;
using Root::Managers;
using Status = Root::ROOT_Objective::ObjectiveStatusEnum;
using enum Root::ROOT_Objective::ObjectiveStatusEnum;

class GoalsTest : public Root::GameTest {
protected:
    /// What a level does, and what its goal makes of it.
    struct Case {
        const char* what;
        std::string goal;  ///< as a level's file has it
        std::function<void()> happens;
        int count = 0;
        Status status = None;
    };

    void Open() {
        ASSERT_NO_FATAL_FAILURE(Start(world));
        Managers::MainManager()->object->SetActive(false);  // no title follows
        Root::MechanicsConnector::SetCurrentMechanic(Root::MechanicsEnum::TIME_MANAGEMENT);
        for (const char* const name : {"tea", "soup", "cloth"}) Object::Create(name).Add<Item>();
        TM_Managers::LevelManager()->Clear();  // it looks for goods
    }

    TM_Objective& Make(const std::string& goal) {
        static int number = 0;
        const std::string name = "Goal" + std::to_string(++number);
        content.Write("Templates/" + name, "{ \"name\": \"" + name + "\", " + goal + " }");
        return *Template<TM_Objective>(name).Copy();
    }
    void Check(const std::vector<Case>& cases) {
        for (const Case& expected : cases) {
            SCOPED_TRACE(expected.what);
            TM_Objective& goal = Make(expected.goal);
            for (const char* const run : {"first", "another"}) {
                SCOPED_TRACE(run);
                goal.Clear();
                goal.Init();
                Floor().OnTimeManagementGameplayActivated();
                expected.happens();
                EXPECT_EQ(goal.Count(), expected.count);
                EXPECT_EQ(goal.ObjectiveStatus, expected.status);
            }
            goal.object->Destroy();
            world.Step();
        }
    }

    static TM_EventManager& Floor() { return *TM_Managers::EventManager(); }
    static Item* Good(const char* name) { return engine::FindObject(name)->Get<Item>(); }
    template <class T>
    static T& Thing(const std::string& name) {
        Object* const present = engine::FindObject(name);
        T* const found = present ? present->Get<T>() : nullptr;
        return found ? *found : (present ? *present : Object::Create(name)).Add<T>();
    }
    void Pass(float seconds) {
        for (float passed = 0; passed < seconds; passed += engine::Time::FixedStep) world.Step();
    }

    struct Service {
        TM_Order::Items wanted;
        TM_Order::Items served;
        std::string place = "Table";
    };
    /// A guest gets something, and goes when nothing is missing.
    static void Serve(const std::string& name, const Service& visit) {
        const std::shared_ptr<TM_Order> order = Order(name, visit);
        for (const Ref<Item>& item : visit.served) std::erase(order->itemsLeft, item);
        order->Complete = order->Success = order->itemsLeft.empty();
        order->IsFullOrder = visit.served.size() == visit.wanted.size();
        Floor().OnOrderService(nullptr, order.get(), visit.served);
        if (order->Complete) Floor().OnOrderComplete(order.get(), true);
    }
    static void SendAway(const std::string& name, const Service& visit) {
        const std::shared_ptr<TM_Order> order = Order(name, visit);
        Floor().OnOrderComplete(order.get(), false);
    }
    static std::shared_ptr<TM_Order> Order(const std::string& name, const Service& visit) {
        auto& guest = Thing<TM_Customer>(name);
        guest.GenericName = name.substr(0, name.find('-'));
        guest.OrderTarget = Thing<TM_OrderTarget>(visit.place);
        const auto order = std::make_shared<TM_Order>(guest, visit.place, "", Root::BubbleType::Hearts);
        for (const Ref<Item>& item : visit.wanted) order->AddItem(*item);
        return order;
    }
    /// A worker cleans it, unless it is clean already.
    static void Clean(const char* name) {
        TM_OrderTarget& place = Place(name);
        Floor().OnCleanStarted(&place);
        Floor().OnOrderTargetSetDirty(&place, false);
    }
    static TM_OrderTarget& Place(const char* name) {
        Thing<Root::BubbleSpeaker>(name);
        return Thing<TM_OrderTarget>(name);
    }

    engine::Content content;
    engine::World world;
};

TEST_F(GoalsTest, CountOrdersGoodsAndBonuses) {
    ASSERT_NO_FATAL_FAILURE(Open());
    Item* const tea = Good("tea");
    Item* const soup = Good("soup");
    const auto earn = [](BonusType type, int series) { Floor().OnBonusEarned(type, series, 5U, "", nullptr); };
    Check({
        {"one guest of a kind", R"("SideObjectiveServeCharacterNTimes": { "goal": 2, "customerName": "Tourist" })",
         [&] {
             Serve("Tourist-1", {{tea}, {tea}});
             Serve("Chef-1", {{tea}, {tea}});
             SendAway("Tourist-2", {{tea}});
             Serve("OldTourist-3", {{tea}, {tea}});
         },
         2, Success},
    });
}

}  // namespace
}  // namespace TimeManagement

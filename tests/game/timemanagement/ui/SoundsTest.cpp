/*
 * Checks which sounds the floor asks for by reading their names from the log. Begin connects a
 * listener that gathers these names in one string, and the tests either raise an event by hand and
 * read what it caused, or let the level run and look at what has gathered. The string is shared,
 * so it has to be cleared before each new observation.
 */
#include "engine/base/Log.h"
#include "engine/scene/Search.h"
#include "game/core/CONSTANTS.h"
#include "game/minigames/ROOT_MinigameDummy.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/ui/input/InputHold.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {
namespace {

using State = ItemCooker::State;

/// Without any configuration of sounds, the log tells which ones were wanted.
class SoundsTest : public Root::LevelGame {
protected:
    // Returns just what is logged while the event runs, so a sound wanted some frames later would
    // be missed.
    template <class Event>
    std::string Heard(const Event& event) {
        heard.clear();
        event(*TM_Managers::EventManager());
        return heard;
    }
    void Begin() {
        PlayLevel("1_8");  // whose goal allows burnt pies
        Root::CONSTANTS::SET_IF_DEBUG_MODE(true);
        Root::Managers::AudioManager()->SetSoundConfig(nullptr);
        // Connected after PlayLevel, so the sounds of the level's start aren't gathered.
        engine::Log::Written().Connect(&listener, [this](engine::Log::Level, const std::string& line) {
            constexpr std::string_view mark = "marker: ";
            // Keeps what follows the mark up to the end of the line and parts the names by spaces:
            // two lines ending in "marker: A" and "marker: B" give "A B". Lines without the mark
            // are ignored.
            if (const auto at = line.find(mark); at != std::string::npos)
                heard += (heard.empty() ? "" : " ") + line.substr(at + mark.size());
        });
    }

    std::string heard;
    // Declared after heard and therefore destroyed before it, as the handler writes there.
    engine::Referable listener;
};

TEST_F(SoundsTest, TheFloorIsHeard) {
    Begin();
    const auto checkout = [this](std::uint32_t guests) {
        return Heard([&](TM_EventManager& events) { events.OnCheckoutCombo(guests); });
    };
    // One guest is no combo. Two and four have a sound of their own, seven shares the one for
    // larger numbers.
    EXPECT_EQ(checkout(1), "");
    EXPECT_EQ(checkout(2), "CheckoutCombo2");
    EXPECT_EQ(checkout(4), "CheckoutCombo4");
    EXPECT_EQ(checkout(7), "CheckoutComboMore");

    auto& oven = engine::FindObject("oven")->Need<ItemCooker>();
    const auto cook = [&](State state) {
        return Heard([&](TM_EventManager& events) {
            // Tells of a change without making one: the oven's own state isn't touched. It needs
            // at least one recipe to point to.
            events.CookerChangeState.Raise(&oven, state, &oven.cookerRecipes.front());
        });
    };
    EXPECT_EQ(cook(State::Cooking), "CookerCookingFood");
    EXPECT_EQ(cook(State::BeforeBurned), "");
    EXPECT_EQ(cook(State::Burned), "CookerBurnedFood");

    const auto bonus = [this](Root::BonusType type) {
        return Heard([&](TM_EventManager& events) { events.OnBonusEarned(type, 1, 10U, "", nullptr); });
    };
    EXPECT_EQ(bonus(Root::BonusType::FullOrder), "CustomerServeFull");
    EXPECT_EQ(bonus(Root::BonusType::Combo), "");

    TM_Managers::GameplayCore()->SetAsInterrupted();
    // The same call that gave CheckoutCombo2 above, so the silence comes from the interruption.
    EXPECT_EQ(checkout(2), "") << "the level was left";
}

TEST_F(SoundsTest, WhatIsDoneCallsUntilSomebodyComesAlsoIfItNeverBurns) {
    Begin();
    Await([] { return Floor::Now()->GetMainOperative() && !Root::InputHold::InLevel(); });
    auto& oven = engine::FindObject("oven")->Need<ItemCooker>();
    // Set before the tap, so that the food stays done during the steps that follow instead of
    // going on to burn.
    oven.unburnable = true;
    TM_PlayerController::CallMouseEvent(*oven.object, Root::ActionButtonEventType::ButtonDown, 0);
    Await([&] { return oven.CurrentState() == State::Done; });
    heard.clear();
    Step(150);
    // Asks for the name twice, as a single call would not show that it repeats.
    EXPECT_THAT(heard, testing::ContainsRegex("CookerDoneLoop.*CookerDoneLoop"));
    Object::Create("Cards").Add<Root::ROOT_MinigameDummy>().Init({});
    // Stops here if the minigame doesn't cover the floor, for silence would then prove nothing.
    ASSERT_TRUE(Floor::IsCovered());
    heard.clear();
    Step(150);
    EXPECT_EQ(heard.find("CookerDoneLoop"), std::string::npos) << "nobody can come";
}

}  // namespace
}  // namespace TimeManagement

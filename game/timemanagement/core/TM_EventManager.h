#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/Subject.h"
#include "game/timemanagement/floor/service/ItemCooker.h"

namespace Root {
class Bubble;
class BubbleSpeaker;
class ROOT_PathTarget;
class ROOT_PathWalker;
struct ROOT_InputData;
enum class BonusType;
}  // namespace Root

namespace TimeManagement {

class ActionOperative;
class Critter;
class Item;
class Stageable;
class TM_CheckoutRegister;
class TM_ClickableActor;
class TM_Customer;
class TM_Order;
class TM_OrderTarget;
class TM_OrderTargetSimple;
class TM_OrderTargetVariantSwitch;
class TM_ProgressPoint;
class TM_ServicePoint;
struct TM_CookerRecipe;

/// Declares an event with its arguments, and the operation that raises it.
#define FLOOR_EVENT(Name, ...)                       \
    Signal<__VA_ARGS__> Name;                        \
    template <class... Values>                       \
    void On##Name(Values&&... values) {              \
        Name.Raise(std::forward<Values>(values)...); \
    }

/// The events of a level in which guests are served: what guests, workers and stations do. Sounds, hints, goals and
/// tutorials listen. The game's own events are ROOT_EventManager's.
class TM_EventManager : public Component {
    DESCRIBED(TM_EventManager, Component)
public:
    // Guests
    FLOOR_EVENT(CustomerOrder, TM_Customer*)
    FLOOR_EVENT(CustomerConsume, TM_Customer*)
    FLOOR_EVENT(CustomerCheckout, TM_Customer*)
    FLOOR_EVENT(CustomerPaid, TM_Customer*)
    FLOOR_EVENT(CustomerTimeout, TM_OrderTarget*, TM_Customer*)
    FLOOR_EVENT(CustomerHeartsChange, TM_Customer*, int)

    // Their orders
    FLOOR_EVENT(OrderActivated, TM_Order*)
    FLOOR_EVENT(OrderShown, TM_Order*, Root::Bubble*)
    FLOOR_EVENT(StartOrderService, TM_Operative*)
    FLOOR_EVENT(OrderService, TM_Operative*, TM_Order*, const std::vector<Ref<Item>>&)
    FLOOR_EVENT(OrderComplete, TM_Order*, bool)  ///< whether it ended well
    FLOOR_EVENT(OrderCompleteOnLocation, TM_Order*, bool, TM_OrderTarget*, std::string)
    FLOOR_EVENT(SideObjectiveOrderFailed, TM_Order*)

    // The cash desk
    FLOOR_EVENT(Checkout, Root::ROOT_PathWalker*, TM_CheckoutRegister*)  ///< the first of one visit
    FLOOR_EVENT(CheckoutCombo, std::uint32_t)                            ///< each further one: how many by now

    // Places
    FLOOR_EVENT(CleanEvent, Root::BubbleSpeaker*)  ///< it got dirty
    FLOOR_EVENT(CleanStarted, TM_OrderTarget*)
    FLOOR_EVENT(OrderTargetSetDirty, TM_OrderTarget*, bool)
    FLOOR_EVENT(OrderTargetSpawned, TM_OrderTargetVariantSwitch*, TM_OrderTarget*)
    FLOOR_EVENT(ServicePointDespawned, TM_ServicePoint*)
    FLOOR_EVENT(SimpleServiceComplete, TM_Customer*, Root::Subject<TM_OrderTargetSimple>, bool)

    // Workers
    FLOOR_EVENT(OperativeTargetAdded, OperativeTarget*, TM_Operative*)
    FLOOR_EVENT(OperativeIdle, TM_Operative*)
    FLOOR_EVENT(InteractionSeries, InteractionType, int)
    FLOOR_EVENT(UseCharacterComplete, Root::Subject<ActionOperative>, bool)
    FLOOR_EVENT(ItemPicked, TM_Operative*, Item*)
    FLOOR_EVENT(InventoryFull)
    FLOOR_EVENT(ItemWasted, Item*)
    FLOOR_EVENT(DeleteItemAttempt)  ///< while a tutorial forbids it

    // Stations
    FLOOR_EVENT(CookerChangeState, ItemCooker*, ItemCooker::State, const TM_CookerRecipe*)
    FLOOR_EVENT(CookerItemPicked, ItemCooker*, Item*)
    FLOOR_EVENT(CompoundIngredientAdded, Item*, bool)  ///< whether it is the first one
    FLOOR_EVENT(StockerRestocked, TM_Stocker*)
    FLOOR_EVENT(StockerDecrement, TM_Stocker*)
    FLOOR_EVENT(ProgressPointValueChange, TM_ProgressPoint*)
    FLOOR_EVENT(ProgressPointComplete, TM_ProgressPoint*)
    FLOOR_EVENT(StageableChanged, Stageable*, int)

    // The level
    FLOOR_EVENT(TimeManagementGameplayActivated)
    FLOOR_EVENT(NewItemShown, Item*)
    FLOOR_EVENT(BonusEarned, Root::BonusType, int, std::uint32_t, std::string, Object*)
    FLOOR_EVENT(CritterShowed, Critter*)
    FLOOR_EVENT(CritterClicked, Critter*)
    FLOOR_EVENT(CritterFound, std::string)  ///< by the level's id
    FLOOR_EVENT(ClickableActorReachedTarget, Root::Subject<TM_ClickableActor>, Root::ROOT_PathTarget*)
    FLOOR_EVENT(NoGameplayLevelTransitionAnimationEnded)
    FLOOR_EVENT(ProcessClickCallbacks, const Root::ROOT_InputData&, Object*)

    void Created() override;
};

#undef FLOOR_EVENT

}  // namespace TimeManagement

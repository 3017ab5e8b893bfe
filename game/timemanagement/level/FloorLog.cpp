/*
 * Connects a writer to the events of the floor and passes each occurrence on to the root event
 * manager as a line of text. Follow hands the events to four functions, one for each area, and
 * these call Log once for each event. Log collects the values in a Row, whose operators decide how
 * a type is written and how many values it takes up. The names given beside a message are plain
 * text and aren't checked against the values, so both have to be changed together.
 */
#include "game/timemanagement/level/FloorLog.h"

#include <concepts>

#include <fmt/format.h>

#include "engine/base/Enum.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/service/TM_Recipe.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/floor/things/Critter.h"
#include "game/timemanagement/floor/things/Stageable.h"

namespace TimeManagement {
namespace {

using Root::Managers;

/// The values of one line.
class Row {
public:
    // In the order of writing, as they are matched with the names by position alone.
    std::vector<std::string> values;

    Row& operator<<(const std::string& text) {
        values.push_back(text);
        return *this;
    }
    /// Never a pointer to a class that isn't known here.
    Row& operator<<(std::same_as<bool> auto flag) { return *this << std::string(flag ? "True" : "False"); }
    Row& operator<<(int number) { return *this << std::to_string(number); }
    Row& operator<<(std::uint32_t number) { return *this << std::to_string(number); }
    Row& operator<<(float number) { return *this << fmt::format("{}", number); }
    // A missing thing still adds an empty value, so that those after it keep their positions.
    Row& operator<<(const Component* thing) { return *this << (thing ? thing->object->Name() : std::string()); }
    /// Many guests have the same name.
    Row& operator<<(const TM_Customer* guest) {
        // The cast picks the overload for components. Without it this operator would call itself
        // without end. A guest takes up two values, the name and the ID.
        return *this << static_cast<const Component*>(guest) << Root::FUNCTIONS::GetID(guest);
    }
    // An order is written as its guest and so takes up two values as well: an order with a success
    // flag gives three.
    Row& operator<<(const TM_Order* order) { return *this << order->Customer.Get(); }
    // The whole list is one value, with a space after each name: tea and cake become "tea cake ".
    // Empty references are skipped, and an empty list still adds an empty value.
    Row& operator<<(const std::vector<Ref<Item>>& items) {
        std::string names;
        for (const Ref<Item>& item : items)
            if (item) names += item->object->Name() + " ";
        return *this << names;
    }
    // Two values in any case, input and output. A missing recipe, or a missing side of one, is
    // written as "null".
    Row& operator<<(const TM_CookerRecipe* recipe) {
        const auto name = [](const Item* item) { return item ? item->object->Name() : "null"; };
        return *this << name(recipe ? recipe->input.Get() : nullptr)
                     << name(recipe ? recipe->output.Get() : nullptr);
    }
    template <class Value>
    requires std::is_enum_v<Value> Row& operator<<(Value value) {
        return *this << std::string(engine::NameOf(value));
    }
};

std::string WithClass(const Component* thing) {
    return thing ? fmt::format("{} ({})", thing->object->Name(), thing->GetType().Name()) : "";
}

/// Subscribes a writer for one event. Without `fill` the line has all that the event hands over.
template <class... Args, class Fill>
void Log(Signal<Args...>& event, const char* message, const char* names, Fill fill) {
    // The lambda copies the pointers, not the texts, so message and names must outlive the
    // connection; string literals do.
    event.Connect([=](const Args&... args) {
        Row row;
        fill(row, args...);
        // The log is looked up at each event rather than once at subscription, so a line is
        // dropped quietly while there is no event manager.
        if (const auto log = Managers::EventManager()) log->LogLevelEvent(message, names, row.values);
    });
}
template <class... Args>
void Log(Signal<Args...>& event, const char* message, const char* names) {
    // The fold over the comma writes the arguments from left to right, so the values follow the
    // order in the signal.
    Log(event, message, names, [](Row& row, const Args&... args) { ((row << args), ...); });
}

void FollowGuests(TM_EventManager& events) {
    Log(events.CustomerOrder, "Customer ordered.", "Customer / Customer ID / Items",
        [](Row& row, const TM_Customer* guest) {
            // A guest without an order gets an empty list, which keeps the third value in place.
            row << guest << (guest->Order() ? guest->Order()->itemsLeft : TM_Order::Items());
        });
    Log(events.OrderShown, "Order was shown", "Customer/Order/OrderBubble",
        [](Row& row, const TM_Order* order, const Root::Bubble* bubble) { row << order->ToString() << bubble; });
    Log(events.OrderService, "Order service.", "Operative / Customer / Customer ID / Served items");
    Log(events.OrderComplete, "Order complete.", "Customer / Customer ID / Success?");
    Log(events.SimpleServiceComplete, "Simple service complete.", "Success",
        [](Row& row, const TM_Customer*, const TM_OrderTargetSimple*, bool success) { row << success; });
    Log(events.CustomerCheckout, "Customer checked out.", "Customer / Customer ID");
    // Whoever evaluates the log knows it by this text, with the end of a colour that never began.
    Log(events.CustomerTimeout, "Customer timeout.</color>", "Customer / Customer ID ",
        [](Row& row, const TM_OrderTarget*, const TM_Customer* guest) { row << guest; });
    // Taking the guest as a plain component picks the overload without the ID, so the line has two
    // values, as its names say.
    Log(events.CustomerHeartsChange, "Customer hearts changed: ", "Customer / hearts",
        [](Row& row, const Component* guest, int hearts) { row << guest << hearts; });
    Log(events.CleanEvent, "CleanableEventStarted", "BubbleSpeaker");
    Log(events.OrderTargetSetDirty, "OrderTarget set dirty", "Order Target / is Dirty");
    Log(events.ServicePointDespawned, "Service Point despawned", "Service Point");
}

void FollowWorkers(TM_EventManager& events) {
    Log(events.OperativeTargetAdded, "Operative target added to operative.", "Operative target / operative");
    Log(events.ItemPicked, "Operative picked item.", "Operative / item");
    Log(events.InventoryFull, "Inventory Full", "");
    // The class is written beside the name, in the form "name (class)".
    Log(events.ItemWasted, "Item wasted.", "Item", [](Row& row, const Component* item) { row << WithClass(item); });
    Log(events.DeleteItemAttempt, "Delete item attempt", "");
    Log(events.InteractionSeries, "Interation Series", "Interaction Type / Count");
    Log(events.OperativeIdle, "Operative Idle:", "Operative");
}

void FollowStations(TM_EventManager& events) {
    // Cooker and state give one value each and the recipe two, which makes the four that are
    // named.
    Log(events.CookerChangeState, "Cooker changed state.", "Cooker / State / Input item / Output item");
    Log(events.CompoundIngredientAdded, "Compound ingredient added.", "Item / New compound started?",
        [](Row& row, const Component* item, bool isFirst) { row << WithClass(item) << isFirst; });
    // The event hands over only the stocker, so the count is read from it at the moment of
    // writing.
    Log(events.StockerRestocked, "Stocker restocked.", "Stocker / Count",
        [](Row& row, const TM_Stocker* stocker) { row << stocker << stocker->Count(); });
    Log(events.StockerDecrement, "Stocker decrement:", "Stocker",
        [](Row& row, const Component* stocker) { row << WithClass(stocker); });
    Log(events.ProgressPointComplete, "Progress point complete.", "Progress Point");
    // Here too the value isn't part of the event and is asked from the point itself.
    Log(events.ProgressPointValueChange, "Progress point value change.", "Progress Point / Value",
        [](Row& row, const TM_ProgressPoint* point) { row << point << point->Progress(); });
    Log(events.StageableChanged, "Stageable changed stage:", "Stageable / Stage inex");
}

void FollowLevel(TM_EventManager& events) {
    // Lists its arguments by hand to leave out the object that the event also carries.
    Log(events.BonusEarned, "Earned bonus.", "Bonus type / Series Size / Score",
        [](Row& row, Root::BonusType type, int size, std::uint32_t score, const std::string& place, const Object*) {
            row << type << size << score << place;
        });
    // The actor comes by reference, not as a pointer, so its name is taken here instead of by a
    // Row operator.
    Log(events.ClickableActorReachedTarget, "Clickable actor reached target.", "Actor / Target",
        [](Row& row, const auto& actor, const Component* place) { row << actor.object->Name() << place; });
    // The empty writer keeps the critter out of the line. Without it, Log would add the critter's
    // name as a value.
    Log(events.CritterShowed, "Critter showed", "", [](Row&, const Critter*) {});
    Log(events.CritterClicked, "Critter clicked", "", [](Row&, const Critter*) {});
    Log(events.CritterFound, "Critter found", "Level");
    // Doesn't go through Log, because the item's name, known only at the event, takes the place of
    // the fixed names and there are no values.
    events.NewItemShown.Connect([](const Item* item) {
        if (const auto log = Managers::EventManager())
            log->LogLevelEvent("New Item shown", item->object->Name(), {});
    });
    // Goes to the root log rather than the level log, which Log can't do.
    events.TimeManagementGameplayActivated.Connect([] {
        if (const auto log = Managers::EventManager())
            log->LogRootEvent("Time Management Gameplay activated", "", {});
    });
}

}  // namespace

// Call it once for each event manager. The connections are made without a listener and aren't kept
// here, and a second call would write every line twice.
void FloorLog::Follow(TM_EventManager& events) {
    FollowGuests(events);
    FollowWorkers(events);
    FollowStations(events);
    FollowLevel(events);
}

}  // namespace TimeManagement

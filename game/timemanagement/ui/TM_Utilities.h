#pragma once

#include <vector>

#include "game/Forward.h"

namespace TimeManagement {

class Item;
class ItemMaker;
class TM_Customer;
class TM_OrderTarget;

/// Says what would help a guest next, step by step along the recipes of what was ordered. Hints point there, and
/// who plays by himself asks, too. It only looks at the floor.
class TM_Utilities {
public:
    using Customers = std::vector<TM_Customer*>;

    /// Whose patience is the shortest of those for whom something can be done.
    static bool TryGetLowestSatisfactionCustomerToHandle(const Customers& customers, TM_Customer*& customer);
    /// A place, or the slot of the tray with what is in the way. None while the guest has to wait.
    static Component* GetCustomerRequestTarget(const TM_Customer& customer);
    /// The place itself, or where that is to be had which cleans it.
    static Component* GetFirstStepCleaningTarget(TM_OrderTarget& place);
    /// How much the station's stock lacks for one of these goods; 0 for a station without one.
    static int RestocksRequired(const ItemMaker& maker, Item& item);
    /// Whether a tap on it would reach it. What is in the way is reported once.
    static bool GetObjectIsClickable(const Object& target);
};

}  // namespace TimeManagement

#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/timemanagement/floor/service/ActionOperatives.h"
#include "game/timemanagement/floor/service/ItemCatalogue.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace Root {
class ROOT_PathWalker;
}  // namespace Root

namespace TimeManagement {

class Item;
class OperativeTarget;
class TM_CheckoutRegister;
class TM_CritterSheet;
class TM_CustomerSheet;
class TM_CustomerTarget;
class TM_LocationConnector;
class TM_Operative;
class TM_OperativeHome;
class TM_OrderTarget;
class TM_OrderTargetChangingRoom;
class TM_OrderTargetsSheet;
class TM_OrdersSheet;
class TM_ProgressPoint;

/// What stands on the floor of the present level: places and stations, goods and workers, and where the guests come
/// from. Everybody there finds the others here: `Floor::Now()->CheckoutRegister()`. It is a part of the level
/// manager.
class Floor {
public:
    using Items = OrderedMap<std::string, Ref<Item>>;

    std::vector<Ref<TM_OrderTarget>> OrderTargets;
    std::vector<Ref<ItemMaker>> ItemMakers;
    std::vector<Ref<ItemCooker>> ItemCookers;
    std::vector<Ref<TM_ProgressPoint>> ProgressPoints;  ///< also those that can't be seen
    std::array<Ref<TM_Operative>, 4> operatives;        ///< by their role
    ActionOperatives actionOperatives;                  ///< those who help with a single skill
    std::vector<Ref<Root::ROOT_PathWalker>> customersGoingToDespawn;
    Ref<Object> customersParent;
    OrderedSet<std::string> newItems;  ///< names of those that the level brings for the first time

    virtual ~Floor();
    /// None before the genre's managers are made.
    static Ref<Floor> Now();
    /// A minigame lies over the floor, where nobody works meanwhile.
    static bool IsCovered();
    /// Seconds since the last frame; none while the floor is covered.
    static float Delta();

    /// Somebody hides in the level.
    virtual bool HasCritter() const = 0;
    // Its tables; each may be missing
    const TM_OrdersSheet* OrderSheet() const { return orderSheet.get(); }
    const TM_CustomerSheet* CustomerSheet() const { return customerSheet.get(); }
    const TM_CritterSheet* CritterSheet() const { return critterSheet.get(); }

    TM_CheckoutRegister* CheckoutRegister();
    std::vector<TM_OrderTargetChangingRoom*> ActiveHotelRooms() const;
    // Where guests come from, leave to, and leave to when they have had enough
    TM_CustomerTarget* GlobalSpawn() const { return globalSpawn; }
    TM_CustomerTarget* GlobalDespawn() const { return globalDespawn; }
    TM_CustomerTarget* GlobalForceDespawn() const { return globalForceDespawn; }

    TM_Operative* GetOperativeByRole(OperativeRole role) const;
    TM_Operative* GetMainOperative() const { return GetOperativeByRole(OperativeRole::Main); }
    void AddHomeToRole(OperativeRole role, TM_OperativeHome* home);
    void RemoveHomeFromRole(OperativeRole role, TM_OperativeHome* home);
    /// One of those that can be seen, by chance; none when the role has none.
    OperativeTarget* GetHomeForRole(OperativeRole role) const;

    const TimeManagement::ItemCatalogue& ItemCatalogue() const { return itemCatalogue; }
    bool IsItemAvailable(const std::string& itemName) const { return availableItems.Contains(itemName); }
    /// Drawn from a group of the level's goods; none for one that the level doesn't have.
    Item* GetOrderItem(const std::string& groupName) const;
    int GetPointsForItem(const std::string& itemName) const;
    /// Drawn from a group of the level's guests.
    std::string GetCustomerName(const std::string& groupName) const;

protected:
    Floor();
    /// Everything as it is at the beginning of a run.
    void PrepareFloor(const TM_LocationConnector* place);
    /// Without those that the level does without.
    void PrepareOrderTargets();
    /// What the level did without is there again.
    void ClearFloor();

    std::shared_ptr<TM_OrdersSheet> orderSheet;
    std::shared_ptr<TM_OrderTargetsSheet> orderTargetsSheet;
    std::shared_ptr<TM_CustomerSheet> customerSheet;
    std::shared_ptr<TM_CritterSheet> critterSheet;

private:
    void CollectItems();
    void TakeCustomerPoints(const TM_LocationConnector* place);
    void SwitchOff(Object& thing);

    std::vector<Ref<Object>> switchedOff;  ///< what the present level does without
    Ref<TM_CheckoutRegister> checkoutRegister;
    std::vector<Ref<TM_OrderTargetChangingRoom>> hotelRooms;
    Ref<TM_CustomerTarget> globalSpawn;
    Ref<TM_CustomerTarget> globalDespawn;
    Ref<TM_CustomerTarget> globalForceDespawn;
    OrderedMap<OperativeRole, std::vector<Ref<TM_OperativeHome>>> roleToHomes;
    Items allItems;  ///< of all scenes that are loaded, also those that the level switches off
    Items availableItems;
    TimeManagement::ItemCatalogue itemCatalogue;
};

}  // namespace TimeManagement

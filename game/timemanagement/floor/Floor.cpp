/*
 * Keeps track of what stands on the floor during a level: order places, goods, machines, workers
 * and their homes. ClearFloor comes first, as it undoes the last level and empties the lists.
 * PrepareFloor then searches the scene and fills them again. The level's tables decide which
 * things are switched off in between, and switchedOff remembers these so that the next ClearFloor
 * can bring them back. The remaining methods answer questions from this state, and manage without
 * a table when none is set.
 */
#include "game/timemanagement/floor/Floor.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/collide/Collider.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/tables/TM_CustomerSheet.h"
#include "game/timemanagement/core/tables/TM_OrderTargetsSheet.h"
#include "game/timemanagement/core/tables/TM_OrdersSheet.h"
#include "game/timemanagement/floor/TM_LocationConnector.h"
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_CustomerTarget.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_OperativeHome.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

using Root::Managers;
using Root::Report;

namespace {

template <class T>
std::vector<Ref<T>> AllActive() {
    const std::vector<T*> found = engine::FindAll<T>();
    return {found.begin(), found.end()};
}

int LocationNumber(const std::string& name) {
    return Root::ROOT_PlayerProfile::GetLocationNumberFromLevelName(name);
}

/// "Helper1 Home", as older scenes mark it.
OperativeTarget* FindHomeByName(OperativeRole role) {
    const Object* const found = engine::FindObject(std::string(engine::NameOf(role)) + " Home");
    auto* const home = found ? found->Get<OperativeTarget>() : nullptr;
    if (home)
        Report::InspectorError("{0} is a home only by its name. It needs a TM_OperativeHome beside its {1}.",
                               found->Name(), home->GetType().Name());
    return home;
}

// The topmost parent, or the part itself when it has none.
const Object& Root(const Object& part) {
    const Object* top = &part;
    while (top->Parent()) top = top->Parent();
    return *top;
}

}  // namespace

Floor::Floor() = default;
Floor::~Floor() = default;

void Floor::PrepareFloor(const TM_LocationConnector* place) {
    // Resets the targets before anything below initialises them. Inside the loop the name place
    // means the target; after it, the connector again.
    for (OperativeTarget* const place : engine::FindAll<OperativeTarget>(engine::Seek::All)) place->Reset();
    OrderTargets = AllActive<TM_OrderTarget>();
    // Comes before the searches below, so that rooms and machines under a place that the level
    // does without are already inactive when those lists are made.
    PrepareOrderTargets();
    customersParent = engine::FindObject("Customers");
    hotelRooms = AllActive<TM_OrderTargetChangingRoom>();
    TakeCustomerPoints(place);
    ItemMakers = AllActive<ItemMaker>();
    ItemCookers = AllActive<ItemCooker>();
    for (const Ref<ItemCooker>& cooker : ItemCookers) cooker->ResetCooker();
    const auto points = engine::FindAll<TM_ProgressPoint>(engine::Seek::All);
    ProgressPoints.assign(points.begin(), points.end());
    for (const Ref<TM_ProgressPoint>& point : ProgressPoints) point->Init();
    // The catalogue is rebuilt from the two lists, so it must follow them. Clearing it first keeps
    // out the last level's entries.
    itemCatalogue.Clear();
    itemCatalogue.AddItemMakers(ItemMakers);
    itemCatalogue.AddItemCookers(ItemCookers);
    checkoutRegister = engine::Find<TM_CheckoutRegister>();
    for (const auto* const minigame : engine::FindAll<Root::MinigameLauncher>()) minigame->Init();
}

/// As they are at the beginning of a run, with those that the level does without out of the way.
void Floor::PrepareOrderTargets() {
    for (const Ref<TM_OrderTarget>& place : OrderTargets) {
        if (!place) continue;
        auto* const area = place->object->Get<engine::Collider>();
        // The last level may have locked this place and left its collider off, so it is switched
        // on first and off again below if the place is locked now.
        if (area) area->SetEnabled(true);
        place->Init();
        const std::string& name = place->object->Name();
        const bool isDisabled = orderTargetsSheet && orderTargetsSheet->IsDisabled(name);
        // The parent goes if there is one, and with it whatever else hangs under it.
        if (isDisabled) SwitchOff(place->object->Parent() ? *place->object->Parent() : *place->object);
        place->Locked = !isDisabled && orderTargetsSheet && orderTargetsSheet->IsLocked(name);
        if (area && place->Locked) area->SetEnabled(false);
    }
    for (TM_Stocker* const stocker : engine::FindAll<TM_Stocker>()) stocker->Init();
}

/// Until the next level, which may have it again.
void Floor::SwitchOff(Object& thing) {
    // Only what was active itself is noted down. Otherwise ClearFloor would later switch on things
    // that the scene keeps off on purpose.
    if (!thing.IsActiveSelf()) return;
    thing.SetActive(false);
    switchedOff.emplace_back(&thing);
}

void Floor::TakeCustomerPoints(const TM_LocationConnector* place) {
    globalSpawn = place ? place->customerGlobalSpawnPoint : nullptr;
    globalDespawn = place ? place->customerGlobalDespawnPoint : nullptr;
    globalForceDespawn = place ? place->customerGlobalForceDespawnPoint : nullptr;
    if (!place)
        Report::InspectorError(
            "Component of type {0} is missing on {1}! Global spawn and despawn points could not be set!",
            "TimeManagement.TM_LocationConnector", Root::PlayedContent::Now().LevelSceneName);
}

/// Goods that the level doesn't have leave the scene.
void Floor::CollectItems() {
    Items known;
    // Items found earlier are kept while they still exist, and entries whose item is gone are
    // dropped. The search below then adds the new ones.
    for (const auto& [name, item] : allItems)
        if (item) known[name] = item;
    allItems = std::move(known);
    for (Item* const item : engine::FindAll<Item>()) {
        Ref<Item>& first = allItems[item->object->Name()];
        // The first item with a name keeps it. A second one is only logged and doesn't replace it.
        if (!first) first = item;
        if (first != item) Report::Log("Duplicated item name on scene : " + item->object->Name());
    }
    // allItems stays complete, while availableItems loses what the level's table disables.
    availableItems = allItems;
    newItems = orderSheet ? orderSheet->NewItems : OrderedSet<std::string>();
    if (!orderSheet) return;
    for (const std::string& name : orderSheet->Disabled) {
        const Ref<Item>* const item = availableItems.Find(name);
        if (!item) continue;
        // The item is switched off before its entry is removed, because the pointer leads into the
        // map and is no longer valid after that.
        SwitchOff(*(*item)->object);
        availableItems.Remove(name);
    }
}

void Floor::ClearFloor() {
    // Things are switched on before the items are collected, so that goods hidden in the last
    // level can be found again. The list is emptied by the exchange first, since CollectItems
    // fills it anew with what the present orderSheet disables.
    for (const Ref<Object>& thing : std::exchange(switchedOff, {}))
        if (thing) thing->SetActive(true);
    CollectItems();
    for (OrderTargetSlot* const slot : engine::FindAll<OrderTargetSlot>(engine::Seek::All)) slot->Clear();
    operatives = {};
    actionOperatives = {};
    ItemMakers.clear();
    ItemCookers.clear();
    ProgressPoints.clear();
    hotelRooms.clear();
    checkoutRegister = nullptr;
    customersGoingToDespawn.clear();
}

TM_CheckoutRegister* Floor::CheckoutRegister() {
    // The remembered desk serves as long as it is active. Otherwise the active desks are searched
    // for one whose topmost object's name gives the same location number as the played level.
    if (checkoutRegister && checkoutRegister->object->IsActive()) return checkoutRegister;
    checkoutRegister = nullptr;
    for (TM_CheckoutRegister* const desk : engine::FindAll<TM_CheckoutRegister>())
        if (!checkoutRegister &&
            LocationNumber(Root(*desk->object).Name()) == LocationNumber(Root::PlayedContent::Now().LevelID))
            checkoutRegister = desk;
    return checkoutRegister;
}

std::vector<TM_OrderTargetChangingRoom*> Floor::ActiveHotelRooms() const {
    std::vector<TM_OrderTargetChangingRoom*> active;
    for (const Ref<TM_OrderTargetChangingRoom>& room : hotelRooms)
        if (room && room->object->IsActive()) active.push_back(room);
    return active;
}

// Workers

TM_Operative* Floor::GetOperativeByRole(OperativeRole role) const {
    // Empty slots are passed over, so a role that nobody fills gives null.
    const auto found = std::ranges::find_if(
        operatives, [role](const Ref<TM_Operative>& worker) { return worker && worker->RoleType == role; });
    return found == operatives.end() ? nullptr : found->Get();
}

void Floor::AddHomeToRole(OperativeRole role, TM_OperativeHome* home) {
    if (!home)
        return Report::CodeError("Trying to add null reference as a home for {0}!",
                                 std::string(engine::NameOf(role)));
    roleToHomes[role].emplace_back(home);
}

void Floor::RemoveHomeFromRole(OperativeRole role, TM_OperativeHome* home) {
    if (!home)
        return Report::CodeError("Trying to remove null reference from role: {0}!",
                                 std::string(engine::NameOf(role)));
    // Removes the home as often as it is listed, and does nothing if it isn't.
    std::erase(roleToHomes[role], home);
}

OperativeTarget* Floor::GetHomeForRole(OperativeRole role) const {
    std::vector<OperativeTarget*> homes;
    // Homes that are gone or inactive don't count. With several left one is picked at random, so
    // two calls may differ. With none left, the object's name decides.
    if (const auto* const all = roleToHomes.Find(role))
        for (const Ref<TM_OperativeHome>& home : *all)
            if (home && home->object->IsActive()) homes.push_back(home->OperativeTarget());
    return homes.empty() ? FindHomeByName(role) : engine::Random::Shared().Pick(homes);
}

// Goods and guests

Item* Floor::GetOrderItem(const std::string& groupName) const {
    // With a table the name stands for a group, from which one item is drawn. Without one it is
    // taken as the item's own name. An item that isn't available in the level gives null.
    const std::string name = orderSheet ? orderSheet->GetRandom(groupName) : groupName;
    const Ref<Item>* const item = availableItems.Find(name);
    return item ? item->Get() : nullptr;
}

int Floor::GetPointsForItem(const std::string& itemName) const {
    // Without a table the answer is 0, not the general value per item, which only the table falls
    // back on.
    return orderSheet ? orderSheet->GetPointsForItem(itemName) : 0;
}

std::string Floor::GetCustomerName(const std::string& groupName) const {
    return customerSheet ? customerSheet->GetRandom(groupName) : "";
}

}  // namespace TimeManagement

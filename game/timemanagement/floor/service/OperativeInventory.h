#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "game/timeline/walking/ROOT_PathWalker.h"
#include "game/timemanagement/floor/service/Compound.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace Root {
class ROOT_FlyingObject;
}

namespace TimeManagement {

class Item;
class ItemMaker;
class OperativeTarget;
struct TM_Recipe;

/// What a worker carries, and what the planned visits will bring: their pending items. So the player can plan
/// ahead: a later visit may already use what an earlier one has yet to fetch.
///
/// All workers fetch into the main one's hands. Each has its own pending items.
class OperativeInventory : public Root::ROOT_PathWalker {
    DESCRIBED(OperativeInventory, Root::ROOT_PathWalker)
public:
    using Role = OperativeRole;

    struct InventoryItem {
        Ref<Item> item;
        bool used = false;           ///< a planned recipe will take it
        bool temporaryBusy = false;  ///< matched to a wish while an order is checked
        bool inCooker = false;
        std::vector<Ref<Item>> receipeSteps;  ///< still to be made into it
        Ref<Root::ROOT_FlyingObject> flyingItem;
        bool isUnderRemove = false;  ///< the player throws it away
        float timeLeftToRemove = 0;
    };
    using Entry = std::shared_ptr<InventoryItem>;

    /// What a place in the tray shows.
    struct ItemData {
        Item* item = nullptr;
        bool isGhost = false;
        bool isUnderRemove = false;
        float timeLeftToRemove = 0;
    };

    Role RoleType = Role::Main;
    int InventorySize = 0;
    Compound CurrentCompound;

    /// The worker in whose hands everything ends up.
    OperativeInventory& Carrier();
    const OperativeInventory& Carrier() const { return const_cast<OperativeInventory*>(this)->Carrier(); }
    bool HasRoom() const { return Carrier().InventoryCount() < Carrier().InventorySize; }

    // Held items
    int InventoryCount() const { return static_cast<int>(_inventory.size()); }
    void AddInventoryItem(Item& item);
    bool HasInventoryItem(const Item* item) const;
    /// The same for orders that want several: each one answers once, until they are refreshed.
    bool TakeForCheck(const Item* item);
    void RefreshBusyItems();
    bool HasItemFromList(const std::vector<Ref<Item>>& items) const;
    Item* GetFirstInventoryItemNotInList(const std::vector<Ref<Item>>& items) const;
    int GetFirstIndexOfInventoryItemNotInList(const std::vector<Ref<Item>>& items) const {
        return GetItemIndexInInventory(GetFirstInventoryItemNotInList(items));
    }
    int GetItemIndexInInventory(const Item* item) const;
    int GetItemCount(const Item* item) const;
    /// The first of this kind, or with a position the one that is thrown away there.
    void RemoveInventoryItem(const Item* item, int removePosition);
    ItemData GetItemData(int slot) const;
    void SetItemOnUnderRemove(int slot);
    void SetItemRemovableTimeLeft(int slot, float seconds);
    virtual void SetInventorySize(int size);

    /// The step of something compound that the worker has in hand.
    Item* VirtualItem() const { return virtualItem; }
    void SetVirtualItem(Item* item);
    void SetFlyingItem(const Item* item, Root::ROOT_FlyingObject* flight);
    void ResetFlyingItem(const Item* item);

    // Pending items
    /// Books one for a recipe.
    bool TryUseGhostItem(const Item* item);
    Item* GetLastGhost() const;
    bool HasInventoryGhostItem(const Item* item) const;
    void AddGhostItem(Item& item);
    void RemoveGhostItemFromCurrentEvent();

protected:
    /// What the visit will bring, from the recipe that the place's station books for it.
    Entry BookGhostItem(const OperativeTarget& target, bool insertFirst);
    void ClearGhosts() { _inventoryGhosts.clear(); }
    void RemoveGhost(const Entry& ghost);
    void CheckCompoundAgainst(const Entry& ghost);
    /// A visit ended well, or it didn't: then nothing that was planned holds.
    void EventSucceded();
    void EventFailed(bool shouldHideCompound);

    Entry currentGhost;  ///< of the present visit

private:
    Entry GetProperInventoryGhost(const TM_Recipe& recipe) const;
    Entry BookRecipe(const ItemMaker& maker, const TM_Recipe& recipe, const OperativeTarget& target,
                     bool insertFirst);
    void ShowCarrying();

    std::vector<Entry> _inventory;  ///< in the order of the tray
    std::vector<Entry> _inventoryGhosts;
    Ref<Item> virtualItem;
};

}  // namespace TimeManagement

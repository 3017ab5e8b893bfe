#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/mechanics/BaseGameplayCore.h"
#include "game/timemanagement/floor/NewItemNotices.h"

namespace Root {
enum class BonusType;
}

namespace TimeManagement {

using Root::BonusType;

class Critter;
class Item;
class ItemMaker;
class TM_Customer;

/// Plays a level in which guests are served: says what a guest was worth, gives bonuses, lets the hidden animal
/// peep out, points at new goods, and tidies the floor up in the end.
class TM_GameplayCore : public Mechanics::BaseGameplayCore {
    DESCRIBED(TM_GameplayCore, Mechanics::BaseGameplayCore)
public:
    using Items = OrderedMap<std::string, Ref<Item>>;

    void OnStart() override;
    void OnUpdate(float seconds) override;
    void Pause() override;
    void Resume() override;
    void Finish(bool interrupted) override;
    void Clear() override;
    float GameplayEndDelay() const override;
    void DebugLevelCompletion(const std::string& levelId) override;

    // Points
    virtual std::uint32_t GetCustomerValue(const TM_Customer& customer) const;
    void AddCustomerScore(const TM_Customer& customer, bool showOnBubble) const;
    /// Nothing on a level without bonuses. The label stands over the source.
    void EarnBonus(BonusType type, const std::string& message, std::uint32_t score, int seriesSize, Object* source,
                   float extraOffset = 0) const;
    /// Once the last guest has gone.
    void CheckLevelEndBonuses() const;
    void SetCleaningFlag() { anythingWasCleaned = true; }

    // Goods and stations
    bool TryGetItem(const std::string& name, Item*& item) const;
    bool ItemExists(const std::string& name) const;
    void AddItemMaker(ItemMaker& maker);
    void RemoveItemMaker(ItemMaker& maker) { std::erase(itemMakers, &maker); }
    const std::vector<Ref<ItemMaker>>& ItemMakers() const { return itemMakers; }

    // The hidden animal
    bool CritterFound() const { return critterFound; }
    /// Which ones take turns.
    void CritterSetup(const std::vector<std::string>& names, bool instantShow, bool dontHide);
    /// One of them stays away until the next setup.
    void SetCritterShowBlocker();
    /// The tapped one may be hiding already, while the next one's turn has come. Without one it is whose turn it
    /// is.
    void OnCritterClicked(Critter* tapped = nullptr);

protected:
    void InnerInit() override;

private:
    void TidyUp() const;
    void DrawCritter();
    void HideCritter(bool animate) const;

    Items items;
    Items disabledItems;
    std::vector<Ref<ItemMaker>> itemMakers;
    NewItemNotices newItemNotices;
    Ref<Object> allCleanBonusBubble;
    bool anythingWasCleaned = false;

    std::vector<Ref<Critter>> critters;
    std::vector<Ref<Critter>> enabledCritters;
    Ref<Critter> currentCritter;
    float critterTimer = 0;
    bool critterFound = false;
    bool instantShow = false;
    bool dontHide = false;
};

}  // namespace TimeManagement

#pragma once

#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "game/debug/DebugPopup.h"

namespace engine {
class DropDown;
}  // namespace engine

namespace Root {

/// Unlocks, reaches and takes back what makes goods and places better. A good is upgraded after it was used often,
/// a place by what was bought for it. Each button tells by its colour how far its upgrade is, and a click takes it
/// one step further.
class ROOT_UpgradesDebugPopup : public DebugPopup {
    DESCRIBED(ROOT_UpgradesDebugPopup, DebugPopup)
public:
    enum class UpgradesCategories { ItemUpgrades, LocationUpgrades };

protected:
    void Build() override;
    void Refresh() override { SetAllButtonsColors(); }

private:
    struct Upgrade {
        std::string id;
        std::string location;
        Ref<engine::Button> button;
        int cost = 0;                    ///< uses of one of these goods
        std::vector<std::string> items;  ///< none for a place
    };
    using Upgrades = std::vector<Upgrade>;
    using Change = void (ROOT_UpgradesDebugPopup::*)(const Upgrade& upgrade);

    void InitItemUpgrades();
    void InitLocationUpgrades();
    void Add(Upgrades& list, Upgrade upgrade, Change click);
    void BindButtons();
    void SetCategory(UpgradesCategories wanted);
    bool AreItemsShown() const { return category == UpgradesCategories::ItemUpgrades; }
    /// To all that are shown, or to those of a place.
    void ForAll(Change change, const std::string* location = nullptr);
    std::string ChosenLocation() const;

    static bool IsUnlocked(const Upgrade& upgrade);
    static bool IsUpgraded(const Upgrade& upgrade);
    void OnItemUpgradeButtonClick(const Upgrade& upgrade);
    void OnLocationUpgradeButtonClick(const Upgrade& upgrade);
    void UnlockItemUpgrade(const Upgrade& upgrade);
    void UpgradeItem(const Upgrade& upgrade);
    void ResetItemUpgrade(const Upgrade& upgrade);
    void PurchaseLocationUpgrade(const Upgrade& upgrade) { ToggleLocationUpgradePurchase(upgrade, true); }
    void RevertLocationUpgradePurchase(const Upgrade& upgrade) { ToggleLocationUpgradePurchase(upgrade, false); }
    static void ToggleLocationUpgradePurchase(const Upgrade& upgrade, bool toggle);
    static void RefreshNotifications();
    void SetAllButtonsColors() const;

    Ref<Object> upgradesContent;
    Ref<engine::Button> unlockAllButton;
    Ref<engine::Button> upgradeAllButton;
    Ref<engine::Button> unlockForLocationButton;
    Ref<engine::Button> upgradeForLocationButton;
    Ref<engine::Button> resetUpgradesButton;
    Ref<engine::Button> locationUpgradesCategoryButton;
    Ref<engine::Button> itemUpgradesCategoryButton;
    Ref<engine::DropDown> locationsDropdown;
    Color upgradedButtonColor{0, 0, 1, 1};
    Color unlockedButtonColor{0, 1, 0, 1};
    Color lockedButtonColor{1, 0, 0, 1};

    UpgradesCategories category = UpgradesCategories::ItemUpgrades;
    Upgrades itemUpgrades;
    Upgrades locationUpgrades;
};

}  // namespace Root

#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/IManager.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/level/upgrades/UpgradeNotifications.h"

namespace Mechanics {
class BaseUpgradesConfig;
}

namespace Root {

class BalanceParameterModifier;
class ROOT_UpgradeData;
struct ItemUpgradeData;
struct ROOT_UpgradesSheetData;

/// What a player's upgrades do in every genre: a thing that was used often can be raised from stage to stage, and
/// what is bought for a place adorns it. Each changes a balance value. The genre shows them in the scene.
///
/// It joins three sources by the upgrades' ids: the genre's tables have the numbers, its configuration the
/// pictures, and the player's profile what was reached. "counter_upg_2" is the second stage of "counter_upg"; stage
/// 0 is the thing as it was made.
class ROOT_UpgradesManager : public Component, public IManager {
    DESCRIBED(ROOT_UpgradesManager, Component)
public:
    using Upgrades = std::vector<ROOT_UpgradeData*>;
    using Rows = OrderedMap<std::string, std::vector<ROOT_UpgradesSheetData>>;

    // By the balance value that they change
    Rows CurrentLocationItemUpgradesSheetData;
    Rows CurrentLocationUpgradesSheetData;

    ROOT_UpgradesManager();
    ~ROOT_UpgradesManager() override;
    void Created() override;
    void Destroyed() override;
    void Init() override;

    // Ids
    /// Without a number it is the first one, as the thing was made.
    static int GetUpgradeStageByUpgradeId(const std::string& upgradeId);
    static std::string GetUpgradeIdWithoutStageByUpgradeId(const std::string& upgradeId);
    static std::string GetItemNameByUpgradeId(const std::string& upgradeId);
    static std::string GetItemCategoryByUpgradeId(const std::string& name) { return name + "_all"; }

    // The tables; none for a stage that they leave out
    static const ROOT_UpgradesSheetData* GetItemUpgradesSheetDataByUpgradeId(const std::string& upgradeId);
    static const ROOT_UpgradesSheetData* GetShopUpgradesSheetDataByUpgradeId(const std::string& upgradeId);
    static const ROOT_UpgradesSheetData* GetUpgradesSheetDataByMechanicType(MechanicsEnum genre,
                                                                            const std::string& upgradeId);
    /// One of what is loaded of a place.
    const ROOT_UpgradesSheetData* FindLocationRow(const std::string& upgradeId) const;
    /// The rows of what a place sells, also when nothing is played there.
    void LoadLocationUpgradeDataByLocationId(const std::string& location);

    // The configuration. "Current" is the place that is played
    /// Of the genre that is played; none for one without upgrades.
    static const Mechanics::BaseUpgradesConfig* CurrentMechanicUpgradesConfig();
    static bool TryGetUpgradeDataByItemName(MechanicsEnum genre, const std::string& itemName,
                                            ROOT_UpgradeData*& upgrade, const ItemUpgradeData*& look);
    static bool TryGetUpgradeIdWithoutStageByItemName(MechanicsEnum genre, const std::string& itemName,
                                                      std::string& id);
    /// Says so when there are upgrades, but none for this thing.
    static std::string GetUpgradeIdWithoutStageByItemName(MechanicsEnum genre, const std::string& itemName);
    static bool TryGetItemUpgradesDataByItemName(const std::string& itemName, Upgrades& upgrades);
    static bool TryGetItemUpgradesDataByUpgradeIdWithoutStage(const std::string& id, Upgrades& upgrades);
    static bool TryGetItemUpgradesDataListByLocationId(const std::string& location, Upgrades& upgrades);
    static bool TryGetShopUpgradesDataListByLocationId(const std::string& location, Upgrades& upgrades);
    /// Those that a higher stage is to be had of.
    static bool TryGetAllUnlockedUpgradesForCurrentLocation(Upgrades& upgrades);
    /// Behind its shop.
    static bool TryGetBackgroundForLocation(const std::string& location, Sprite*& background);
    static bool IsItemUpgraded(const std::string& spriteName, const std::string& location);

    // What was reached
    /// The highest stage that the uses so far allow; -1 for an unknown id.
    static int GetMaxAvailableLevel(const std::string& idWithoutStage);
    static bool IsUpgradedToMaxStage(const std::string& idWithoutStage);
    static int ShopUpgradesBoughtCount(const std::string& location);
    static int ItemsUpgradedToStageCount(const std::string& location, int stage);
    /// The player wants the thing to be as in this stage. Everybody hears of it.
    static void ChooseStage(const std::string& idWithoutStage, int stage, const std::vector<std::string>& itemNames,
                            const std::string& upgradeId);

    // What it changes
    static bool TryCreateModifier(const ROOT_UpgradesSheetData& row, const std::string& target,
                                  BalanceParameterModifier& modifier);
    std::vector<BalanceParameterModifier> CreateCustomTemporaryModifiersForLevel() const;
    /// For a value that belongs to a picture in place of an object.
    float ApplyUpgradeModifier(float value, const std::string& upgradeType, const std::string& itemToUpgrade) const;

    // Badges over things that can be more than they are
    void CreateFirstSeenUpgradeNotify(Object& item, const std::string& itemName);
    void CreateDefaultLocationUpgradeNotify(Object& item) { notifications.AddDefault(item); }
    void ToggleNotification(const std::string& idWithoutStage, UpgradeNotificationType type, bool show) {
        notifications.Toggle(idWithoutStage, type, show);
    }
    /// The player knows what can be had of these things now.
    void MarkAsSeen(const std::string& idWithoutStage, const std::vector<std::string>& itemNames);
    void RefreshAllNotifications(UpgradeNotificationType type);
    void ClearNotifications() { notifications.Clear(); }
    /// The player goes on to the level.
    void ClearUpgradeNotifications();
    /// One after another, each when the one before is closed, as soon as the player sees the room.
    void ShowUpgradePopups(const Upgrades& upgrades);

private:
    Routine AnnounceItself();
    Routine ShowPopupsInTurn(std::vector<Ref<ROOT_UpgradeData>> upgrades);
    void InitUpgradesForCurrentLevel(const std::string& levelId);
    void LoadItemSheetUpgradeDataForCurrentLocation();
    void ClearAfterLevel();
    void OnChangeUpgradeStage(int, int, const std::string& itemName, const std::string&);
    /// For the run that begins.
    void AddUpgradesModifiersToBalanceSystem();

    UpgradeNotifications notifications;
    Running popupsInTurn;
};

}  // namespace Root

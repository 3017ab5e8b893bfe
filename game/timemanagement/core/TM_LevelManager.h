#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/mechanics/BaseLevelManager.h"
#include "game/timemanagement/floor/service/ActionOperatives.h"
#include "game/timemanagement/floor/service/ItemCatalogue.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace Root {
class ROOT_PathWalker;
class ROOT_Timeline;
class ROOT_TimelineSheet;
}  // namespace Root

namespace TimeManagement {

class Item;
class OperativeTarget;
class TM_CheckoutRegister;
class TM_CritterSheet;
class TM_CustomerSheet;
class TM_CustomerTarget;
class TM_GameplayCore;
class TM_Operative;
class TM_OperativeHome;
class TM_OrderTarget;
class TM_OrderTargetChangingRoom;
class TM_OrderTargetsSheet;
class TM_OrdersSheet;
class TM_ProgressPoint;

/// Drives a level in which guests are served: loads its tables, makes the floor ready, plays its script and ends
/// it. Everybody on the floor finds the others here: places, stations, goods and workers.
///
/// Its code stands in two files: the level, and what stands on its floor.
class TM_LevelManager : public Mechanics::BaseLevelManager<TM_GameplayCore> {
    DESCRIBED(TM_LevelManager, Mechanics::BaseLevelManager<TM_GameplayCore>)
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

    TM_LevelManager();
    ~TM_LevelManager() override;

    // The level
    Routine LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                            bool asStoryLevel) override;
    Routine LoadAdditionalLocationSheets(
        std::string location, std::string documentId,
        std::shared_ptr<Root::AdditionalLocationSpreadSheet>& spreadsheet) override;
    std::vector<std::string> AllUsedScenes() const override;
    std::vector<std::string> AllUsedThemes() const override;
    std::vector<std::string> AllUsedActors() const override;
    bool GameplaySheetValid() const override;
    Routine ReloadData() override;
    void Init(const Root::StoryLevelSheetData* level) override;
    void Init(const Root::ROOT_LevelSheetData&) override {}
    void PrepareGameplay() override;
    void Pause() override;
    void Resume() override;
    bool IsLevelCompleted() const override;
    std::string WhyLost() const override;
    void OnLevelFailed() override;
    float OutroDelay() const override;
    void ClearAfterGameplay() override;
    void Clear() override;

    /// The script of the guests; none outside play.
    Root::ROOT_Timeline* GameplayTimeline() const { return gameplayTimeline; }
    // Its tables; each may be missing
    const TM_OrdersSheet* OrderSheet() const { return orderSheet.get(); }
    const TM_CustomerSheet* CustomerSheet() const { return customerSheet.get(); }
    const TM_CritterSheet* CritterSheet() const { return critterSheet.get(); }
    /// Somebody hides in the level.
    bool HasCritter() const;

    // What stands on the floor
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
    void StopTime(bool stop) override;
    void StartMechanicGameplay() override;
    void SkipMechanicGameplay() override;
    void FinishMechanicGameplay() override;

private:
    void PrepareComponentsForGameplay();
    void PrepareOrderTargets();
    void TakeCustomerPoints();
    void CollectItems();
    void SwitchOff(Object& thing);
    Root::ROOT_Timeline* MakeGameplayTimeline(bool asSkipped);

    std::shared_ptr<Root::ROOT_TimelineSheet> gameplaySheet;
    std::shared_ptr<TM_OrdersSheet> orderSheet;
    std::shared_ptr<TM_OrderTargetsSheet> orderTargetsSheet;
    std::shared_ptr<TM_CustomerSheet> customerSheet;
    std::shared_ptr<TM_CritterSheet> critterSheet;
    Ref<Root::ROOT_Timeline> gameplayTimeline;
    bool isStoryLevel = false;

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

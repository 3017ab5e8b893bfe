/*
 * Gives the rest of the game one interface to a player's belongings, while the data itself lives
 * in the slot reached through SlotInUse. That base is virtual, so a class that also derives from
 * LevelProgress has a single SlotInUse and both halves work on the same slot. Getters that return
 * a reference or fill a pointer hand out the slot's own data, so writing through a non-const one
 * changes the slot directly, without a save.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/profile/SlotInUse.h"

namespace Root {

// Declarations are enough here, as these types appear only behind pointers and references or as
// arguments of containers that are themselves returned by reference.
class Resources;
class ROOT_Achievement;
class ROOT_CollectiblesSlotData;
struct CharacterSlotsSheetData;
struct CharactersSheetData;
struct ROOT_AchievementSlotData;
struct ROOT_NotificationsQueueData;
// A scoped enum declared like this is already a complete type, so it can be passed by value
// without its list of values.
enum class MechanicsEnum;
enum class ROOT_AchievementStageStatusEnum;

/// What a player has got on the way, besides levels: lessons learnt, things seen, bought and worn, achievements,
/// and the badges that tell of what is new.
class PlayerBelongings : public virtual SlotInUse {
public:
    // Tutorials
    const std::vector<std::string>& SeenTutorials();
    void SetSeenTutorials(const std::vector<std::string>& tutorials);
    void AddSeenTutorial(const std::string& tutorialId);
    void AddTutorialPackageData(const std::string& packageId);
    // Does not save, unlike AddTutorialPackageData.
    void RemoveTutorialPackageData(const std::string& packageId);
    bool CheckTutorialPackageCompleted(const std::string& packageId);

    // Items and upgrades
    void AddSeenItem(const std::string& name, const std::string& state);
    void AddItemUsage(const std::string& itemName);
    // 0 for an item that was never used.
    int GetUsageCountForItem(const std::string& itemName);
    void SetUpgradeStageForUpgradeId(const std::string& upgradeId, int stage);
    int GetUpgradeStageForUpgradeId(const std::string& upgradeId);
    /// A lower stage than the stored one changes nothing.
    void AddUpgradedItem(const std::string& itemName, int stage);
    // 0 when no stage was stored, which a stored 0 looks just like.
    int GetHighestStageForUpgradedItem(const std::string& upgradeIdWithoutStage);
    bool IsLocationUpgradeBought(const std::string& upgradeId);
    void AddUpgradePopupShown(const std::string& upgradeId);

    // Characters and equipment
    const std::string& CurrentCharacterId();
    void SetCurrentCharacterId(const std::string& characterId);
    const CharactersSheetData* GetCharacterSheetData(const std::string& characterId) const;
    const CharactersSheetData* GetCurrentCharacterSheetData();
    bool TryGetCurrentCharacterSheetData(const CharactersSheetData*& data);
    bool IsPlayerCharacter(const Component& actor) const;
    const CharacterSlotsSheetData* GetCharacterSlotsSheetDataByCharacterClass(
        MechanicsEnum mechanic, const std::string& characterClass) const;
    const CharacterSlotsSheetData* GetCurrentCharacterSlotsSheetData(MechanicsEnum mechanic);
    // True when the mechanic's slots sheet has a row for the current character's class.
    bool CanUseInventory(MechanicsEnum mechanic) { return GetCurrentCharacterSlotsSheetData(mechanic); }
    void SaveItemToInventory(int place, const std::string& itemName);
    const OrderedMap<int, std::string>& AllEquippedItems();
    // Empty when nothing was ever put in that place.
    std::string GetEquippedItemForSlot(int place);

    Resources& PlayersResources();

    // Achievements
    OrderedMap<std::string, ROOT_AchievementSlotData>& GetAchievementsSlotData();
    // When false, data is null; when true, it points to the record in the slot.
    bool TryGetAchievementSlotData(const std::string& achievementId, ROOT_AchievementSlotData*& data);
    void SetAchievementProgress(const ROOT_Achievement* achievement, int progress);
    std::vector<ROOT_Achievement*> GetAchievementsWithStagesStatus(ROOT_AchievementStageStatusEnum status,
                                                                   bool includeStory);
    std::vector<ROOT_Achievement*> GetUnlockedAchievements(bool includeStory);
    void ResetAchievement(ROOT_Achievement* achievement);
    /// Only tells the others.
    void ResetAchievements(const std::vector<ROOT_Achievement*>& achievements);
    void LoadAchievements();
    /// -1 when none was taken.
    int GetStageRewardTakenOfAchievement(const std::string& achievementId);
    void IncreaseStageRewardTakenOfAchievement(const std::string& achievementId);
    void SetStageRewardTakenOfAchievement(const std::string& achievementId, int stage);

    // Collectibles
    bool TryGetCollectibleData(const std::string& scene, ROOT_CollectiblesSlotData*& data);
    // Returns the record already there, if any, so it can be called again for the same scene.
    ROOT_CollectiblesSlotData& AddCollectibleData(const std::string& scene);

    // Badges
    const OrderedSet<std::string>& Notifications();
    std::vector<ROOT_NotificationsQueueData>& NotificationsQueue();
    bool TryToAddNotification(const std::string& path);
    /// Whether some badge has the name as a whole part of its path.
    bool IsNotificationActive(std::string_view name);
    /// Whatever ends with the path.
    void RemoveNotification(std::string_view path);
    static bool IsPartOfPath(std::string_view path, std::string_view name);
    static bool IsNotificationPath(std::string_view path, std::string_view subPath);

protected:
    // Protected and not virtual: an object can't be deleted through a pointer to this class, only
    // as the type that derives from it.
    ~PlayerBelongings() = default;

private:
    bool TryGetAchievementByID(const std::string& id, ROOT_Achievement*& achievement) const;
};

}  // namespace Root

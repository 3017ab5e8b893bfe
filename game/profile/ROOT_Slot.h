#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_AchievementSlotData.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_NotificationsSlotData.h"
#include "game/profile/Resources.h"
#include "game/profile/SlotData.h"

namespace Root {

/// Everything that one player has achieved and chosen. This record is the save file: its members stand there under
/// these names and in this order, so they keep both. What a new feature saves is a SlotData of its own.
class ROOT_Slot {
public:
    RECORD(ROOT_Slot)
    using Names = OrderedSet<std::string>;

    /// A new player, with a locked record for each level of the story.
    explicit ROOT_Slot(const std::string& name = "");

    std::string saveVersion = CONSTANTS::defaultSaveVersion;
    std::string playerName = CONSTANTS::DEFAULT_PLAYER_NAME;
    OrderedMap<std::string, int> achievementsStageRewardsTaken;
    OrderedMap<std::string, ROOT_AchievementSlotData> achievementSlotData;
    Resources resources;
    OrderedMap<std::string, LevelData> levelsDatas;  ///< in the order of the story
    std::optional<std::string> lastPlayedLevel;
    bool showHints = true;
    bool playMusic = true;
    bool playSound = true;
    bool showSpendResourcesWarning = true;
    bool showEventTutorials = true;
    OrderedMap<std::string, std::string> seenItems;
    std::vector<std::string> seenUITutorials;
    Names completedTutorialPackages;
    bool showTutorials = true;
    Names discoveredLocations;
    int isIntroWatched = CONSTANTS::CUTSCENE_NOT_SEEN;
    int isOutroWatched = CONSTANTS::CUTSCENE_NOT_SEEN;
    float soundVolume = 0.5F;
    float musicVolume = 0.5F;
    int completedLevelObjectives = 0;
    OrderedMap<std::string, ROOT_CollectiblesSlotData> collectiblesData;  ///< by scene
    ROOT_NotificationsSlotData notificationsData;
    std::string characterId;
    OrderedMap<int, std::string> equippedItems;  ///< by place in the inventory
    OrderedMap<std::string, int> itemUpgrades;
    OrderedMap<std::string, int> itemUsage;
    Names locationUpgrades;
    OrderedMap<std::string, int> upgradedItems;  ///< the highest stage of each
    Names upgradePopupShown;

    Root::Difficulty Difficulty() const;
    void SetDifficulty(Root::Difficulty newDifficulty) { difficulty = static_cast<int>(newDifficulty); }

    /// The first player has a place before anybody has given him a name.
    bool IsNamed() const { return !others.contains(UNNAMED_KEY); }
    void SetNamed(bool isNamed);

    std::string Serialize() const;
    /// The whole record as it stands in its file.
    engine::Json ToJson() const;
    /// Brings the level records in line with the present story: each of its levels has one, in its order.
    void UpdateData();

    /// Features keep their own records here, each under its key.
    void AddSlotData(const std::string& key, std::unique_ptr<SlotData> data) { _slotData[key] = std::move(data); }
    template <class T>
    bool TryGetSlotData(const std::string& key, T*& data) const {
        const std::unique_ptr<SlotData>* const stored = _slotData.Find(key);
        data = stored ? dynamic_cast<T*>(stored->get()) : nullptr;
        return data;
    }

private:
    static constexpr const char* UNNAMED_KEY = "isUnnamed";  ///< stands in a save only while it is true

    OrderedMap<std::string, std::unique_ptr<SlotData>> _slotData;
    int difficulty = static_cast<int>(Root::Difficulty::Medium);
    /// Of levels that the story doesn't have now: another version's, or one whose row has a mistake.
    OrderedMap<std::string, LevelData> absentLevels;
    engine::Json others;  ///< what another version of the game has saved
};

}  // namespace Root

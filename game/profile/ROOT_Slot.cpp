#include "game/profile/ROOT_Slot.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/profile/SlotJsonConverter.h"
#include "game/profile/Tables.h"

namespace Root {

DESCRIBE(ROOT_Slot) {
    FIELDS(saveVersion, playerName, achievementsStageRewardsTaken, achievementSlotData, resources, levelsDatas,
           lastPlayedLevel, showHints, playMusic, playSound, showSpendResourcesWarning, showEventTutorials,
           seenItems, seenUITutorials, completedTutorialPackages, showTutorials, discoveredLocations);
    FIELDS(isIntroWatched, isOutroWatched, soundVolume, musicVolume, completedLevelObjectives, collectiblesData,
           notificationsData, characterId, equippedItems, itemUpgrades, itemUsage, locationUpgrades, upgradedItems,
           upgradePopupShown, _slotData);
    fields.Add("Difficulty", &Self::difficulty);
    fields.KeepOthers(&Self::others);
}

namespace {

LevelData NewLevel(const std::string& id) {
    ROOT_LevelData root;
    root.stars.clear();
    root.levelType = tables::GenreOf(id);
    return {std::move(root), nullptr};
}

/// A level may have gained stars since the save was written, and its genre a record of its own.
void Complete(LevelData& level, const StoryLevelSheetData& row) {
    std::vector<int>& stars = level.RootData().stars;
    if (std::ssize(stars) < row.StarsCount) stars.resize(static_cast<std::size_t>(row.StarsCount), -1);
    std::unique_ptr<MechanicLevelData> mechanic;
    if (!level.MechanicData() &&
        MechanicsConnector::TryCreateMechanicLevelData(level.RootData().levelType, mechanic))
        level.SetMechanicData(std::move(mechanic));
}

}  // namespace

ROOT_Slot::ROOT_Slot(const std::string& name) {
    if (!name.empty()) playerName = name;
    UpdateData();
}

Root::Difficulty ROOT_Slot::Difficulty() const {
    const bool isKnown = difficulty >= 0 && difficulty <= static_cast<int>(Root::Difficulty::Hard);
    return isKnown ? static_cast<Root::Difficulty>(difficulty) : Root::Difficulty::Easy;
}

void ROOT_Slot::UpdateData() {
    if (static_cast<int>(Difficulty()) != difficulty) {
        Report::CodeError("Difficulty is set to {0}. This shouldn't happen!", difficulty);
        SetDifficulty(Difficulty());
    }
    const std::shared_ptr<ROOT_StoryLevelsSheet>& story = tables::StoryLevels();
    if (!story) return;
    OrderedMap<std::string, LevelData> known;
    std::swap(known, levelsDatas);
    for (auto& [id, data] : absentLevels) known[id] = std::move(data);
    absentLevels.Clear();
    for (const auto& [id, row] : story->Rows) {
        LevelData* const present = known.Find(id);
        LevelData& level = levelsDatas[id] = present ? std::move(*present) : NewLevel(id);
        Complete(level, row);
    }
    for (auto& [id, data] : known)
        if (!levelsDatas.Contains(id)) absentLevels[id] = std::move(data);
}

engine::Json ROOT_Slot::ToJson() const {
    engine::Json json = engine::Value<ROOT_Slot>::Write(*this);
    engine::Json& levels = json["levelsDatas"];
    for (const auto& [id, data] : absentLevels) levels[id] = engine::Value<LevelData>::Write(data);
    return json;
}

std::string ROOT_Slot::Serialize() const {
    return SlotJsonConverter::ToText(ToJson());
}

}  // namespace Root

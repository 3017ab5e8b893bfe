/*
 * Keeps a player's saved record in step with the story and turns it into JSON. UpdateData sorts
 * the level records into those the story has, in its order, and those it lacks, which are set
 * aside. ToJson writes both groups under one key, so progress in a level that is gone for now
 * survives a save and is found again when the level returns.
 */
#include "game/profile/ROOT_Slot.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/profile/SlotJsonConverter.h"

namespace Root {

DESCRIBE(ROOT_Slot) {
    FIELDS(saveVersion, playerName, achievementsStageRewardsTaken, achievementSlotData, resources, levelsDatas,
           lastPlayedLevel, showHints, playMusic, playSound, showSpendResourcesWarning, showEventTutorials,
           seenItems, seenUITutorials, completedTutorialPackages, showTutorials, discoveredLocations);
    FIELDS(isIntroWatched, isOutroWatched, soundVolume, musicVolume, completedLevelObjectives, collectiblesData,
           notificationsData, characterId, equippedItems, itemUpgrades, itemUsage, locationUpgrades, upgradedItems,
           upgradePopupShown, _slotData);
    // Added by hand, since its key in the save differs from the member's name.
    fields.Add("Difficulty", &Self::difficulty);
    fields.KeepOthers(&Self::others);
}

namespace {

LevelData NewLevel() {
    ROOT_LevelData root;
    // Starts without stars, so that AddStars fills in all of them as -1.
    root.stars.clear();
    return {std::move(root), nullptr};
}

/// A level may have moved to another genre since the save was written: then that genre's record is a new one.
void SetGenre(LevelData& level, const std::string& genre) {
    if (genre.empty()) return;  // its row has a mistake today
    const bool isAnother = std::exchange(level.RootData().levelType, genre) != genre;
    const MechanicLevelData* const present = level.MechanicData();
    std::unique_ptr<MechanicLevelData> own;
    const bool hasOwn = MechanicsConnector::TryCreateMechanicLevelData(genre, own);
    const bool isOwn = present && hasOwn && &present->GetType() == &own->GetType();
    // A genre with its own kind of record replaces one of another type or a missing one. A genre
    // without leaves the record alone unless the genre has changed.
    if (hasOwn ? !isOwn : isAnother) level.SetMechanicData(std::move(own));
}

/// It may have gained stars too.
void AddStars(std::vector<int>& stars, int count) {
    // Grows but never shrinks: 1, 0 with a count of 3 becomes 1, 0, -1.
    if (std::ssize(stars) < count) stars.resize(static_cast<std::size_t>(count), -1);
}

}  // namespace

ROOT_Slot::ROOT_Slot(const std::string& name) {
    if (!name.empty()) playerName = name;
    UpdateData();
}

Root::Difficulty ROOT_Slot::Difficulty() const {
    // A saved number outside the enum reads as Easy, though a new record starts at Medium.
    const bool isKnown = difficulty >= 0 && difficulty <= static_cast<int>(Root::Difficulty::Hard);
    return isKnown ? static_cast<Root::Difficulty>(difficulty) : Root::Difficulty::Easy;
}

void ROOT_Slot::SetNamed(bool isNamed) {
    if (!isNamed)
        others[UNNAMED_KEY] = true;
    else if (!IsNamed())
        others.erase(UNNAMED_KEY);
}

void ROOT_Slot::UpdateData() {
    if (static_cast<int>(Difficulty()) != difficulty) {
        Report::CodeError("Difficulty is set to {0}. This shouldn't happen!", difficulty);
        SetDifficulty(Difficulty());
    }
    const std::shared_ptr<ROOT_StoryLevelsSheet>& story = tables::StoryLevels();
    // Without the story table the level records stay as they are.
    if (!story) return;
    OrderedMap<std::string, LevelData> known;
    std::swap(known, levelsDatas);
    // Records set aside earlier join the search, so a level that is back gets its old progress.
    for (auto& [id, data] : absentLevels) known[id] = std::move(data);
    absentLevels.Clear();
    for (const auto& [id, row] : story->Rows) {
        LevelData* const present = known.Find(id);
        LevelData& level = levelsDatas[id] = present ? std::move(*present) : NewLevel();
        SetGenre(level, LevelIds::GenreOf(id));
        AddStars(level.RootData().stars, row.StarsCount);
    }
    // Records moved into the story's list above are skipped here; the rest are set aside.
    for (auto& [id, data] : known)
        if (!levelsDatas.Contains(id)) absentLevels[id] = std::move(data);
}

engine::Json ROOT_Slot::ToJson() const {
    engine::Json json = engine::Value<ROOT_Slot>::Write(*this);
    auto& levels = json["levelsDatas"].get_ref<engine::Json::object_t&>();
    for (const auto& [id, data] : absentLevels)  // straight to the end: none of them is there yet
        levels.push_back({id, engine::Value<LevelData>::Write(data)});
    return json;
}

std::string ROOT_Slot::Serialize() const {
    return SlotJsonConverter::ToText(ToJson());
}

}  // namespace Root

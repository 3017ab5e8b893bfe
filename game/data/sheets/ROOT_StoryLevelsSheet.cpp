/*
 * Reads the story levels with their star thresholds and rewards, and checks that the levels can be
 * opened. The header is searched first for numbered star and reward columns, whose indices
 * ParseRow then uses for each row. Medium stars set the star count that the other difficulties
 * must reach. Once all rows are in, the unlock lists are checked for missing levels and circles.
 * Lookups on the object use its own rows, while the static ones go through the game's loaded story
 * table.
 */
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {
namespace {

constexpr std::array difficulties{Difficulty::Easy, Difficulty::Medium, Difficulty::Hard};

/// The letter at the end of a column's name.
char LetterOf(Difficulty difficulty) {
    return engine::NameOf(difficulty).front();
}

}  // namespace

bool StoryLevelSheetData::TryGetStarsThresholds(Difficulty difficulty, const std::vector<int>*& thresholds) const {
    const auto index = static_cast<std::size_t>(difficulty);
    // The range test has to come first, as it guards the array access. The pointer handed out
    // leads into this row.
    const bool isThere = index < difficultyToStarsThresholds.size() && difficultyToStarsThresholds[index];
    thresholds = isThere ? &*difficultyToStarsThresholds[index] : nullptr;
    return isThere;
}

bool StoryLevelSheetData::TryGetVirtualCurrencyReward(int index, int& reward) const {
    // With two rewards, indexes 0 and 1 are there; -1 and 2 give false and a reward of 0.
    const bool isThere = index >= 0 && index < static_cast<int>(virtualCurrencyRewards.size());
    reward = isThere ? virtualCurrencyRewards[static_cast<std::size_t>(index)] : 0;
    return isThere;
}

const StoryLevelSheetData* ROOT_StoryLevelsSheet::RowOf(const std::string& levelID) {
    return tables::StoryLevels() ? tables::StoryLevels()->Rows.Find(levelID) : nullptr;
}

bool ROOT_StoryLevelsSheet::HasStars(const std::string& levelID, Difficulty difficulty) {
    const std::vector<int>* thresholds = nullptr;
    const StoryLevelSheetData* const row = RowOf(levelID);
    // An empty list counts as no stars: ParseRow stores a medium list even for a level with no
    // thresholds.
    return row && row->TryGetStarsThresholds(difficulty, thresholds) && !thresholds->empty();
}

bool ROOT_StoryLevelsSheet::TryGetStarsThresholds(const std::string& levelID, Difficulty difficulty,
                                                  const std::vector<int>*& thresholds) const {
    // Cleared here because the inner call, which also sets it, is skipped for an unknown level.
    thresholds = nullptr;
    const StoryLevelSheetData* const data = Rows.Find(levelID);
    return data && data->TryGetStarsThresholds(difficulty, thresholds);
}

int ROOT_StoryLevelsSheet::GetPremiumResourceForDifficulty(const std::string& levelID,
                                                           Difficulty difficulty) const {
    const StoryLevelSheetData* const data = Rows.Find(levelID);
    if (!data) return 0;
    switch (difficulty) {
        case Difficulty::Easy: return data->premiumCurrencyRewardEasy;
        case Difficulty::Medium: return data->premiumCurrencyRewardMedium;
        case Difficulty::Hard: return data->premiumCurrencyRewardHard;
    }
    // Reached only by a value outside the three cases; it equals the default reward.
    return 1;
}

bool ROOT_StoryLevelsSheet::TryGetVirtualCurrencyReward(const std::string& levelID, int index, int& reward) const {
    reward = 0;
    const StoryLevelSheetData* const data = Rows.Find(levelID);
    return data && data->TryGetVirtualCurrencyReward(index, reward);
}

bool ROOT_StoryLevelsSheet::IsIntroWithContent(const std::string& levelId) const {
    const StoryLevelSheetData* const data = Rows.Find(levelId);
    return data && data->introStartScene;
}

bool ROOT_StoryLevelsSheet::IsOutroWithContent(const std::string& levelId) const {
    const StoryLevelSheetData* const data = Rows.Find(levelId);
    return data && data->outroStartScene;
}

void ROOT_StoryLevelsSheet::LoadLevelNumbers() {
    const ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // Without a profile the numbers stay as they were, so this has to be called again once there
    // is one.
    if (!profile) return;
    for (auto& [level, data] : Rows) data.levelNumber = profile->GetLevelNumber(level);
}

void ROOT_StoryLevelsSheet::PrepareColumnsIndices(const SheetRowAccessor& columnNames) {
    RowBasedSheet::PrepareColumnsIndices(columnNames);
    // StarColumns indexes this array by the value of the difficulty, so the order must follow the
    // enum. Medium accepts two spellings, such as "#S1" and "#S1M".
    difficultyToStarIndices = {FindNumberedColumns(columnNames, {"#S{0}E"}),
                               FindNumberedColumns(columnNames, {"#S{0}", "#S{0}M"}),
                               FindNumberedColumns(columnNames, {"#S{0}H"})};
    virtualCurrencyRewardIndices = FindNumberedColumns(columnNames, {"#VC{0}"});
    // Compares numbers of columns, not of filled cells, and only reports: three "#VC" columns
    // beside two hard star columns give a message, and loading goes on.
    const std::size_t rewards = virtualCurrencyRewardIndices.size();
    if (rewards > 0)
        for (const Difficulty difficulty : difficulties)  // a table may leave a difficulty out
            if (!StarColumns(difficulty).empty() && StarColumns(difficulty).size() != rewards)
                LogRowError(
                    engine::Format("Number columns stars for difficulty: {0} & virtual currency is different!",
                                   engine::NameOf(difficulty)));
    if (StarColumns(Difficulty::Medium).empty())
        LogError("Missing default/medium stars columns", "e.x. #S1 or S1M");
}

std::vector<int> ROOT_StoryLevelsSheet::ReadStars(const SheetRowAccessor& row, Difficulty difficulty) {
    std::vector<int> thresholds;
    int star = 0;
    for (const int column : StarColumns(difficulty)) {
        // Counted before the blank test, so a bad third cell is reported as star 3 even if the
        // second is blank.
        ++star;
        const SheetCellAccessor cell = row.At(column);
        if (cell.IsBlank()) continue;
        // An unreadable threshold is reported and left out, which shortens the list. For easy or
        // hard that can drop it below the medium count and cost the whole level.
        if (const std::optional<int> threshold = cell.Int())
            thresholds.push_back(*threshold);
        else
            LogRowColumnError(engine::Format("#S{0}{1}", star, LetterOf(difficulty)),
                              "Was not able to parse value into int");
    }
    return thresholds;
}

bool ROOT_StoryLevelsSheet::TryReadStars(const SheetRowAccessor& row, Difficulty difficulty,
                                         StoryLevelSheetData& data) {
    // No columns for this difficulty is no error: the entry stays unset, and lookups then report
    // no stars.
    if (StarColumns(difficulty).empty()) return true;
    std::vector<int> thresholds = ReadStars(row, difficulty);
    // Signed, since it may fall below zero: two thresholds against three medium ones give -1, and
    // the level is refused.
    const auto surplus = static_cast<std::ptrdiff_t>(thresholds.size()) - data.StarsCount;
    if (surplus < 0) {
        LogError(
            engine::Format("{0} stars count doesn't match with medium stars count", engine::NameOf(difficulty)));
        return false;
    }
    // Extra thresholds go from the front: 10, 20, 30, 40 against three medium stars leaves 20, 30,
    // 40.
    thresholds.erase(thresholds.begin(), thresholds.begin() + surplus);
    data.difficultyToStarsThresholds[static_cast<std::size_t>(difficulty)] = std::move(thresholds);
    return true;
}

bool ROOT_StoryLevelsSheet::TryReadRewards(const SheetRowAccessor& row, StoryLevelSheetData& data) {
    int number = 0;
    for (const int column : virtualCurrencyRewardIndices) {
        ++number;
        const SheetCellAccessor cell = row.At(column);
        // Blanks leave no gap: cells 5, blank, 7 become the rewards at indexes 0 and 1.
        if (cell.IsBlank()) continue;
        const std::optional<int> reward = cell.Int();
        // Stricter than for stars: one unreadable reward makes the caller refuse the level.
        if (!reward) {
            LogRowColumnError(engine::Format("#VC{0}", number), "Was not able to parse value into int");
            return false;
        }
        data.virtualCurrencyRewards.push_back(*reward);
    }
    return true;
}

std::pair<std::string, StoryLevelSheetData> ROOT_StoryLevelsSheet::ParseRow(const SheetRowAccessor& row,
                                                                            bool& isValid) {
    StoryLevelSheetData data;
    data.level = row.At(levelIx).Trimmed();
    // Refused until the end, so each early return below drops the row.
    isValid = false;
    if (data.level.empty() || LevelIds::IsDebugLevel(data.level)) return {};

    // Medium has to be read first, because TryReadStars measures the other difficulties against
    // StarsCount.
    std::vector<int> thresholds = ReadStars(row, Difficulty::Medium);
    data.StarsCount = static_cast<int>(thresholds.size());
    data.difficultyToStarsThresholds[static_cast<std::size_t>(Difficulty::Medium)] = std::move(thresholds);
    if (!TryReadStars(row, Difficulty::Easy, data) || !TryReadStars(row, Difficulty::Hard, data) ||
        !TryReadRewards(row, data))
        return {};

    data.number = row.At(numberIx).Trimmed();
    data.unlockBy = row.AtOrNull(unlockByIx).AsArrayOfStrings();
    data.premiumCurrencyRewardEasy = row.AtOrNull(premiumCurrencyEasyIx).Int().value_or(1);
    data.premiumCurrencyRewardMedium = row.AtOrNull(premiumCurrencyMediumIx).Int().value_or(1);
    data.premiumCurrencyRewardHard = row.AtOrNull(premiumCurrencyHardIx).Int().value_or(1);
    // A missing optional column has a negative index and means the scene exists. The test also
    // keeps At from being called with that index.
    data.introStartScene = introStartSceneIx < 0 || !row.At(introStartSceneIx).IsBlank();
    data.outroStartScene = outroStartSceneIx < 0 || !row.At(outroStartSceneIx).IsBlank();
    // The first row with an id is kept; later ones are reported and dropped.
    if (Rows.Contains(data.level)) {
        LogRowColumnError(levelIx.Name, "More than one level with ID: " + data.level + " was found!");
        return {};
    }
    isValid = true;
    return {data.level, std::move(data)};
}

void ROOT_StoryLevelsSheet::OnParsingCellsFinished() {
    const auto report = [this](const std::string& level, const auto&... why) {
        Report::SheetError(engine::Format("{0} | Column: {1} | Level: {2} ", SheetName, unlockByIx.Name, level),
                           why...);
    };
    bool areInOrder = true;  // then none can wait for itself
    for (const auto& [id, row] : Rows)
        for (const std::string& before : row.unlockBy) {
            const StoryLevelSheetData* const earlier = Rows.Find(before);
            // Rows holds accepted levels only, so waiting for a debug level or a refused row is
            // reported too.
            if (!earlier) report(id, "The level never opens, as it waits for one that isn't there:", before);
            // Compares addresses: if each awaited level lies before the one waiting for it, no
            // circle is possible and the slower search is skipped. A level that names itself fails
            // this test, as the addresses are equal.
            areInOrder &= earlier < &row;
        }
    if (areInOrder) return;
    for (const auto& [id, row] : Rows)
        if (WaitsForItself(id)) report(id, "The level never opens, as it waits for itself");
}

bool ROOT_StoryLevelsSheet::WaitsForItself(const std::string& level) const {
    // Serves as both the queue and the record of levels already seen. If A waits for B, B for C
    // and C for A, it grows from B to B, C, A, and the third step finds A.
    std::vector<std::string> before = Rows.At(level).unlockBy;
    // Goes by index because the list grows inside the loop, which could invalidate iterators.
    for (std::size_t i = 0; i < before.size(); ++i) {
        if (before[i] == level) return true;
        const StoryLevelSheetData* const row = Rows.Find(before[i]);
        for (const std::string& earlier : row ? row->unlockBy : std::vector<std::string>())
            if (std::ranges::find(before, earlier) == before.end()) before.push_back(earlier);
    }
    return false;
}

}  // namespace Root

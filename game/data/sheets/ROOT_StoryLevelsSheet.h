#pragma once

#include <array>

#include "game/core/genre/MechanicsEnum.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// One level of the story: what opens it, the scores for its stars, and what they bring.
struct StoryLevelSheetData {
    int levelNumber = 0;  ///< its place in the story, once the player's profile is there
    std::string level;
    std::string number;  ///< as the player sees it
    std::vector<std::string> unlockBy;
    int premiumCurrencyRewardEasy = 1;
    int premiumCurrencyRewardMedium = 1;
    int premiumCurrencyRewardHard = 1;
    bool introStartScene = true;
    bool outroStartScene = true;
    int StarsCount = 0;

    /// None for a difficulty that the level has no stars for.
    bool TryGetStarsThresholds(Difficulty difficulty, const std::vector<int>*& thresholds) const;
    /// For the star of this index, from 0 on.
    bool TryGetVirtualCurrencyReward(int index, int& reward) const;

private:
    friend class ROOT_StoryLevelsSheet;
    std::vector<int> virtualCurrencyRewards;
    std::array<std::optional<std::vector<int>>, 3> difficultyToStarsThresholds;
};

/// Every level of the story once, by id, in the order of play. Debug levels ("1_4_d") are left out.
class ROOT_StoryLevelsSheet : public DictionaryBasedSheet<std::string, StoryLevelSheetData> {
public:
    /// In the game's own story; none for a level outside it, or while it isn't loaded.
    static const StoryLevelSheetData* RowOf(const std::string& levelID);
    /// A level may have none, or none at this difficulty.
    static bool HasStars(const std::string& levelID, Difficulty difficulty);

    bool TryGetStarsThresholds(const std::string& levelID, Difficulty difficulty,
                               const std::vector<int>*& thresholds) const;
    /// 0 for an unknown level.
    int GetPremiumResourceForDifficulty(const std::string& levelID, Difficulty difficulty) const;
    bool TryGetVirtualCurrencyReward(const std::string& levelID, int index, int& reward) const;
    bool IsIntroWithContent(const std::string& levelId) const;
    bool IsOutroWithContent(const std::string& levelId) const;
    /// Asks the player's profile for the number of each level.
    void LoadLevelNumbers();
    /// Tells of levels that never open: they wait for one that isn't there, or for themselves.
    void OnParsingCellsFinished() override;

protected:
    void PrepareColumnsIndices(const SheetRowAccessor& columnNames) override;
    std::pair<std::string, StoryLevelSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    bool WaitsForItself(const std::string& level) const;  ///< also by way of others
    const std::vector<int>& StarColumns(Difficulty difficulty) const {
        return difficultyToStarIndices[static_cast<std::size_t>(difficulty)];
    }
    std::vector<int> ReadStars(const SheetRowAccessor& row, Difficulty difficulty);
    // False when the level can't be used
    bool TryReadStars(const SheetRowAccessor& row, Difficulty difficulty, StoryLevelSheetData& data);
    bool TryReadRewards(const SheetRowAccessor& row, StoryLevelSheetData& data);

    SheetColumn levelIx{*this, "#level"};
    SheetColumn numberIx{*this, "#number"};
    SheetColumn unlockByIx{*this, "#unlockBy", SheetColumn::Optional};
    SheetColumn premiumCurrencyEasyIx{*this, "#PCE", SheetColumn::Optional};
    SheetColumn premiumCurrencyMediumIx{*this, "#PCM", SheetColumn::Optional};
    SheetColumn premiumCurrencyHardIx{*this, "#PCH", SheetColumn::Optional};
    SheetColumn introStartSceneIx{*this, "#introStartScene", SheetColumn::Optional};
    SheetColumn outroStartSceneIx{*this, "#outroStartScene", SheetColumn::Optional};
    std::array<std::vector<int>, 3> difficultyToStarIndices;
    std::vector<int> virtualCurrencyRewardIndices;
};

}  // namespace Root

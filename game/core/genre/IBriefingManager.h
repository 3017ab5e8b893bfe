/*
 * Pure interface between the briefing popup and a genre. One call prepares data for a level id,
 * three calls return reward placeholders for the popup they are given, and the last ones deal with
 * the popup's look, its opening and its closing.
 */
#pragma once

#include <string>
#include <vector>

namespace Root {
class LevelData;
class ROOT_BriefingPopup;
class RewardPlaceHolder;
// Declared without its values, which is enough to pass it on; code that names a difficulty needs
// the full definition.
enum class Difficulty;
struct ROOT_LevelData;
}  // namespace Root

namespace Mechanics {

/// What a genre puts into the briefing before its levels.
class IBriefingManager {
public:
    virtual ~IBriefingManager() = default;
    using Rewards = std::vector<Root::RewardPlaceHolder*>;

    virtual void PrepareMechanicBriefingData(const std::string& levelId) = 0;
    // The result holds plain pointers, so destroying the vector destroys no placeholder. Main
    // rewards come from ROOT_LevelData, the other two kinds from LevelData.
    virtual Rewards PrepareAndSpawnMainRewards(const Root::ROOT_LevelData& data, Root::ROOT_BriefingPopup& popup,
                                               Root::Difficulty difficulty, const std::string& levelId) = 0;
    virtual Rewards PrepareAndSpawnBonusRewards(const Root::LevelData& data, Root::ROOT_BriefingPopup& popup,
                                                Root::Difficulty difficulty, const std::string& levelId) = 0;
    virtual Rewards PrepareAndSpawnAdditionalRewards(const Root::LevelData& data, Root::ROOT_BriefingPopup& popup,
                                                     Root::Difficulty difficulty, const std::string& levelId) = 0;
    virtual void PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) = 0;
    virtual void OnBriefingOpenAction(const std::string& levelId) = 0;
    virtual void OnBriefingClosedAction() = 0;
};

}  // namespace Mechanics

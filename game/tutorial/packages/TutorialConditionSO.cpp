/*
 * Answers whether the player's present state allows a tutorial package to begin. Each check reads
 * the profile, the resources or the level being played at the moment it is asked, and keeps
 * nothing between calls. Where there is an expectedValue, the check first finds out whether
 * something is so and then compares, so false asks for the opposite.
 */
#include "game/tutorial/packages/TutorialConditionSO.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/profile/ROOT_AchievementSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/tutorial/packages/TutorialPackageSO.h"

namespace TutorialSystemPrototype {

using Root::Managers;
using Root::Report;

DESCRIBE(TutorialConditionSO) {}
DESCRIBE(AchievementUnlockedConditionSO) {
    FIELDS(expectedValue, anyAchievement, achievementID);
}
DESCRIBE(BuildTypeConditionSO) {
    FIELDS(vanillaBuild);
}
DESCRIBE(CurrentLevelConditionSO) {
    FIELDS(useLevelsList, levelID, levelsID);
}
DESCRIBE(EnoughResourcesConditionSO) {
    FIELDS(resourceName, amount);
}
DESCRIBE(LevelCompleteConditionSO) {
    FIELDS(levelID, expectedValue);
}
DESCRIBE(PlatformConditionSO) {
    FIELDS(platformType);
}
DESCRIBE(PurchasedCollectibleConditionSO) {
    FIELDS(expectedValue, anyCollectible, collectibleName);
}
DESCRIBE(PurchasedUpgradeConditionSO) {
    FIELDS(expectedValue, anyUpgrade, upgradeName);
}
DESCRIBE(SelectedUpgradeConditionSO) {
    FIELDS(expectedValue, anyUpgrade, upgradeName);
}
DESCRIBE(TutorialPackageFinished) {
    FIELDS(tutorialPackage);
}

namespace {

// Asks for the selected slot on every call, so a check after a change of slot reads the new one.
Root::ROOT_Slot& Player() {
    return Managers::PlayerProfile()->SelectedSlot();
}

}  // namespace

// With anyAchievement a single unseen one is enough and achievementID is ignored. If expectedValue
// is false, it passes only when none matches.
bool AchievementUnlockedConditionSO::Check() const {
    const auto unseen = Managers::PlayerProfile()->GetAchievementsWithStagesStatus(
        Root::ROOT_AchievementStageStatusEnum::Unlocked, true);
    const bool isUnlocked = std::ranges::any_of(unseen, [this](const Root::ROOT_Achievement* one) {
        return anyAchievement || one->AchievementID == achievementID;
    });
    return isUnlocked == expectedValue;
}

bool CurrentLevelConditionSO::Check() const {
    const auto isCurrent = [&played = Root::PlayedContent::Now()](const std::string& level) {
        return level == played.LevelID || level == played.ContentID;
    };
    if (!useLevelsList) return isCurrent(levelID);
    // The report doesn't end the check: over an empty list any_of gives false, so the package
    // doesn't begin.
    if (levelsID.empty()) Report::InspectorError("Field: levelsID is empty for condition: {0}!", Path());
    return std::ranges::any_of(levelsID, isCurrent);
}

bool EnoughResourcesConditionSO::Check() const {
    Root::Resource resource;
    // An unknown resource fails, and exactly the amount is enough: 50 of 50 passes. The comparison
    // goes by value even where the signs of the types differ; a plain one could turn an amount of
    // -1 into a huge number.
    return Managers::ResourcesManager()->TryGetResourceByName(resourceName, resource) &&
           std::cmp_greater_equal(resource.value, amount);
}

bool LevelCompleteConditionSO::Check() const {
    const Root::ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelID);
    if (!data) Report::Error("Couldn't find level data for levelID: {0}!", levelID);
    // A level without data fails for either expectedValue: unknown isn't the same as not
    // completed.
    return data && data->completed == expectedValue;
}

bool PurchasedCollectibleConditionSO::Check() const {
    // The data is kept per scene, and one scene with a match is enough. With no scenes nothing is
    // purchased, which passes if expectedValue is false.
    const bool isPurchased = std::ranges::any_of(Player().collectiblesData, [this](const auto& scene) {
        return anyCollectible ? scene.second.PurchasedCollectiblesCount() > 0
                              : scene.second.IsCollectiblePurchased(collectibleName);
    });
    return isPurchased == expectedValue;
}

bool PurchasedUpgradeConditionSO::Check() const {
    if (!anyUpgrade && upgradeName.empty()) Report::InspectorError("There is no upgradeName in {0}", Path());
    const auto& bought = Player().locationUpgrades;
    // With anyUpgrade the name plays no part; a single bought upgrade will do.
    return (anyUpgrade ? !bought.IsEmpty() : bought.Contains(upgradeName)) == expectedValue;
}

bool SelectedUpgradeConditionSO::Check() const {
    if (!anyUpgrade && upgradeName.empty()) Report::InspectorError("There is no upgradeName in {0}", Path());
    const bool isSelected = std::ranges::any_of(Player().itemUpgrades, [this](const auto& item) {
        // An entry at 0 is a station still at its first stage and doesn't count; from 1 on it
        // does.
        return item.second > 0 && (anyUpgrade || item.first == upgradeName);
    });
    return isSelected == expectedValue;
}

bool TutorialPackageFinished::Check() const {
    // A reference that isn't set fails, so the waiting package doesn't begin.
    return tutorialPackage &&
           Managers::PlayerProfile()->CheckTutorialPackageCompleted(tutorialPackage->TutorialPackageID());
}

}  // namespace TutorialSystemPrototype

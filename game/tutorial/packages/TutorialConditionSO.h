#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"
#include "game/core/FUNCTIONS.h"

namespace TutorialSystemPrototype {

class TutorialPackageSO;

/// Something about the player that has to be so for a package to begin. It is asked at the package's moment.
class TutorialConditionSO : public engine::DataAsset {
    DESCRIBED(TutorialConditionSO, engine::DataAsset)
public:
    virtual bool Check() const = 0;
};

/// Has reached a stage that the player hasn't looked at yet.
class AchievementUnlockedConditionSO : public TutorialConditionSO {
    DESCRIBED(AchievementUnlockedConditionSO, TutorialConditionSO)
public:
    bool expectedValue = false;
    bool anyAchievement = false;
    std::string achievementID;
    bool Check() const override;
};

class BuildTypeConditionSO : public TutorialConditionSO {
    DESCRIBED(BuildTypeConditionSO, TutorialConditionSO)
public:
    bool vanillaBuild = false;
    bool Check() const override { return !vanillaBuild; }
};

/// The level that is played, or one of several; cutscenes have names of their own.
class CurrentLevelConditionSO : public TutorialConditionSO {
    DESCRIBED(CurrentLevelConditionSO, TutorialConditionSO)
public:
    bool useLevelsList = false;
    std::string levelID;
    std::vector<std::string> levelsID;
    bool Check() const override;
};

class EnoughResourcesConditionSO : public TutorialConditionSO {
    DESCRIBED(EnoughResourcesConditionSO, TutorialConditionSO)
public:
    std::string resourceName;
    int amount = 0;
    bool Check() const override;
};

class LevelCompleteConditionSO : public TutorialConditionSO {
    DESCRIBED(LevelCompleteConditionSO, TutorialConditionSO)
public:
    std::string levelID;
    bool expectedValue = false;
    bool Check() const override;
};

class PlatformConditionSO : public TutorialConditionSO {
    DESCRIBED(PlatformConditionSO, TutorialConditionSO)
public:
    enum class PlatformTypeEnum { Standalone = 0, Mobile = 1, None = 2 };
    PlatformTypeEnum platformType = PlatformTypeEnum::Standalone;
    bool Check() const override { return platformType == PlatformTypeEnum::Mobile; }
};

class PurchasedCollectibleConditionSO : public TutorialConditionSO {
    DESCRIBED(PurchasedCollectibleConditionSO, TutorialConditionSO)
public:
    bool expectedValue = false;
    bool anyCollectible = false;
    std::string collectibleName;
    bool Check() const override;
};

/// Of a place.
class PurchasedUpgradeConditionSO : public TutorialConditionSO {
    DESCRIBED(PurchasedUpgradeConditionSO, TutorialConditionSO)
public:
    bool expectedValue = false;
    bool anyUpgrade = false;
    std::string upgradeName;
    bool Check() const override;
};

/// Of a station, beyond its first stage.
class SelectedUpgradeConditionSO : public TutorialConditionSO {
    DESCRIBED(SelectedUpgradeConditionSO, TutorialConditionSO)
public:
    bool expectedValue = false;
    bool anyUpgrade = false;
    std::string upgradeName;
    bool Check() const override;
};

/// Another package comes first.
class TutorialPackageFinished : public TutorialConditionSO {
    DESCRIBED(TutorialPackageFinished, TutorialConditionSO)
public:
    Ref<TutorialPackageSO> tutorialPackage;
    bool Check() const override;
};

}  // namespace TutorialSystemPrototype

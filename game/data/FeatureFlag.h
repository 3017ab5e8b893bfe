#pragma once

#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Root {

enum class Conditions { AlwaysDisable = 0, RequiredLevelComplete = 1, EnabledByConfig = 2 };

/// Says when an element of the screen may act. Each kind of element answers the conditions in its own way.
class FeatureFlag : public engine::DataAsset {
    DESCRIBED(FeatureFlag, engine::DataAsset)
public:
    std::string uiElementName;
    std::vector<Conditions> conditionsList;

    virtual bool AlwaysDisableAction() const { return true; }
    virtual bool IsBlockedByRequiredLevelComplete() const { return false; }
    virtual bool IsEnabledByConfig() const { return false; }
};

/// Follows the main configuration's switch for collectibles.
class CollectiblesFlag : public FeatureFlag {
    DESCRIBED(CollectiblesFlag, FeatureFlag)
public:
    bool IsEnabledByConfig() const override;
};

/// All flags of the game.
class FeaturesFlagsPack : public engine::DataAsset {
    DESCRIBED(FeaturesFlagsPack, engine::DataAsset)
public:
    std::vector<Ref<FeatureFlag>> uiElementList;
};

}  // namespace Root

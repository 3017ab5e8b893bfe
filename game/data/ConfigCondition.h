#pragma once

#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Root {

/// A question that a designer puts into data and the game answers with yes or no.
class ConfigCondition : public engine::DataAsset {
    DESCRIBED(ConfigCondition, engine::DataAsset)
public:
    virtual bool Met() const = 0;
    explicit operator bool() const { return Met(); }
};

/// Met when all of its conditions are.
class ConfigConditionsCollection : public ConfigCondition {
    DESCRIBED(ConfigConditionsCollection, ConfigCondition)
public:
    std::vector<Ref<ConfigCondition>> conditions;
    bool Met() const override;
};

/// Met while a level is played that comes no earlier than the given one.
class RequiredLevelCondition : public ConfigCondition {
    DESCRIBED(RequiredLevelCondition, ConfigCondition)
public:
    std::string level;
    bool Met() const override;
};

}  // namespace Root

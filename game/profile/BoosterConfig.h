#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Root {

/// An aid that the player has some of: clearing a row, swapping two pieces.
class BoosterConfig : public engine::DataAsset {
    DESCRIBED(BoosterConfig, engine::DataAsset)
public:
    std::string id;
    std::string sheetName;
    int initialValue = 0;  ///< how many a new player has
};

/// All of a game's boosters. Each id stands once.
class BoostersConfig : public engine::DataAsset {
    DESCRIBED(BoostersConfig, engine::DataAsset)
public:
    std::vector<Ref<BoosterConfig>> boostersConfigs;
};

}  // namespace Root

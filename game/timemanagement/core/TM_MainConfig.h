#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

/// What a designer decides for the whole genre: names of tables, and levels that are played without bonuses.
class TM_MainConfig : public Component {
    DESCRIBED(TM_MainConfig, Component)
public:
    std::vector<std::string> _levelsWithoutCombos;
    std::string tutorialsSheetName = "Tutorials";
    std::string masterValuesSheetName = "MasterValues";
    std::string locationsSheetName = "Locations";
    std::string itemUpgradesSheetName = "ItemUpgrades";
    std::string locationUpgradesSheetName = "LocationUpgrades";

    void Started() override;
    bool CanEarnBonus(const std::string& levelId) const;
};

}  // namespace TimeManagement

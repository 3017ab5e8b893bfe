#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Merge {

/// What a designer decides for the whole genre: the names of its tables, hints, and whether a player who is stuck
/// is told so.
class MRG_MainConfig : public Component {
    DESCRIBED(MRG_MainConfig, Component)
public:
    // Of the genre's document
    std::string piecesSheetName = "Pieces";
    std::string productableSheetName = "Productable";
    std::string energyOrbSheetName = "EnergyOrb";
    std::string coinSheetName = "Coin";
    std::string hierarchySheetName = "Hierarchies";
    std::string objectivesSheetName = "Objectives";
    std::string tutorialsSheetName = "Tutorials";
    std::string masterValuesSheetName = "MasterValues";
    std::string locationsSheetName = "Locations";
    // Of a place's document
    std::string levelSettingsSheetName = "LevelSettings";
    std::string softFailSheetName = "LevelSoftFails";

    float hintOffsetTime = 5;  ///< seconds without a touch before a hint
    bool enableSoftFail = false;

    void Created() override;
};

}  // namespace Merge

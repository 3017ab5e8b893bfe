#pragma once

#include "game/core/genre/IMainManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// Lives with the game's own managers and loads a genre's tables at the start: its document, and the levels of each
/// of its places. It also makes the parts of the genre that stand in no scene, and keeps them.
class BaseMainManager : public MechanicComponent, public IMainManager {
    DESCRIBED(BaseMainManager, MechanicComponent)
public:
    ~BaseMainManager() override;
    void Started() override;

    bool AreSheetsLoaded() const final { return areSheetsLoaded; }
    Routine ReloadSheets() override { return InitSpreadSheets(); }
    MechanicConfigSpreadsheet* ConfigSpreadsheet() const final { return configSpreadsheet.get(); }
    const Levels& LocationsLevels() const final { return locationsLevels; }
    void SetLocationsLevels(Levels levels) final { locationsLevels = std::move(levels); }
    std::string GetOpponentByLevel(const std::string&) const override { return ""; }

protected:
    BaseMainManager();

    /// The genre's own beginning, before its tables are there.
    virtual void Init() = 0;
    virtual Routine InitSpreadSheets();

private:
    Routine ConnectGenreObjects();
    Routine LoadConfigSpreadsheet();
    Routine LoadLocationsLevels();

    bool areSheetsLoaded = false;
    std::shared_ptr<MechanicConfigSpreadsheet> configSpreadsheet;
    Levels locationsLevels;
    std::unique_ptr<engine::Described> playerController;
    std::unique_ptr<engine::Described> playerProfile;
};

}  // namespace Mechanics

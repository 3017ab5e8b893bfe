#pragma once

#include "game/mechanics/BaseMainManager.h"

namespace Root {
struct ROOT_LevelSheetData;
}

namespace Merge {

/// Brings the merge genre up with the game: once the tables are there, its collection, its events and the tools of
/// developers. Whoever belongs to one level only is made ready by the level manager.
class MRG_MainManager : public Mechanics::BaseMainManager {
    DESCRIBED(MRG_MainManager, Mechanics::BaseMainManager)
public:
    bool IsManagersLoaded = false;

    bool CanPauseGame() const override { return true; }
    Routine LoadLocation() override { co_return; }

    /// What the level's place says of it; none for a level of no place of this genre.
    const Root::ROOT_LevelSheetData* FindLevel(const std::string& levelId) const;

protected:
    void Init() override { Start(StartManagers()); }

private:
    Routine StartManagers();
};

}  // namespace Merge

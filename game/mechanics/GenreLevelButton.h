#pragma once

#include "game/meta/map/ROOT_LevelButton.h"

namespace Root {
struct ROOT_LevelSheetData;
}

namespace Mechanics {

/// The round of a level on the map for genres with a board: beside the stars it has a crown for each side goal.
class GenreLevelButton : public Root::ROOT_LevelButton {
    DESCRIBED(GenreLevelButton, Root::ROOT_LevelButton)
protected:
    std::vector<Root::LevelAward> Awards() const override;
    /// With its side goals; none for a level that shows none.
    virtual const Root::ROOT_LevelSheetData* Level() const { return nullptr; }
};

}  // namespace Mechanics

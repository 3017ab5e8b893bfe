#pragma once

#include "game/mechanics/GenreLevelButton.h"

namespace Merge {

/// The round of a merge level on the map.
class MRG_LevelButton : public Mechanics::GenreLevelButton {
    DESCRIBED(MRG_LevelButton, Mechanics::GenreLevelButton)
protected:
    const Root::ROOT_LevelSheetData* Level() const override;
};

}  // namespace Merge

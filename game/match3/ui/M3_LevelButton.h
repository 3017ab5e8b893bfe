#pragma once

#include "game/mechanics/GenreLevelButton.h"

namespace Match3 {

/// The round of a match-3 level on the map. Only levels off the story show their side goals.
class M3_LevelButton : public Mechanics::GenreLevelButton {
    DESCRIBED(M3_LevelButton, Mechanics::GenreLevelButton)
protected:
    const Root::ROOT_LevelSheetData* Level() const override;
};

}  // namespace Match3

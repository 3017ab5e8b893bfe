#pragma once

#include "game/mechanics/GenreLevelButton.h"

namespace Match3 {

/// The round of a match-3 level on the map. Only levels off the story show their side goals; those of the level
/// that was played last are lit after its stars.
class M3_LevelButton : public Mechanics::GenreLevelButton {
    DESCRIBED(M3_LevelButton, Mechanics::GenreLevelButton)
public:
    void SetButton(Root::LevelButtonState state) override;
    void AnimateAwards() override;

protected:
    void PrepareLevelButtonView() override;
};

}  // namespace Match3

#pragma once

#include "game/mechanics/GenreLevelButton.h"

namespace Merge {

/// The round of a merge level on the map. Beside the stars it shows an icon for each side goal that the level has.
class MRG_LevelButton : public Mechanics::GenreLevelButton {
    DESCRIBED(MRG_LevelButton, Mechanics::GenreLevelButton)
protected:
    void PrepareLevelButtonView() override;
    const std::vector<int>* SideObjectives() const override;
    const Common::CurrentLevelScoreAnimationData* ScoreAnimationData() const override;
};

}  // namespace Merge

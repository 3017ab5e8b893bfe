#pragma once

#include "game/meta/ROOT_LevelButton.h"

namespace Merge {

class MRG_LevelData;

/// The round of a merge level on the map. Beside the stars it shows an icon for each side goal that the level has.
class MRG_LevelButton : public Root::ROOT_LevelButton {
    DESCRIBED(MRG_LevelButton, Root::ROOT_LevelButton)
public:
    std::vector<Ref<Root::AwardIcon>> bonuses;  ///< one for each place of a side goal

    // Called by the clips.
    void AnimateSide1() { AnimateSide(0); }
    void AnimateSide2() { AnimateSide(1); }
    void AnimateSide3() { AnimateSide(2); }

protected:
    void PrepareLevelButtonView() override;
    void HideButtonIcons() override;

private:
    void ShowProperAmountOfBonuses();
    void AnimateSide(std::size_t index);
};

}  // namespace Merge

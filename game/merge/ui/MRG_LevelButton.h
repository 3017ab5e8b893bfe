#pragma once

#include "game/mechanics/GenreLevelButton.h"

namespace Merge {

/// The round of a merge level on the map. Beside the stars it has a place for each side goal, lit once that was
/// reached.
class MRG_LevelButton : public Mechanics::GenreLevelButton {
    DESCRIBED(MRG_LevelButton, Mechanics::GenreLevelButton)
public:
    void SetButton(Root::LevelButtonState state) override;
    void AnimateAwards() override;

protected:
    void PrepareLevelButtonView() override;

private:
    bool IsSideNew(std::size_t index) const;
};

}  // namespace Merge

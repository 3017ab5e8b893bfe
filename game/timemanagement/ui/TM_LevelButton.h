#pragma once

#include "game/meta/map/ROOT_LevelButton.h"

namespace TimeManagement {

/// The round on the map of a level in which guests are served. Beside the stars stand a crown for the side goal,
/// dark until it is earned, and the hidden animal once it was found. Its clips may light each by itself.
class TM_LevelButton : public Root::ROOT_LevelButton {
    DESCRIBED(TM_LevelButton, Root::ROOT_LevelButton)
public:
    void AnimateDiamond();
    void AnimateCritter();

protected:
    std::vector<Root::LevelAward> Awards() const override;
};

}  // namespace TimeManagement

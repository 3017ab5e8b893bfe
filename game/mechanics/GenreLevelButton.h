#pragma once

#include "game/meta/map/ROOT_LevelButton.h"

namespace Root {
struct ROOT_LevelSheetData;
}

namespace Mechanics {

/// The round of a level on the map for genres whose levels have side goals: an icon for each beside the stars,
/// which lights up when the goal was reached.
class GenreLevelButton : public Root::ROOT_LevelButton {
    DESCRIBED(GenreLevelButton, Root::ROOT_LevelButton)
public:
    std::vector<Ref<Root::AwardIcon>> bonuses;  ///< one for each place of a side goal

    // Called by the clips
    void AnimateSide1() { AnimateSide(0); }
    void AnimateSide2() { AnimateSide(1); }
    void AnimateSide3() { AnimateSide(2); }

    void OnScoreAnimationEnd() override;

protected:
    void HideButtonIcons() override;
    /// Of the places that the level fills; none for a level without any.
    void ShowBonuses(const Root::ROOT_LevelSheetData* level);
    /// 0 or more for each that was reached; none for a level that was never played.
    const std::vector<int>* SideObjectives() const;
    const Common::CurrentLevelScoreAnimationData* ScoreAnimationData() const override;
    void AnimateSide(std::size_t index);
};

}  // namespace Mechanics

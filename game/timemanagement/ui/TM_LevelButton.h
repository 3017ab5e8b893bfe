#pragma once

#include "game/meta/map/ROOT_LevelButton.h"

namespace Root {
class SkinableImage;
}

namespace TimeManagement {

/// The round on the map of a level in which guests are served. Beside the stars stand a crown for the side goal,
/// dark until it is earned, and the hidden animal once it was found.
class TM_LevelButton : public Root::ROOT_LevelButton {
    DESCRIBED(TM_LevelButton, Root::ROOT_LevelButton)
public:
    Ref<Root::AwardIcon> critterIcon;
    Ref<Root::AwardIcon> objectiveIcon;
    // Behind these, for skins that show an empty place until all stars are earned
    Ref<Root::SkinableImage> critterBackground;
    Ref<Root::SkinableImage> objectiveBackground;

    void SetButton(Root::LevelButtonState state) override;
    void AnimateAwards() override;
    void OnScoreAnimationEnd() override;

protected:
    void HideButtonIcons() override;
    void GetDifficultySprites(const Root::LevelData& data) override;
    const Common::CurrentLevelScoreAnimationData* ScoreAnimationData() const override;

private:
    void ToggleIcons(bool show) const;

    // The highest difficulty at which each was earned; below 0 for never
    int _critter = -1;
    int _objective = -1;
};

}  // namespace TimeManagement

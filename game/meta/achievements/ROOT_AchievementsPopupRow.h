#pragma once

#include <array>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Image;
class Slider;
class Text;
}  // namespace engine

namespace Root {

class ROOT_Achievement;
class ROOT_AchievementStar;

/// One achievement as players see it: its picture, what it is about, how far it has come, and a star for each
/// stage. In the list a stage that is new is unlocked before the player's eyes; in a message it is unlocked from
/// the start.
class ROOT_AchievementsPopupRow : public Component {
    DESCRIBED(ROOT_AchievementsPopupRow, Component)
public:
    Ref<engine::Image> previousStageIcon;  ///< what was reached before lies below
    Ref<engine::Image> currentStageIcon;
    Ref<engine::Text> titleText;
    Ref<engine::Text> descriptionText;
    Ref<engine::Text> progressText;
    Ref<engine::Slider> progressSlider;
    Ref<ROOT_AchievementStar> star1;
    Ref<ROOT_AchievementStar> star2;
    Ref<ROOT_AchievementStar> star3;
    // For games that give something for each stage
    Ref<engine::Button> claimButton;
    Ref<engine::Text> rewardText;
    Ref<engine::Image> rewardCurrencyImage;

    Ref<ROOT_Achievement> Achievement;
    bool showCurrentStageGoalAsTarget = false;

    void Init(ROOT_Achievement& achievement, bool showsCurrentGoal);
    void InitAchievementUnlockNotification(ROOT_Achievement& achievement, const std::string& rowTitle);
    void UpdateState(bool forceUnlocked);
    void UpdateIcons();
    /// Unlocks the new stage and its star; done when both have been seen.
    Routine HandleUnlock();
    void HandleUnlockAchievement();
    /// The picture's clip calls it at its end.
    virtual void OnUnlockAnimationEnd();
    void OnRowClose();

    void ShowClaimButton();
    void OnReceiveAnimationWhenInvisible() { ShowRewardForCurrentStage(); }

protected:
    virtual void InitializeAchievementAwardUI();
    virtual void PrepareUnlockUI();
    virtual void OnClaimButtonClick();
    virtual void ShowRewardForCurrentStage();

private:
    void AssignStages();
    void InitStars();
    void UnlockStars(bool forceInstant);
    void ShowAsUnlocked();
    void ShowAsLocked();
    void Unlock();
    void ShowDescription();

    std::array<Ref<ROOT_AchievementStar>, 3> Stars() const { return {star1, star2, star3}; }

    Ref<Animator> animator;
    int previousStage = -1;
    int currentStage = -1;
    int nextStage = -1;
    bool unlocked = false;
};

}  // namespace Root

#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/skins/SkinTypes.h"

namespace engine {
class Text;
}

namespace Root {

class SkinableImage;
enum class Difficulty;

/// Shows one reward of a level in the briefing or in the summary: a star, a side goal, an amount of something. It
/// comes from a pool of its kind and goes back there, so that a popup never makes any. Each of its parts may be
/// missing.
class RewardPlaceHolder : public Component {
    DESCRIBED(RewardPlaceHolder, Component)
public:
    using Action = std::function<void()>;

    Ref<SkinableImage> _icon;
    Ref<SkinableImage> _background;
    Ref<SkinableImage> _frame;
    Ref<engine::Text> _amountText;
    Ref<Object> _additionalObjectsMainParent;  ///< in the summary: says that it is newly earned
    Ref<Object> _additionalRewardParent;
    ImageSkinType _easyDifficultySkinType{};
    ImageSkinType _mediumDifficultySkinType{};
    ImageSkinType _hardDifficultySkinType{};

    void Init();
    void ChangeIconSkinOnDifficulty(Difficulty difficulty);
    void ChangeIconSprite(Sprite* sprite);
    Sprite* GetIconSprite() const;
    void ChangeIconSkinType(ImageSkinType type) { ChangeImageSkinType(_icon, type); }
    void ChangeBackgroundSkinType(ImageSkinType type) { ChangeImageSkinType(_background, type); }
    void ChangeFrameSkinType(ImageSkinType type) { ChangeImageSkinType(_frame, type); }

    void ToggleIcon(bool show);
    void ToggleBackground(bool show);
    void ToggleFrame(bool show);
    void ToggleAmmountText(bool show);
    /// Shows it too.
    void SetAmmountText(const std::string& text);

    void ToggleAdditionalRewardMainParent(bool show);
    /// Only once there is one.
    void ToggleAdditionalReward(bool show);
    RewardPlaceHolder* SpawnAdditionalReward(const Template<RewardPlaceHolder>& reward);

    void ToggleAnimator(bool on);
    void SetAnimationTrigger(std::string_view trigger);
    void PlayAnimation(std::string_view state);
    void ResetAnimator();

    /// What happens when the reward is collected. One that does nothing counts as an action too.
    void SetRewardAction(Action action);
    bool HasRewardAction() const { return hasRewardAction; }
    void InvokeAction() const;
    void ResetRewardAction();

    /// Nothing of an earlier reward stays.
    void ResetRewardPlaceholder();

private:
    static void ChangeImageSkinType(SkinableImage* image, ImageSkinType type);

    Ref<Animator> _rewardAnimator;
    Ref<RewardPlaceHolder> _additionalReward;
    Action _rewardAction;
    bool hasRewardAction = false;
};

}  // namespace Root

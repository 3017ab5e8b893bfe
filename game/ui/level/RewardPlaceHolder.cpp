/*
 * Passes each request on to the part of the placeholder it concerns and skips a part that isn't
 * there. Init has to run before the animator methods, as it fills the reference they test. The
 * extra reward is itself a RewardPlaceHolder and has to be spawned before it can be toggled.
 * ResetRewardPlaceholder puts the animator, the icon, the extra parent and the action back before
 * the next use.
 */
#include "game/ui/level/RewardPlaceHolder.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/ui/SetShown.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(RewardPlaceHolder) {
    FIELDS(_icon, _background, _frame, _amountText, _additionalObjectsMainParent, _additionalRewardParent,
           _easyDifficultySkinType, _mediumDifficultySkinType, _hardDifficultySkinType);
}

void RewardPlaceHolder::Init() {
    _rewardAnimator = object->Get<Animator>();
}

void RewardPlaceHolder::ChangeIconSkinOnDifficulty(Difficulty difficulty) {
    // ChangeIconSkinType would skip a missing icon in silence; this check is what gets it
    // reported.
    if (!_icon)
        return Report::InspectorError(object->Name() +
                                      " couldn't set RewardPlaceHolder sprite because icon has no reference!");
    // A value other than these three leaves the skin as it is.
    switch (difficulty) {
        case Difficulty::Easy: return ChangeIconSkinType(_easyDifficultySkinType);
        case Difficulty::Medium: return ChangeIconSkinType(_mediumDifficultySkinType);
        case Difficulty::Hard: return ChangeIconSkinType(_hardDifficultySkinType);
    }
}

void RewardPlaceHolder::ChangeIconSprite(Sprite* sprite) {
    if (_icon) _icon->sprite = sprite;
}

Sprite* RewardPlaceHolder::GetIconSprite() const {
    return _icon ? _icon->sprite.Get() : nullptr;
}

void RewardPlaceHolder::ChangeImageSkinType(SkinableImage* image, ImageSkinType type) {
    if (image) image->SetSkin(type);
}

void RewardPlaceHolder::ToggleIcon(bool show) {
    SetShown(_icon, show);
}
void RewardPlaceHolder::ToggleBackground(bool show) {
    SetShown(_background, show);
}
void RewardPlaceHolder::ToggleFrame(bool show) {
    SetShown(_frame, show);
}
void RewardPlaceHolder::ToggleAmmountText(bool show) {
    SetShown(_amountText, show);
}

void RewardPlaceHolder::SetAmmountText(const std::string& text) {
    ToggleAmmountText(true);
    if (_amountText) _amountText->Set(text);
}

void RewardPlaceHolder::ToggleAdditionalRewardMainParent(bool show) {
    SetShown(_additionalObjectsMainParent, show);
}

void RewardPlaceHolder::ToggleAdditionalReward(bool show) {
    // Until SpawnAdditionalReward has made one, the main parent is left as it is too.
    if (!_additionalReward) return;
    ToggleAdditionalRewardMainParent(show);
    SetShown(_additionalReward, show);
}

RewardPlaceHolder* RewardPlaceHolder::SpawnAdditionalReward(const Template<RewardPlaceHolder>& reward) {
    // With an empty template nothing is copied and the result is the reward spawned before, or
    // null if there was none.
    if (reward) _additionalReward = reward.Copy(_additionalRewardParent);
    return _additionalReward;
}

void RewardPlaceHolder::ToggleAnimator(bool on) {
    if (_rewardAnimator) _rewardAnimator->SetEnabled(on);
}
void RewardPlaceHolder::SetAnimationTrigger(std::string_view trigger) {
    if (_rewardAnimator) _rewardAnimator->SetTrigger(trigger);
}
void RewardPlaceHolder::PlayAnimation(std::string_view state) {
    if (_rewardAnimator) _rewardAnimator->Play(state);
}
void RewardPlaceHolder::ResetAnimator() {
    if (_rewardAnimator) _rewardAnimator->Rebind();
}

void RewardPlaceHolder::SetRewardAction(Action action) {
    _rewardAction = std::move(action);
    // Kept apart from the function because an empty function counts as an action too, which
    // testing _rewardAction couldn't tell.
    hasRewardAction = true;
}

void RewardPlaceHolder::InvokeAction() const {
    // Runs a copy, so the action may set or reset the stored one without destroying itself while
    // it runs. It stays stored afterwards and can be invoked again.
    if (const Action action = _rewardAction) action();
}

void RewardPlaceHolder::ResetRewardAction() {
    _rewardAction = {};
    hasRewardAction = false;
}

void RewardPlaceHolder::ResetRewardPlaceholder() {
    ToggleAnimator(true);
    ResetAnimator();
    ToggleIcon(true);
    // Hides the parent directly: ToggleAdditionalReward would return early where no extra reward
    // was spawned.
    ToggleAdditionalRewardMainParent(false);
    ResetRewardAction();
}

}  // namespace Root

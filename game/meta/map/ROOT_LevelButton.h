#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/skins/SkinTypes.h"

namespace engine {
class Text;
}  // namespace engine

enum class UISoundMarker;

namespace Root {

class AwardIcon;
struct LevelButtonData;

enum class LevelButtonState { Locked = 0, Unlocked = 1, Current = 2 };

/// What a level can give beside its stars: a crown for a side goal, a hidden animal.
struct LevelAward {
    int Best = -1;          ///< the highest difficulty at which it was earned; below 0 for never
    bool HasPlace = false;  ///< which is seen before it is earned
    Sprite* Picture = nullptr;
    UISoundMarker Sound{};
    std::string Name;  ///< of the animator's triggers, if the genre has one for it
};

/// The round of a level on a map: its number, its state, and a star for each that the level can give. It opens
/// before the player's eyes, once, and lights what a won level gave for the first time.
///
/// Genres derive theirs, for what else their levels give. The template has a SkinableButton on the same object, and
/// an animator for the triggers "unlocked", "unlock", "score", "star1" to "star3" and "star1_unlocked" to
/// "star3_unlocked" and the flag "current", and if it likes for "side1_unlocked" and so on, one for each award; one
/// with a name has that and, when it was lit before, for instance "diamond_unlocked". Its clips call
/// OnUnlockAnimationEnd, AnimateStar, AnimateAwards and OnScoreAnimationEnd.
class ROOT_LevelButton : public Component {
    DESCRIBED(ROOT_LevelButton, Component)
public:
    std::vector<Ref<AwardIcon>> stars;         ///< three, from left to right
    std::vector<Ref<AwardIcon>> awards;        ///< in the order of the genre
    ButtonSkinType unlockedStateButtonSkin{};  ///< none: the one that all levels have
    ButtonSkinType currentStateButtonSkin{};
    ButtonSkinType lockedStateButtonSkin{};
    Ref<engine::Text> levelNumberLabel;

    std::string levelName;
    float sizeInRow = 1;  ///< less where many share it
    Root::LevelButtonState LevelButtonState = Root::LevelButtonState::Locked;
    bool PlayingScoreAnimation = false;

    void Created() override;
    void Enabled() override;

    /// The scales are for the button of the current level, and for locked ones.
    virtual void Init(const LevelButtonData& data, float buttonIncreaseValue, float buttonDecreaseValue);
    /// Shows what the player's slot says now.
    void RefreshState();
    /// The same for another player, as soon as it is seen.
    void UpdateProfileData();

    void SetButton(Root::LevelButtonState state);
    void LockButton();
    /// Opens the level. The slot remembers that it was seen.
    virtual void HandleUnlock(std::function<void()> onButtonUnlockCallback = {});
    void OnUnlockAnimationEnd();

    /// Lights one after the other what was earned and is still dark.
    void PlayButtonScoreAnimation();
    void OnScoreAnimationEnd();
    void AnimateStar(int number);  ///< from 1
    void AnimateAwards();

    void SetInteractable(bool on);
    void SetButtonSkin(ButtonSkinType skin);
    void ToggleAnimator(bool on);

    bool Unlocked() const;  ///< on the screen, and can be pressed
    bool IsLevelUnlocked() const;
    /// A star or an award whose place is seen can still be won.
    bool IsAnythingMissing() const;

protected:
    virtual float DefaultButtonScale() const;
    /// What there is beside the stars, in the order of the icons.
    virtual std::vector<LevelAward> Awards() const { return {}; }
    void AnimateAward(std::size_t place);
    static LevelAward Crown(int best);

private:
    const std::vector<int>& StarsList() const;
    ButtonSkinType SkinOf(Root::LevelButtonState state) const;
    void SetAmountOfStars(std::size_t count);
    void ShowStars();
    void ShowAwards();
    /// The width follows, for rows of buttons; the height doesn't.
    void SetButtonScale(float scale);
    Animator* OwnAnimator() const;
    void Trigger(const std::string& name) const;
    void TellOfAward(const std::string& trigger) const;

    std::function<void()> onButtonUnlockCallback;
    std::function<void()> onScoreAnimationEnd;
    bool isCurrent = false;
    bool isLevelWithGameplay = true;
    float increaseValue = 1;
    float decreaseValue = 0.7F;
    bool isPlayerChanged = false;
};

}  // namespace Root

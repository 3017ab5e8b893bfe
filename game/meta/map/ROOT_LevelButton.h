#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/skins/SkinTypes.h"

namespace Common {
class CurrentLevelScoreAnimationData;
}
namespace engine {
class Text;
}  // namespace engine

namespace Root {

class AwardIcon;
class LevelData;
struct LevelButtonData;

enum class LevelButtonState { Locked = 0, Unlocked = 1, Current = 2 };

/// The round of a level on a map: its number, its state, and a star for each that the level can give. It opens
/// before the player's eyes, once, and lights the stars that a won level gave for the first time.
///
/// Genres derive theirs, for what else their levels give. The template has a SkinableButton on the same object, and
/// an animator for the triggers "unlocked", "unlock", "score", "star1" to "star3" and "star1_unlocked" to
/// "star3_unlocked" and the flag "current". Its clips call OnUnlockAnimationEnd, AnimateStar and
/// OnScoreAnimationEnd.
class ROOT_LevelButton : public Component {
    DESCRIBED(ROOT_LevelButton, Component)
public:
    std::vector<Ref<AwardIcon>> stars;         ///< three, from left to right
    ButtonSkinType unlockedStateButtonSkin{};  ///< none: the one that all levels have
    ButtonSkinType currentStateButtonSkin{};
    ButtonSkinType lockedStateButtonSkin{};
    Ref<engine::Text> levelNumberLabel;

    std::string levelName;
    Root::LevelButtonState LevelButtonState = Root::LevelButtonState::Locked;
    bool PlayingScoreAnimation = false;
    bool IsNextLevel = false;  ///< stays locked for now, until what opened it was shown

    void Created() override;
    void Enabled() override;

    /// The scales are for the button of the current level, and for locked ones.
    virtual void Init(const LevelButtonData& data, float buttonIncreaseValue, float buttonDecreaseValue);
    /// Shows what the player's slot says now.
    void RefreshState();
    /// The same for another player, as soon as it is seen.
    void UpdateProfileData();

    virtual void SetButton(Root::LevelButtonState state);
    virtual void LockButton();
    /// Opens the level. The slot remembers that it was seen.
    virtual void HandleUnlock(std::function<void()> onButtonUnlockCallback = {});
    void OnUnlockAnimationEnd();

    /// Lights the new stars one after the other, with the actions that the button was given at its start and end.
    virtual void PlayButtonScoreAnimation();
    virtual void OnScoreAnimationEnd();
    virtual void AnimateStar(int number);  ///< from 1
    /// For what else the last level gave: after the stars.
    virtual void AnimateAwards() {}

    void SetInteractable(bool on);
    void SetButtonSkin(ButtonSkinType skin);
    void ToggleAnimator(bool on);

    bool Unlocked() const;  ///< on the screen, and can be pressed
    bool IsLevelUnlocked() const;

protected:
    virtual float DefaultButtonScale() const;
    /// Everything that follows from the slot; the rest of RefreshState and Init.
    virtual void PrepareLevelButtonView();
    /// For what a genre shows beside the stars: a locked level has none of it.
    virtual void HideButtonIcons() {}
    /// For pictures that depend on how hard the level was when it gave something.
    virtual void GetDifficultySprites(const LevelData&) {}
    /// What the level that was played last gave for the first time; the genre's level manager knows.
    virtual const Common::CurrentLevelScoreAnimationData* ScoreAnimationData() const { return nullptr; }
    /// What is new in this level's score animation stays dark until then.
    bool GetPlayingAnimation(bool isNew) const;
    bool IsStarNew(int index) const;
    Animator* OwnAnimator() const;

    std::function<void()> onButtonUnlockCallback;
    std::function<void()> onScoreAnimation;
    std::function<void()> onScoreAnimationEnd;
    bool isCurrent = false;
    bool isLevelWithGameplay = true;

private:
    const std::vector<int>& StarsList() const;
    ButtonSkinType SkinOf(Root::LevelButtonState state) const;
    void SetAmountOfStars(std::size_t count);
    void ShowStars();
    /// The width follows, for rows of buttons; the height doesn't.
    void SetButtonScale(float scale);
    void Trigger(const std::string& name) const;

    float increaseValue = 1;
    float decreaseValue = 0.7F;
    bool isPlayerChanged = false;
};

}  // namespace Root

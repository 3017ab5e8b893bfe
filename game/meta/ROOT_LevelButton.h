#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class Button;
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace Root {

struct ROOT_LevelData;

enum class LevelButtonState { Locked = 0, Unlocked = 1, Current = 2 };

/// The round of a level on a map: its number, its state, and the stars that it has given.
class ROOT_LevelButton : public engine::Component {
    DESCRIBED(ROOT_LevelButton, engine::Component)
public:
    std::vector<engine::Ref<engine::Image>> stars;  ///< from left to right
    engine::Ref<engine::Text> levelNumberLabel;
    engine::Ref<engine::Sprite> lockedSprite;
    engine::Ref<engine::Sprite> unlockedSprite;
    engine::Ref<engine::Sprite> currentSprite;

    std::string levelName;
    Root::LevelButtonState LevelButtonState = Root::LevelButtonState::Locked;
    bool IsNextLevel = false;
    bool PlayingScoreAnimation = false;

    virtual void Init(const std::string& buttonLevelName, const std::string& buttonLevelNumber,
                      std::function<void()> onClickCallback, std::function<void()> actionScoreAnimation = {});
    /// Shows what the player's slot says now.
    void RefreshState();
    virtual void SetButton(Root::LevelButtonState state);
    /// Opens the level before the player's eyes. The slot remembers that it was seen.
    virtual void HandleUnlock();
    /// The genre's button shows what was earned in the last level.
    virtual void PlayButtonScoreAnimation();
    bool IsLevelUnlocked() const;

private:
    void ShowStars();

    std::function<void()> onScoreAnimation;
};

}  // namespace Root

/*
 * Shows a level of the map as a button whose picture, number and stars follow the player's
 * profile. Init stores the level's name before the profile is asked about it. RefreshState then
 * works out the state and hands it to SetButton, which draws it and goes on to the stars. The
 * unlock and score effects don't change that state.
 */
#include "game/meta/ROOT_LevelButton.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Root {

DESCRIBE(ROOT_LevelButton) {
    FIELDS(stars, levelNumberLabel, lockedSprite, unlockedSprite, currentSprite, levelName, LevelButtonState);
}

void ROOT_LevelButton::Init(const std::string& buttonLevelName, const std::string& buttonLevelNumber,
                            std::function<void()> onClickCallback, std::function<void()> actionScoreAnimation) {
    levelName = buttonLevelName;
    onScoreAnimation = std::move(actionScoreAnimation);
    levelNumberLabel->Set(buttonLevelNumber);
    // With an empty callback the button gets no click handler here.
    if (onClickCallback) object->Get<engine::Button>()->clicked.Connect(this, std::move(onClickCallback));
    RefreshState();
}

bool ROOT_LevelButton::IsLevelUnlocked() const {
    return Managers::PlayerProfile()->IsLevelUnlocked(levelName);
}

void ROOT_LevelButton::RefreshState() {
    using enum Root::LevelButtonState;
    const bool isCurrent = Managers::PlayerProfile()->CurrentLevel() == levelName;
    // Locked is tested first, so a current level that is not unlocked still shows as locked.
    SetButton(!IsLevelUnlocked() ? Locked : isCurrent ? Current : Unlocked);
}

void ROOT_LevelButton::SetButton(Root::LevelButtonState state) {
    LevelButtonState = state;
    const bool isLocked = state == Root::LevelButtonState::Locked;
    auto& picture = *object->Get<engine::Image>();
    picture.sprite = isLocked                                   ? lockedSprite
                     : state == Root::LevelButtonState::Current ? currentSprite
                                                                : unlockedSprite;
    // The image takes the size of the sprite just set, as the three may differ in size.
    picture.SetNativeSize();
    levelNumberLabel->object->SetActive(!isLocked);
    ShowStars();
}

void ROOT_LevelButton::ShowStars() {
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelName);
    const auto& sprites = Managers::ConfigManager()->UIConfig->difficultyStars;
    for (std::size_t i = 0; i < stars.size(); ++i) {
        // Without a completed record all stars are hidden. With three images and a record of two
        // stars, the third image stays hidden.
        const bool isShown = data && data->completed && i < data->stars.size();
        stars[i]->object->SetActive(isShown);
        // A star that is shown but not earned keeps the sprite it has.
        if (!isShown || !data->HasStar(i)) continue;
        const auto difficulty = static_cast<std::size_t>(data->stars[i]);
        // The difficulty is the index of the sprite, so 1 takes the second. One past the end of
        // the list leaves the sprite as it is.
        if (difficulty < sprites.size()) stars[i]->sprite = sprites[difficulty];
    }
}

void ROOT_LevelButton::HandleUnlock() {
    engine::PunchScale(*object, {0.25F, 0.25F}, 0.6F, 4);
    // Recorded at once, without waiting for the punch to end.
    Managers::PlayerProfile()->SetUnlockAnimationPlayed(levelName);
}

void ROOT_LevelButton::PlayButtonScoreAnimation() {
    if (onScoreAnimation) onScoreAnimation();
}

}  // namespace Root

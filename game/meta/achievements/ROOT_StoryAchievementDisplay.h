#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

class ROOT_StoryAchievement;

/// A poster on the wall: covered until the story has handed it out. A tap shows it from near.
class ROOT_StoryAchievementDisplay : public Component {
    DESCRIBED(ROOT_StoryAchievementDisplay, Component)
public:
    std::string achievementTitle;
    Ref<engine::Text> labelText;  ///< seen only beside what is unlocked
    Ref<engine::Image> lockedIcon;
    Ref<engine::Image> unlockedIcon;
    Ref<Sprite> popupSprite;

    void Started() override;
    void ShowStoryAchievementPopup();

private:
    bool IsUnlocked() const;
    void ToggleIcons();
    Routine MarkAsSeen();

    Ref<ROOT_StoryAchievement> poster;
};

}  // namespace Root

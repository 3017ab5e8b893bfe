#pragma once

#include "game/meta/collectibles/ROOT_CollectibleSceneButton.h"

namespace Root {

/// Leads from the map to the wall of posters, once there is one on it.
class StoryAchievementsButton : public ROOT_CollectibleSceneButton {
    DESCRIBED(StoryAchievementsButton, ROOT_CollectibleSceneButton)
public:
    void Created() override;
    void Started() override { Init(); }
    bool CanBeShown() const override;
    void HandleCollectiblesNotification() override;
    void ShowStoryAchievementsMenu();

protected:
    void SetActionForButton() override;
};

}  // namespace Root

/*
 * Takes the coin count from the save on Init and answers the back button by popping the state with
 * a fade.
 */
#include "game/meta/achievements/StoryAchievementsMenu.h"

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"

namespace Root {

DESCRIBE(StoryAchievementsMenu) {}

void StoryAchievementsMenu::Init() {
    ROOT_CoinsLabelMenu::Init();
    UpdateCoinsCountFromSave();
}

void StoryAchievementsMenu::OnBackButtonClick() {
    // The callback holds a Ref and asks it first, as the menu may be gone by then.
    Managers::Flow()->PopWithFadeOut(0.5F, {}, [menu = Ref(this)] {
        if (menu) menu->BackActionFinished();
    });
}

}  // namespace Root

/*
 * Adapts the achievements popup to those of the story by supplying their config, a row and the
 * colouring. A row is a copy of the manager's plain debug button, and the buttons are remembered
 * by achievement, so that ColorButtons can paint each by whether it is unlocked.
 */
#include "game/debug/ROOT_StoryAchievementsDebugPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"

namespace Root {

DESCRIBE(ROOT_StoryAchievementsDebugPopup) {}

Object* ROOT_StoryAchievementsDebugPopup::RowTemplate() const {
    const Template<engine::Button>& button = Managers::DebugManager()->debugButton;
    return button ? button->object : nullptr;
}

void ROOT_StoryAchievementsDebugPopup::GetAchievementsFromConfig() {
    TakeAchievementsOf(Managers::ConfigManager()->StoryAchievementsConfig);
}

void ROOT_StoryAchievementsDebugPopup::SetupAchievementButton(ROOT_Achievement& achievement, Object& row) {
    // The template is a button, so the component is sought on the row itself; a row without one is
    // left out of the map.
    auto* const button = row.Get<engine::Button>();
    if (!button) return;
    InitButton(*button, row.GetBelow<engine::Text>(engine::Seek::All), achievement);
    // Keyed by achievement, so setting one up again replaces its old button and adds no second
    // entry.
    _achievementsButtons[&achievement] = button;
}

void ROOT_StoryAchievementsDebugPopup::ColorButtons() {
    for (const auto& [achievement, button] : _achievementsButtons)
        ColorButton(*button, CheckAchievementUnlocked(*achievement));
}

}  // namespace Root

/*
 * Posters are achievements that are looked up by title. The config registers itself with the
 * config manager in Created and gathers the posters from its own object. The static Find goes
 * through that registration, so a lookup made before the config exists gives null, just as an
 * unknown title does.
 */
#include "game/meta/achievements/ROOT_StoryAchievement.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/achievements/ROOT_AchievementsMessagePopup.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_StoryAchievement) {}
DESCRIBE(ROOT_StoryAchievementsConfig) {}

void ROOT_StoryAchievement::SendUnlockEvent() {
    Managers::EventManager()->OnStoryAchievementUnlocked(title);
}

void ROOT_StoryAchievement::ShowMessagePopup() {
    ROOT_AchievementsMessagePopup* popup = nullptr;
    // Where the popup can't be had, the unlock goes by without a message.
    if (!Managers::UIManager()->TryGetUIElement(popup)) return;
    popup->InitRow(Managers::LangManager()->Item("storyPoster_update"), *this);
    popup->Open(false);
}

void ROOT_StoryAchievementsConfig::Created() {
    Managers::ConfigManager()->StoryAchievementsConfig = this;
}

void ROOT_StoryAchievementsConfig::GetAchievementComponents() {
    // Emptied first, so gathering a second time doesn't list a poster twice.
    Achievements.clear();
    for (ROOT_StoryAchievement* const one : object->GetAll<ROOT_StoryAchievement>()) Achievements.emplace_back(one);
}

bool ROOT_StoryAchievementsConfig::AllStoryAchievementsUnlocked() const {
    // An empty list counts as all unlocked, since nothing in it fails the test.
    return std::ranges::all_of(Achievements, [](const auto& one) { return one->FullComplete(); });
}

ROOT_StoryAchievement* ROOT_StoryAchievementsConfig::Find(std::string_view title) {
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    const ROOT_AchievementsConfig* const story = configs ? configs->StoryAchievementsConfig.Get() : nullptr;
    if (!story) return nullptr;
    const auto found =
        std::ranges::find_if(story->Achievements, [&](const auto& one) { return one->title == title; });
    // The list holds the base type; an entry with this title that is no poster gives null too.
    return found == story->Achievements.end() ? nullptr : dynamic_cast<ROOT_StoryAchievement*>(found->Get());
}

}  // namespace Root

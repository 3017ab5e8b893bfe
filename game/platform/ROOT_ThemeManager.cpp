/*
 * Keeps the current theme and tells the audio manager when it changes. Themes come from the
 * configuration when a screen has loaded, or by name from what is played. Both ways end in
 * SetTheme(Theme*), but only the second remembers the level, which IsThemeChosen compares with the
 * present one.
 */
#include "game/platform/ROOT_ThemeManager.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ThemeConfig.h"

namespace Root {

LOCATED_AS(ThemeManager, ROOT_ThemeManager)
DESCRIBE(ROOT_ThemeManager) {}

void ROOT_ThemeManager::Init() {
    const auto follow = [this](Signal<>& screenLoaded, Theme* (ThemeConfig::*theme)() const) {
        // The configuration is read when the event comes, so the one set at that moment counts;
        // without any, the theme stays.
        screenLoaded.Connect(this, [this, theme] {
            if (themeConfig) SetTheme((themeConfig.Get()->*theme)());
        });
    };
    ROOT_EventManager& events = *Managers::EventManager();
    follow(events.MainMenuLoaded, &ThemeConfig::MainMenuTheme);
    follow(events.MapLoaded, &ThemeConfig::MapMenuTheme);
    follow(events.CollectiblesLoaded, &ThemeConfig::CollectibleTheme);
    follow(events.StoryAchievementsLoaded, &ThemeConfig::StoryAchievementsTheme);
}

Theme* ROOT_ThemeManager::CurrentTheme() const {
    return currentTheme;
}

bool ROOT_ThemeManager::IsThemeChosen() const {
    return currentTheme && !levelOfChoice.empty() && levelOfChoice == PlayedContent::Now().LevelID;
}

void ROOT_ThemeManager::SetTheme(Theme* theme) {
    // Forgets the choice even when the theme stays the same.
    levelOfChoice.clear();
    // Without the test for a lost theme, setting none after the old one was destroyed could pass
    // for no change, and the audio manager would not be told.
    const bool isPlaying = theme == currentTheme.Get() && !currentTheme.IsLost();  // a lost one's music goes on
    if (isPlaying) return;
    currentTheme = theme;
    if (ROOT_AudioManager* audio = Managers::AudioManager()) audio->OnSetTheme(theme);
}

void ROOT_ThemeManager::SetTheme(std::string_view name) {
    for (Theme* theme : engine::FindAll<Theme>()) {
        if (theme->object->Name() != name) continue;
        SetTheme(theme);
        // Must come after SetTheme, which clears it.
        levelOfChoice = PlayedContent::Now().LevelID;
        return;
    }
    Report::TimelineWarning(
        PlayedContent::Now().CurrentTimeline(),
        "Trying to set theme that does not exist. Check if theme has been declared for this level.",
        std::string(name));
}

}  // namespace Root

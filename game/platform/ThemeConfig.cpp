/*
 * Hands the theme config to the theme manager on Init and finds the default theme of the location
 * being played. The present level is turned into its scene's name, which is then looked up among
 * the location entries.
 */
#include "game/platform/ThemeConfig.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/data/LevelIds.h"
#include "game/platform/ROOT_ThemeManager.h"

namespace Root {

DESCRIBE(ThemeConfig::LocationThemeConfig) {
    FIELDS(locationName, defaultTheme);
}
DESCRIBE(ThemeConfig) {
    FIELDS(defaultTheme, mainMenuTheme, mapMenuTheme, collectibleTheme, storyAchievementsTheme,
           defaultLocationThemes);
}

void ThemeConfig::Init() {
    if (ROOT_ThemeManager* themes = Managers::ThemeManager()) themes->themeConfig = this;
}

bool ThemeConfig::TryGetDefaultThemeForCurrentLocation(Theme*& theme) const {
    theme = nullptr;
    const std::string location = LevelIds::GetSceneForContent(PlayedContent::Now().LevelID);
    for (const LocationThemeConfig& entry : defaultLocationThemes) {
        if (entry.locationName != location) continue;
        // The first entry for the scene ends the search; if it names no theme the result is false,
        // as for an unlisted scene.
        theme = entry.defaultTheme;
        break;
    }
    return theme;
}

}  // namespace Root

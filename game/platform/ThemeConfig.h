#pragma once

#include <string>
#include <vector>

#include "game/platform/Theme.h"

namespace Root {

/// Names the music of the fixed screens and of each location.
class ThemeConfig : public engine::Component {
    DESCRIBED(ThemeConfig, engine::Component)
public:
    struct LocationThemeConfig {
        RECORD(LocationThemeConfig)
        std::string locationName;  ///< its scene
        engine::Ref<Theme> defaultTheme;
    };
    engine::Ref<Theme> defaultTheme;  ///< of each screen that has none of its own
    engine::Ref<Theme> mainMenuTheme;
    engine::Ref<Theme> mapMenuTheme;
    engine::Ref<Theme> collectibleTheme;
    engine::Ref<Theme> storyAchievementsTheme;
    std::vector<LocationThemeConfig> defaultLocationThemes;

    void Init();
    Theme* DefaultTheme() const { return defaultTheme; }
    Theme* MainMenuTheme() const { return ThemeOrDefault(mainMenuTheme); }
    Theme* MapMenuTheme() const { return ThemeOrDefault(mapMenuTheme); }
    Theme* CollectibleTheme() const { return ThemeOrDefault(collectibleTheme); }
    Theme* StoryAchievementsTheme() const { return ThemeOrDefault(storyAchievementsTheme); }
    /// Of the level that is being played.
    bool TryGetDefaultThemeForCurrentLocation(Theme*& theme) const;

private:
    Theme* ThemeOrDefault(const engine::Ref<Theme>& theme) const { return theme ? theme : defaultTheme; }
};

}  // namespace Root

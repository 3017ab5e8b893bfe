#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/core/IConfig.h"
#include "game/platform/Theme.h"

namespace Root {

/// Names the music of the fixed screens and of each location.
class ThemeConfig : public Component, public IConfig {
    DESCRIBED(ThemeConfig, Component)
public:
    struct LocationThemeConfig {
        RECORD(LocationThemeConfig)
        std::string locationName;  ///< its scene
        Ref<Theme> defaultTheme;
    };
    Ref<Theme> defaultTheme;  ///< of each screen that has none of its own
    Ref<Theme> mainMenuTheme;
    Ref<Theme> mapMenuTheme;
    Ref<Theme> collectibleTheme;
    Ref<Theme> storyAchievementsTheme;
    std::vector<LocationThemeConfig> defaultLocationThemes;

    void Init() override;
    Theme* DefaultTheme() const { return defaultTheme; }
    Theme* MainMenuTheme() const { return ThemeOrDefault(mainMenuTheme); }
    Theme* MapMenuTheme() const { return ThemeOrDefault(mapMenuTheme); }
    Theme* CollectibleTheme() const { return ThemeOrDefault(collectibleTheme); }
    Theme* StoryAchievementsTheme() const { return ThemeOrDefault(storyAchievementsTheme); }
    /// Of the level that is being played.
    bool TryGetDefaultThemeForCurrentLocation(Theme*& theme) const;

private:
    Theme* ThemeOrDefault(const Ref<Theme>& theme) const { return theme ? theme : defaultTheme; }
};

}  // namespace Root

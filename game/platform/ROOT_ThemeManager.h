#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Theme;
class ThemeConfig;

/// Holds the theme whose music plays, and changes it with the screens. Scripts change it by name.
class ROOT_ThemeManager : public Component {
    DESCRIBED(ROOT_ThemeManager, Component)
public:
    Ref<ThemeConfig> themeConfig;

    void Init();
    Theme* CurrentTheme() const;
    /// None is silence. The present one goes on undisturbed.
    void SetTheme(Theme* theme);
    void SetTheme(std::string_view name);
    /// By a script of the level that is played now.
    bool IsThemeChosen() const;

private:
    Ref<Theme> currentTheme;
    std::string levelOfChoice;
};

}  // namespace Root

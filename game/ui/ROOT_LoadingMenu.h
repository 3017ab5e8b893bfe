#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/ui/Menu.h"

namespace Root {

class ROOT_LoadingScreen;

/// Covers the screen while a place is loaded. Loaders say how far they are; the bar follows smoothly, and once all
/// is there it takes its time to fill.
class ROOT_LoadingMenu : public Menu {
    DESCRIBED(ROOT_LoadingMenu, Menu)
public:
    std::vector<std::string> genericLoadingScreenHints;  ///< text ids
    std::string baseCharacter;                           ///< who a player is that hasn't chosen anybody
    /// The template of who is seen where players don't choose; none: the screen's own.
    std::string loadingCharacterPath;

    bool Visible = false;

    void Init() override;
    bool Initialized() const { return isInitialized; }
    void ShowLoadingVisuals();
    /// The screen is dark then: what comes next fades in.
    void HideLoadingVisuals();
    void SetProgress(float progress);
    void ResetProgressBar();
    bool LoadingBarInProgress() const { return filling.IsRunning(); }
    std::string RandomLoadingHint() const;

private:
    std::string CharacterPath() const;
    /// Goes on while this menu is hidden.
    static Routine ReloadCharacter(Ref<ROOT_LoadingScreen> screen, std::string path);
    Routine FillBar();
    void SetLoadBarFill(float value);

    bool isInitialized = false;
    float actualProgress = 0;
    Running filling;
    Ref<ROOT_LoadingScreen> loadingScreen;
};

}  // namespace Root

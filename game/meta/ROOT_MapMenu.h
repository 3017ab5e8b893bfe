#pragma once

#include "game/Forward.h"
#include "game/ui/Menu.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace Root {

/// What lies over every map: the way back to the title, the settings, the name of the episode, and what the player
/// owns.
class ROOT_MapMenu : public Menu {
    DESCRIBED(ROOT_MapMenu, Menu)
public:
    Ref<engine::Button> backButton;      ///< to the title
    Ref<engine::Button> mainMenuButton;  ///< opens the settings
    Ref<engine::Text> episodeTitleText;
    Ref<engine::Text> coinsText;

    void Started() override;
    void Init() override;
    /// The episode of the page that is seen, or else of the level that comes next.
    void UpdateEpisodeLabels();

private:
    void UpdateCoins();
};

}  // namespace Root

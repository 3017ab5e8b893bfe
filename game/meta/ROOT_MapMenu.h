#pragma once

#include "game/ui/Menu.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace Root {

/// What lies over every map: the way back to the title, the settings, and the name of the episode.
class ROOT_MapMenu : public Menu {
    DESCRIBED(ROOT_MapMenu, Menu)
public:
    engine::Ref<engine::Button> backButton;      ///< to the title
    engine::Ref<engine::Button> mainMenuButton;  ///< opens the settings
    engine::Ref<engine::Text> episodeTitleText;

    void Started() override;
    void Init() override;

private:
    void UpdateEpisodeLabels();
};

}  // namespace Root

#pragma once

#include "game/ui/Menu.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace Root {

/// What lies over every map: the way back to the title, and the name of the episode.
class ROOT_MapMenu : public Menu {
    DESCRIBED(ROOT_MapMenu, Menu)
public:
    engine::Ref<engine::Button> backButton;
    engine::Ref<engine::Text> episodeTitleText;

    void Started() override;
    void Init() override;
};

}  // namespace Root

#pragma once

#include "game/ui/level/ROOT_HUD.h"

namespace Root {

/// Stands over a place before its level begins, with a button to go on.
class ROOT_PreIntroHUD : public ROOT_HUD {
    DESCRIBED(ROOT_PreIntroHUD, ROOT_HUD)
public:
    Ref<engine::Button> playButton;
    Ref<engine::Text> levelText;

    void Init() override;
    void Enabled() override;

private:
    void Play();
    static Routine GoToIntro();
};

}  // namespace Root

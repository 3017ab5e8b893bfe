/*
 * Shows the level's label and a play button, which closes the interface, fades out and then loads
 * the intro.
 */
#include "game/level/upgrades/ROOT_PreIntroHUD.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_PreIntroHUD) {
    FIELDS(playButton, levelText);
}

void ROOT_PreIntroHUD::Init() {
    ROOT_HUD::Init();
    if (!playButton) return;
    playButton->clicked.Disconnect(this, &ROOT_PreIntroHUD::Play);  // it may be made ready again
    playButton->clicked.Connect(this, &ROOT_PreIntroHUD::Play);
}

void ROOT_PreIntroHUD::Enabled() {
    SetLevelLabel(levelText);
    if (playButton) playButton->SetInteractable(true);
}

void ROOT_PreIntroHUD::Play() {
    // A second press during the fade would start the way to the intro twice. Enabled makes the
    // button usable again.
    playButton->SetInteractable(false);
    Managers::UIManager()->CloseAll();
    FUNCTIONS::StartCoroutine(GoToIntro());  // the HUD is hidden meanwhile
}

Routine ROOT_PreIntroHUD::GoToIntro() {
    // The fade and the wait have the same length, so change them together, or the intro loads
    // before the fade is done.
    Managers::UIManager()->FadeOut(0.5F);
    co_await RealSeconds(0.5F);
    Managers::LevelLauncher()->LoadIntroState();
}

}  // namespace Root

/*
 * Displays what the loading menu hands it: a hint, a bar and a moving figure. Each part is
 * optional and skipped when it isn't set. The figure's file can be exchanged separately from Show,
 * as the character is loaded on its own.
 */
#include "game/ui/ROOT_LoadingScreen.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Root {

DESCRIBE(ROOT_LoadingScreen) {
    FIELDS(progressBar, loadingHint, skeletonGraphic, useCharacter);
}

void ROOT_LoadingScreen::Show(const std::string& hint) {
    object->SetActive(true);
    if (loadingHint) loadingHint->Set(hint);
    if (!skeletonGraphic) return;
    const std::string& walk = Managers::ConfigManager()->UIConfig->animationWalk;
    const std::vector<std::string> animations = skeletonGraphic->Animations();
    // Where players choose a character, the figure plays the configured walk or, lacking it, is
    // left as it is. Otherwise one of its own animations is picked at random.
    if (tables::Config()->firstGameLaunchAction == FirstGameLaunchActionEnum::ChooseCharacter) {
        if (skeletonGraphic->Has(walk)) skeletonGraphic->Play(walk);
    } else if (!animations.empty()) {
        skeletonGraphic->Play(engine::Random::Shared().Pick(animations));
    }
}

void ROOT_LoadingScreen::SetCharacter(const Ref<engine::FigureFile>& character) const {
    if (useCharacter && skeletonGraphic && character) skeletonGraphic->SetFile(character);
}

void ROOT_LoadingScreen::Hide() {
    object->SetActive(false);
}

void ROOT_LoadingScreen::SetProgressFill(float fill) {
    // The anchors stretch the bar from the left edge over its full height, so a fill of 0.5 covers
    // the left half.
    if (progressBar) progressBar->transform.SetAnchors({0, 0}, {fill, 1});
}

}  // namespace Root

#include "game/ui/ROOT_LoadingScreen.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(ROOT_LoadingScreen) {
    FIELDS(progressBar, loadingHint, skeletonGraphic);
}

void ROOT_LoadingScreen::Show(const std::string& hint) {
    object->SetActive(true);
    if (loadingHint) loadingHint->Set(hint);
    if (!skeletonGraphic) return;
    std::vector<std::string> animations = skeletonGraphic->Animations();
    if (!animations.empty()) skeletonGraphic->Play(engine::Random::Shared().Pick(animations));
}

void ROOT_LoadingScreen::Hide() {
    object->SetActive(false);
}

void ROOT_LoadingScreen::SetProgressFill(float fill) {
    if (progressBar) progressBar->transform.SetAnchors({0, 0}, {fill, 1});
}

}  // namespace Root

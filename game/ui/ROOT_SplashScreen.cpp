#include "game/ui/ROOT_SplashScreen.h"

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"

namespace Root {

DESCRIBE(ROOT_SplashScreen) {
    FIELDS(FadeTime, DisplayTime, canvasGroup, spriteSlot);
}

void ROOT_SplashScreen::Created() {
    if (!canvasGroup) canvasGroup = object->Get<engine::Group>();
    FillSpriteSlot(nullptr);
    SetCanvasGroupAlpha(0);
}

void ROOT_SplashScreen::SetCanvasGroupAlpha(float alpha) {
    if (canvasGroup) canvasGroup->alpha = alpha;
}

float ROOT_SplashScreen::CanvasGroupAlpha() const {
    return canvasGroup ? canvasGroup->alpha : 0;
}

void ROOT_SplashScreen::FillSpriteSlot(Sprite* sprite) {
    if (!spriteSlot) return;
    spriteSlot->sprite = sprite;
    spriteSlot->SetEnabled(sprite != nullptr);
}

bool ROOT_SplashScreen::TryPlayVideoSplash() {
    Managers::DebugManager()->InspectorError("There is no video player reference in field videoPlayer!");
    return false;
}

}  // namespace Root

/*
 * Shows start-up pictures through one image slot, a film through a video player, and fades the
 * whole by the alpha of one group. Created leaves it empty and invisible, so whoever drives it
 * fills the slot and raises the alpha. Init has to hand over the configuration before the film is
 * asked for, because the clip comes from there.
 */
#include "game/ui/ROOT_SplashScreen.h"

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/film/VideoPlayer.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/DebugReports.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/SplashScreenConfig.h"

namespace Root {

DESCRIBE(ROOT_SplashScreen) {
    FIELDS(FadeTime, DisplayTime, canvasGroup, spriteSlot, fader, VideoPlayer);
}

void ROOT_SplashScreen::Created() {
    // The group must be found before the alpha is set, since SetCanvasGroupAlpha does nothing
    // without one.
    if (!canvasGroup) canvasGroup = object->Get<engine::Group>();
    FillSpriteSlot(nullptr);
    SetCanvasGroupAlpha(0);
}

void ROOT_SplashScreen::Init(SplashScreenConfig& newConfig) {
    config = newConfig;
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

// All checks come before the first change, so a false answer leaves picture, fader and player as
// they were.
bool ROOT_SplashScreen::TryPlayVideoSplash() {
    if (!VideoPlayer) {
        Report::InspectorError("There is no video player reference in field videoPlayer!");
        return false;
    }
    if (!config || !config->SplashVideoClip) {
        Managers::Reports()->InspectorError(
            "There is no video clip reference in field: SplashVideoClip in splash screen config!", false,
            ShowingCondition::ShowIfProjectIsFinished);
        return false;
    }
    if (!ROOT_CameraManager::MainCamera()) {
        Report::Error("Cant find GameplayCamera!");
        return false;
    }
    FillSpriteSlot(nullptr);
    if (fader) fader->SetActive(false);
    VideoPlayer->clip = config->SplashVideoClip;
    // Without an audio manager the player keeps the source it already has, and the film still
    // starts.
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) VideoPlayer->source = audio->VideoPlayerSource();
    VideoPlayer->object->SetActive(true);  // it may have been out of the pictures' way
    VideoPlayer->Play();
    return true;
}

}  // namespace Root

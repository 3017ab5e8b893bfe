/*
 * Turns the screen's shape, the current view and the configured framings into a camera centre and
 * half height, and moves the main camera there over time. Calculate stores the fit, MoveCamera
 * adds the scene's own offset and scale, and RawMoveCamera sets the target that Advance approaches
 * from Update. Calculate has to run before MoveCamera when the view or shape is new, as in Show
 * and ApplyNewLocalConfig. Moves share one list of callbacks, so a move that replaces another
 * inherits those still waiting.
 */
#include "game/platform/ROOT_CameraManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Time.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Canvas.h"
#include "game/core/Extensions.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/platform/ROOT_CameraConfig.h"
#include "game/ui/level/ROOT_IngameMenu.h"

namespace Root {

LOCATED_AS(CameraManager, ROOT_CameraManager)
DESCRIBE(ROOT_CameraManager) {
    FIELDS(CurrentAspect, IsMoving);
}

namespace {

float ScreenAspect() {
    const Vector2 size = engine::Screen::Size();
    // The height counts as at least one pixel, which avoids a division by zero.
    return size.x / std::max(size.y, 1.0F);
}

}  // namespace

void ROOT_CameraManager::Show(View newView, bool instant, const Callback& callback, bool reset) {
    view = newView;
    if (reset) {
        ScenePosition = {};
        SceneScale = 1;
    }
    Calculate();
    const bool isPlaying = PlayedContent::Now().IsPlayingGameplay();
    // During gameplay a view that is not instant only stores its fit: the camera stays, and the
    // callback runs at once instead of after a move.
    if (instant || !isPlaying) return MoveCamera(instant ? 0 : 1, callback);
    if (callback) callback();
}

// Null when no location's config is active and no global one is registered, so callers have to
// check.
ROOT_CameraConfig* ROOT_CameraManager::CameraConfig() {
    ROOT_CameraConfig* const local = FUNCTIONS::FindActiveListElement(locationCameraConfigs, true);
    return local ? local : GlobalCameraConfig.Get();
}

void ROOT_CameraManager::AddLocationCameraConfig(ROOT_CameraConfig& config) {
    // A location's config registers each time it is enabled, so the same one can come again.
    if (std::ranges::find(locationCameraConfigs, Ref(config)) == locationCameraConfigs.end())
        locationCameraConfigs.emplace_back(config);
}

void ROOT_CameraManager::Calculate() {
    CurrentAspect = ScreenAspect();
    fittedPosition = {};
    // Half the height in units. At 16:9 the quotient 5.76 is cut to 5.12, at 2.1 it stays near
    // 4.88, and from about 2.16 on it is held at 4.75. Base and None keep this size, as does a
    // game without a config.
    fittedSize = std::clamp(10.24F / CurrentAspect, 4.75F, 5.12F);  // a width of 20.48 units stays in view
    lastAppliedCameraConfig = CameraConfig();
    const ROOT_CameraConfig* const config = lastAppliedCameraConfig;
    if (!config) return;
    switch (view) {
        case View::None:
        case View::Base: return;
        case View::Menu: return Fit(config->maxMenuAspect, {}, config->minMenuAspect);
        case View::InGame:
            Fit(config->maxGameplayAspect, config->keyGameplayAspects, config->minGameplayAspect);
            return ChooseHUD(*config);
        case View::Cutscene:
            return Fit(config->maxCutsceneAspect, config->keyCutsceneAspects, config->minCutsceneAspect);
        case View::PreCutscene:
            return Fit(config->maxPreCutsceneAspect, config->keyPreCutsceneAspects, config->minPreCutsceneAspect);
    }
}

/// At the side where there is room, and else at the bottom.
void ROOT_CameraManager::ChooseHUD(const ROOT_CameraConfig& config) const {
    const ROOT_IngameMenu* const menu = ROOT_IngameMenu::Now();
    if (!menu) return;
    constexpr int heightAtTheBottom = 108;
    // With the default border of 16:10.1, about 1.584, a 16:10 screen gets the HUD at the left; a
    // screen exactly on the border gets it at the bottom.
    if (CurrentAspect <= config.HudOrientationBorderAspect())
        menu->ShowHudHorizontalBottom(heightAtTheBottom);
    else
        menu->ShowHudVerticalLeft(0);
}

// Needs a config to exist, which Calculate has checked, and keys sorted from wide to narrow.
void ROOT_CameraManager::Fit(const AspectRatioSettings& max, const std::vector<AspectRatioSettings>& keys,
                             const AspectRatioSettings& min) {
    const ROOT_CameraConfig& config = *CameraConfig();
    const AspectRatioSettings* wider = &max;
    const AspectRatioSettings* key = &max;
    // Stops at the first shape no wider than the screen, or at min. Then wider is the neighbour
    // above it, or still max itself when the screen is at least as wide as max.
    for (std::size_t i = 0; key->Value() > CurrentAspect && key != &min; ++i) {
        wider = key;
        key = i < keys.size() ? &keys[i] : &min;
    }
    fittedSize = key->cameraSize;
    fittedPosition = key->cameraPosition;
    const bool isNarrower = CurrentAspect < key->Value();  // than any: the width stays in view
    float moreWidth = 0;
    float moreHeight = 0;
    if (isNarrower) {
        // Only min can be wider than the screen here. With min 4:3 at size 7.1, a 5:4 screen gets
        // 7.1 * 1.333 / 1.25, about 7.57, so the same width fits.
        fittedSize *= key->Value() / CurrentAspect;
        moreHeight = std::ceil(engine::Canvas::LeastWidth * (1 / CurrentAspect - 1 / key->Value()));
        fittedPosition.y += GetCompensationShift(moreHeight);
    } else if (wider->Value() > key->Value()) {
        // For a 16:9 screen between the default gameplay max (2.056, size 5.1) and first key
        // (1.584, size 6.6) the share is about 0.41, which gives a size near 5.98. The position is
        // blended alike.
        const float share = (CurrentAspect - key->Value()) / (wider->Value() - key->Value());
        fittedSize += share * (wider->cameraSize - key->cameraSize);
        fittedPosition += (wider->cameraPosition - key->cameraPosition) * share;
    } else if (CurrentAspect > max.Value() && config.UseShiftingHorizontallyCameraAndHUD) {
        moreWidth = std::ceil((CurrentAspect - max.Value()) * engine::Canvas::Height);
        fittedPosition.x += GetCompensationShift(moreWidth);
    }
    // The key's shape is compared with the border, not the screen's: at 16:9 the default key of
    // 1.584 lies below 1.61, so no width is added.
    if (!isNarrower && !config.UseShiftingHorizontallyCameraAndHUD &&
        key->Value() >= config.HudAdditionalWidthBorderAspect())
        moreWidth = std::trunc(key->additionalHudWidth);
    ArrangeIngameMenu(isNarrower ? nullptr : key, moreWidth, moreHeight);
}

void ROOT_CameraManager::ArrangeIngameMenu(const AspectRatioSettings* settings, float moreWidth,
                                           float moreHeight) const {
    const ROOT_IngameMenu* const menu = ROOT_IngameMenu::Now();
    if (!menu) return;
    menu->ResizeHUDs(static_cast<int>(moreWidth), static_cast<int>(moreHeight));
    const bool isCutscene = view == View::Cutscene || view == View::PreCutscene;
    isCutscene ? menu->SetMenusCutscenesOffsets(settings) : menu->SetMenusUIOffsets(settings);
}

void ROOT_CameraManager::ApplyNewLocalConfig(bool forced) {
    // Shape and config are both compared, since either can change the framing alone. Update calls
    // this only for a new shape; a change of config alone needs a call from elsewhere.
    if (!forced && lastAppliedCameraConfig == CameraConfig() && ScreenAspect() == CurrentAspect) return;
    Calculate();
    // A move under way keeps its remaining time and heads for the new target. At rest the time
    // left is 0, so the camera jumps.
    MoveCamera(timeLeft, {});
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnScreenSizeChanged();
}

Camera* ROOT_CameraManager::MainCamera() {
    return Camera::Main();
}

Camera* ROOT_CameraManager::GetMinigamePopupCamera(const ROOT_MinigamePopup* popup) {
    const bool hasCamera = popup && popup->type == ROOT_MinigamePopup::PopupType::Popup1024x768;
    // The picture is read only for this type of popup; others, and a missing popup, give null.
    return hasCamera ? popup->picture->camera.Get() : nullptr;
}

engine::Rect ROOT_CameraManager::GetCameraBoundaries(const Camera& camera, float padding) {
    const engine::Rect seen = camera.View();
    // Positive padding moves each edge inwards: a view 10 units wide with padding 1 leaves 8.
    return {seen.min + Vector2{padding, padding}, seen.max - Vector2{padding, padding}};
}

void ROOT_CameraManager::ClampToBoundaries(Object& clamped, const Camera& camera, float padding,
                                           float outsidePercent) const {
    Extensions::ClampToBoundaries(clamped, GetCameraBoundaries(camera, padding), outsidePercent);
}

/// Only screens of one shape need it, whose corners are cut off.
float ROOT_CameraManager::GetMinBonusLabelCanvasOffset() {
    constexpr float cutCorners = 2436.0F / 1125;
    // Shapes are rounded quotients, hence the tolerance. The default gameplay settings hold no
    // such shape, so with them the result is 0.
    const auto isCut = [](float aspect) { return std::abs(aspect - cutCorners) < 1e-4F; };
    const ROOT_CameraConfig* const config = isCut(CurrentAspect) ? CameraConfig() : nullptr;
    if (!config) return 0;
    if (isCut(config->minGameplayAspect.Value())) return config->minGameplayAspect.minBonusLabelCanvasOffset;
    const bool isKnown = isCut(config->maxGameplayAspect.Value()) ||
                         std::ranges::any_of(config->keyGameplayAspects, isCut, &AspectRatioSettings::Value);
    return isKnown ? config->maxGameplayAspect.minBonusLabelCanvasOffset : 0;
}

void ROOT_CameraManager::MoveSceneCamera(Vector2 position, float scale, float seconds, Callback callback) {
    // Both stay in force for later moves, also after a change of shape, until Show resets them or
    // another call replaces them.
    ScenePosition = position;
    SceneScale = scale;
    MoveCamera(seconds, callback);
}

void ROOT_CameraManager::MoveCamera(float seconds, const Callback& callback) {
    RawMoveCamera(fittedPosition + ScenePosition, fittedSize * SceneScale, seconds, callback);
}

void ROOT_CameraManager::RawMoveCamera(Vector2 position, float size, float seconds, Callback callback) {
    if (callback) callbacks.push_back(std::move(callback));
    if (const ROOT_CameraConfig* const config = CameraConfig(); config && config->useUpperLimit)
        position.y = std::min(position.y, config->upperLimit - size);
    targetPosition = position;
    targetSize = size;
    timeLeft = std::max(seconds, 0.0F);
    IsMoving = true;
    // With no time left this jumps to the target and runs the callbacks before returning;
    // otherwise the camera does not move yet.
    Advance(0);
}

/// Neither wider nor narrower than levels are made for, once the player has let go of its edge. Some desktops
/// refuse: each size is asked about once.
void ROOT_CameraManager::KeepWindowInShape() {
    constexpr double patience = 0.3;
    const Vector2 size = engine::Screen::Size();
    // Each new size restarts the wait, in real time, so a window still being dragged is left
    // alone.
    if (std::exchange(windowSize, size) != size) windowRestsSince = engine::Time::RealNow();
    if (size == askedAbout || engine::Time::RealNow() < windowRestsSince + patience) return;
    askedAbout = size;
    const ROOT_CameraConfig* const config = CameraConfig();
    if (!config || engine::Screen::IsHidden() || engine::Screen::IsFullScreen()) return;
    const float shape =
        std::clamp(ScreenAspect(), config->minGameplayAspect.Value(), config->maxGameplayAspect.Value());
    if (shape < ScreenAspect()) engine::Screen::Resize(static_cast<int>(shape * size.y), static_cast<int>(size.y));
    if (shape > ScreenAspect()) engine::Screen::Resize(static_cast<int>(size.x), static_cast<int>(size.x / shape));
}

void ROOT_CameraManager::Update() {
    if (view == View::None) return;
    KeepWindowInShape();
    if (ScreenAspect() != CurrentAspect) ApplyNewLocalConfig(false);
    if (IsMoving) Advance(engine::Time::Delta());
}

void ROOT_CameraManager::Advance(float seconds) {
    // The share is of the way still left, which gives an even speed: with 1 second left, a step of
    // 0.25 covers a quarter, and the next covers a third of the remaining three quarters. At the
    // end it is exactly 1, without dividing by zero.
    const float share = seconds < timeLeft ? seconds / timeLeft : 1;
    timeLeft = std::max(timeLeft - seconds, 0.0F);
    if (Camera* camera = Camera::Main()) {
        camera->SetCenter(camera->Center() + (targetPosition - camera->Center()) * share);
        camera->SetHalfHeight(camera->HalfHeight() + (targetSize - camera->HalfHeight()) * share);
    }
    if (share < 1) return;
    // Cleared before the callbacks, so that a move started by one of them stays marked as moving.
    // The list is emptied first too, so new callbacks wait for their own move. Without a main
    // camera the time still runs out and they are called.
    IsMoving = false;
    for (const Callback& callback : std::exchange(callbacks, {})) callback();  // one may start the next move
}

}  // namespace Root

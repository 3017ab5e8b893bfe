#include "game/platform/ROOT_CameraManager.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraConfig.h"

namespace Root {

LOCATED_AS(CameraManager, ROOT_CameraManager)
DESCRIBE(ROOT_CameraManager) {
    FIELDS(CurrentAspect, IsMoving);
}

namespace {

float ScreenAspect() {
    const engine::Vector2 size = engine::Screen::Size();
    return size.x / std::max(size.y, 1.0F);
}

}  // namespace

void ROOT_CameraManager::Show(View newView, bool instant, const Callback& callback) {
    view = newView;
    ScenePosition = {};
    SceneScale = 1;
    Calculate();
    MoveCamera(instant ? 0 : 1, callback);
}

void ROOT_CameraManager::Calculate() {
    CurrentAspect = ScreenAspect();
    fittedPosition = {};
    fittedSize = std::clamp(10.24F / CurrentAspect, 4.75F, 5.12F);  // a width of 20.48 units stays in view
    const ROOT_CameraConfig* const config = GlobalCameraConfig;
    if (!config) return;
    if (view == View::Menu) Fit(config->maxMenuAspect, {}, config->minMenuAspect);
    if (view == View::InGame) Fit(config->maxGameplayAspect, config->keyGameplayAspects, config->minGameplayAspect);
    if (view == View::Cutscene)
        Fit(config->maxCutsceneAspect, config->keyCutsceneAspects, config->minCutsceneAspect);
}

void ROOT_CameraManager::Fit(const AspectRatioSettings& max, const std::vector<AspectRatioSettings>& keys,
                             const AspectRatioSettings& min) {
    const AspectRatioSettings* wider = &max;
    const AspectRatioSettings* key = &max;
    for (std::size_t i = 0; key->Value() > CurrentAspect && key != &min; ++i) {
        wider = key;
        key = i < keys.size() ? &keys[i] : &min;
    }
    fittedSize = key->cameraSize;
    fittedPosition = key->cameraPosition;
    if (CurrentAspect < key->Value()) {  // narrower than any: the width stays in view
        fittedSize *= key->Value() / CurrentAspect;
    } else if (wider->Value() > key->Value()) {
        const float share = (CurrentAspect - key->Value()) / (wider->Value() - key->Value());
        fittedSize += share * (wider->cameraSize - key->cameraSize);
        fittedPosition += (wider->cameraPosition - key->cameraPosition) * share;
    }
}

void ROOT_CameraManager::MoveSceneCamera(engine::Vector2 position, float scale, float seconds, Callback callback) {
    ScenePosition = position;
    SceneScale = scale;
    MoveCamera(seconds, callback);
}

void ROOT_CameraManager::MoveCamera(float seconds, const Callback& callback) {
    RawMoveCamera(fittedPosition + ScenePosition, fittedSize * SceneScale, seconds, callback);
}

void ROOT_CameraManager::RawMoveCamera(engine::Vector2 position, float size, float seconds, Callback callback) {
    if (callback) callbacks.push_back(std::move(callback));
    if (const ROOT_CameraConfig* config = GlobalCameraConfig; config && config->useUpperLimit)
        position.y = std::min(position.y, config->upperLimit - size);
    targetPosition = position;
    targetSize = size;
    timeLeft = std::max(seconds, 0.0F);
    IsMoving = true;
    Advance(0);
}

void ROOT_CameraManager::Update() {
    if (view == View::None) return;
    if (ScreenAspect() != CurrentAspect) {
        Calculate();
        MoveCamera(timeLeft, {});
    }
    if (IsMoving) Advance(engine::Time::Delta());
}

void ROOT_CameraManager::Advance(float seconds) {
    const float share = seconds < timeLeft ? seconds / timeLeft : 1;
    timeLeft = std::max(timeLeft - seconds, 0.0F);
    if (engine::Camera* camera = engine::Camera::Main()) {
        camera->SetCenter(camera->Center() + (targetPosition - camera->Center()) * share);
        camera->SetHalfHeight(camera->HalfHeight() + (targetSize - camera->HalfHeight()) * share);
    }
    if (share < 1) return;
    IsMoving = false;
    for (const Callback& callback : std::exchange(callbacks, {})) callback();  // one may start the next move
}

}  // namespace Root

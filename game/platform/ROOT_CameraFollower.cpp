/*
 * Shifts its object by the distance the main camera's centre has moved since the last recorded
 * position, outside gameplay.
 */
#include "game/platform/ROOT_CameraFollower.h"

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/platform/ROOT_CameraManager.h"

namespace Root {

DESCRIBE(ROOT_CameraFollower) {}

void ROOT_CameraFollower::LateUpdate() {
    const ROOT_CameraManager* const cameras = Managers::CameraManager();
    const Camera* const camera = Camera::Main();
    if (!cameras || !camera || PlayedContent::Now().IsPlayingGameplay()) return;
    const Vector2 position = camera->Center();
    // Stored before the test below, so a new shape holds the object back for one call, while the
    // camera's position is still recorded as the next start.
    const bool isSameShape = std::exchange(_previousAspect, cameras->CurrentAspect) == cameras->CurrentAspect;
    if (_cameraPosition && isSameShape && *_cameraPosition != position) {
        engine::Transform& own = object->transform;
        own.SetWorldPosition(Vector2(own.WorldPosition()) + position - *_cameraPosition);
    }
    _cameraPosition = position;
}

}  // namespace Root

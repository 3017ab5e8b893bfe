#include "game/platform/ROOT_CameraManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(CameraManager, ROOT_CameraManager)
DESCRIBE(ROOT_CameraManager) {}

}  // namespace Root

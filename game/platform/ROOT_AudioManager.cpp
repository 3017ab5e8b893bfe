#include "game/platform/ROOT_AudioManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(AudioManager, ROOT_AudioManager)
DESCRIBE(ROOT_AudioManager) {
    FIELDS(Initialized);
}

}  // namespace Root

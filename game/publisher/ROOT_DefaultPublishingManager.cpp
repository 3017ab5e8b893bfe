#include "game/publisher/ROOT_DefaultPublishingManager.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_DefaultPublishingManager) {}

}  // namespace Root

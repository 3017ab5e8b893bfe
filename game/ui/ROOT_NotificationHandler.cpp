#include "game/ui/ROOT_NotificationHandler.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_NotificationHandler) {}

}  // namespace Root

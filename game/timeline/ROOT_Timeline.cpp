#include "game/timeline/ROOT_Timeline.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_Timeline) {
    FIELDS(type);
}

}  // namespace Root

#include "game/ui/ROOT_UIConfig.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_UIConfig) {
    FIELDS(spendWarningResourcesNames);
}

}  // namespace Root

#include "game/ui/ROOT_UIConfig.h"

#include "game/ui/ROOT_LoadingScreen.h"

namespace Root {

DESCRIBE(ROOT_UIConfig) {
    FIELDS(LoadingScreenPrefab, spendWarningResourcesNames);
}

}  // namespace Root

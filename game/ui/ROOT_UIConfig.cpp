#include "game/ui/ROOT_UIConfig.h"

#include "engine/draw/Sprite.h"
#include "game/ui/ROOT_LoadingScreen.h"

namespace Root {

DESCRIBE(ROOT_UIConfig) {
    FIELDS(LoadingScreenPrefab, difficultyStars, spendWarningResourcesNames);
}

}  // namespace Root

#include "game/data/CollectiblesScenesConfig.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(CollectiblesScenesConfig) {
    FIELDS(enableCollectibles, variantsAlwaysRequirePurchase);
}

}  // namespace Root

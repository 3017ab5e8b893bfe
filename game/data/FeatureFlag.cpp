/*
 * Describes the flag assets field by field and ties the collectibles flag to the switch
 * IF_ENABLE_COLLECTIBLES in CONSTANTS.
 */
#include "game/data/FeatureFlag.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"

namespace Root {

DESCRIBE(FeatureFlag) {
    FIELDS(uiElementName, conditionsList);
}
DESCRIBE(CollectiblesFlag) {}
DESCRIBE(FeaturesFlagsPack) {
    FIELDS(uiElementList);
}

bool CollectiblesFlag::IsEnabledByConfig() const {
    return CONSTANTS::IF_ENABLE_COLLECTIBLES;
}

}  // namespace Root

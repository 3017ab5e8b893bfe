/*
 * Describes the fields of the booster assets by their names in data.
 */
#include "game/profile/BoosterConfig.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(BoosterConfig) {
    FIELDS(id, sheetName, initialValue);
}
DESCRIBE(BoostersConfig) {
    FIELDS(boostersConfigs);
}

}  // namespace Root

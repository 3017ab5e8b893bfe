/*
 * Describes the asset's store ids, text id and icon, field by field.
 */
#include "game/data/PreviouslyGameData.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"

namespace Root {

DESCRIBE(PreviouslyGameData) {
    FIELDS(androidGameStoreID, iosGameStoreID, displayDescription, icon);
}

}  // namespace Root

/*
 * Lists the fields with which the two mana assets are described to the engine.
 */
#include "game/match3/battle/ManasConfig.h"

#include "engine/data/Describe.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(ManaConfig) {
    FIELDS(id, gainMasterValue, gainPiece, gainModifierId);
}
DESCRIBE(ManasConfig) {
    FIELDS(manaCostsConfigs);
}

}  // namespace Match3

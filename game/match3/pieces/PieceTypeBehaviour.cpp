#include "game/match3/pieces/PieceTypeBehaviour.h"

#include "engine/data/Describe.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(PieceTypeBehaviour) {
    FIELDS(behaviourTarget);
}

}  // namespace Match3

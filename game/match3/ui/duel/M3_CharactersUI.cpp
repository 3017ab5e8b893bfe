/*
 * Registers the two duel panels, both as needed, and adds no behaviour.
 */
#include "game/match3/ui/duel/M3_CharactersUI.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_CharactersUI) {
    NEEDS(characterStats, opponentStats);
}

}  // namespace Match3

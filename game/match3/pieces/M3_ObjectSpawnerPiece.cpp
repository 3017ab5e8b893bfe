/*
 * Copies a prefab to the place of the piece when its destruction finishes.
 */
#include "game/match3/pieces/M3_ObjectSpawnerPiece.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_ObjectSpawnerPiece) {
    FIELDS(objectToSpawn);
}

void M3_ObjectSpawnerPiece::OnDestructionStart() {
    ToggleMovableHighlight(false);
    onDestructionStart.Raise();
    // No animation is played here, so it counts as finished at once.
    destructionAnimationFinished = true;
}

void M3_ObjectSpawnerPiece::OnDestructionFinish() {
    M3_PowerUpPiece::OnDestructionFinish();
    if (Object* const spawned = objectToSpawn.Copy(object->Parent()))
        spawned->transform.SetWorldPosition(object->transform.WorldPosition());
}

}  // namespace Match3

#pragma once

#include "engine/scene/Template.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

/// Hits nothing, and leaves an object where it was.
class M3_ObjectSpawnerPiece : public M3_PowerUpPiece {
    DESCRIBED(M3_ObjectSpawnerPiece, M3_PowerUpPiece)
public:
    Template<Object> objectToSpawn;

protected:
    void OnDestructionStart() override;
    void OnDestructionFinish() override;
};

}  // namespace Match3

#pragma once

#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Match3 {

class Piece;
class PieceConfig;
class PieceConfigBase;

/// A rule for some kinds of pieces that needs no class of its own for them. It works through the events of the
/// board, and lives as long as the game.
class PieceTypeBehaviour : public engine::DataAsset {
    DESCRIBED(PieceTypeBehaviour, engine::DataAsset)
public:
    Ref<PieceConfigBase> behaviourTarget;

    virtual void Init() {}
    virtual void InitEachLevel() {}

protected:
    /// The kinds that it is for, without those that have no name.
    std::vector<PieceConfig*> TargetKinds() const;
    /// Its pieces that lie on the board and can move, but for those that are being destroyed.
    std::vector<Ref<Piece>> TargetPieces() const;
    /// Its kinds that can move don't come any more.
    void StopSpawning() const;
};

}  // namespace Match3

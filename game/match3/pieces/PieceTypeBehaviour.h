#pragma once

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Match3 {

class PieceConfigBase;

/// A rule for some kinds of pieces that needs no class of its own for them.
class PieceTypeBehaviour : public engine::DataAsset {
    DESCRIBED(PieceTypeBehaviour, engine::DataAsset)
public:
    Ref<PieceConfigBase> behaviourTarget;

    virtual void Init() {}
    virtual void InitEachLevel() {}
};

}  // namespace Match3

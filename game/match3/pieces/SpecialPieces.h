#pragma once

#include "engine/scene/Template.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

class ManaConfig;

/// The ordinary coloured piece.
class M3_BasicPiece : public Piece {
    DESCRIBED(M3_BasicPiece, Piece)
};

/// Falls and can be swapped, and does nothing more.
class M3_DummyMovingPiece : public Piece {
    DESCRIBED(M3_DummyMovingPiece, Piece)
};

/// Lies still, and does nothing more.
class M3_DummyStaticPiece : public Piece {
    DESCRIBED(M3_DummyStaticPiece, Piece)
};

/// Takes every hit and stays.
class M3_GeneratorPiece : public Piece {
    DESCRIBED(M3_GeneratorPiece, Piece)
protected:
    void ApplyDamageInternal(const DamageInstance&, bool& consumed) override {
        consumed = true;
        GoOn();
    }
};

/// Lies still until it is hit, and shields what lies behind it.
class M3_DestructibleStaticPiece : public Piece {
    DESCRIBED(M3_DestructibleStaticPiece, Piece)
public:
    std::shared_ptr<DamageAction> CreateDamageAction(const DamageInstance& damageInstance) override;

protected:
    void ApplyDamageInternal(const DamageInstance& damageInstance, bool& consumed) override;
    void OnDestructionStart() override;
};

/// Leaves an effect behind when it is gone.
class M3_ObstacleNodePiece : public Piece {
    DESCRIBED(M3_ObstacleNodePiece, Piece)
public:
    Template<Object> matchVFX;

protected:
    void OnDestructionFinish() override;
};

// What a duel is fought with. DuelTiles knows what each does there.

class M3_FireNode : public Piece {
    DESCRIBED(M3_FireNode, Piece)
};

class M3_IceNode : public Piece {
    DESCRIBED(M3_IceNode, Piece)
};

/// Its eyes glow, as large as it is.
class M3_SkullNode : public Piece {
    DESCRIBED(M3_SkullNode, Piece)
public:
    Ref<Object> leftEyeVFX;
    Ref<Object> rightEyeVFX;

protected:
    void OnSpawnedAction() override;
};

class M3_ManaPiece : public Piece {
    DESCRIBED(M3_ManaPiece, Piece)
public:
    Ref<ManaConfig> manaConfig;  ///< what it gives
};

/// Matched, it hides again what was shown behind it.
class M3_BackgroundReverterPiece : public Piece {
    DESCRIBED(M3_BackgroundReverterPiece, Piece)
protected:
    void ApplyDamageInternal(const DamageInstance& damageInstance, bool& consumed) override;
};

}  // namespace Match3

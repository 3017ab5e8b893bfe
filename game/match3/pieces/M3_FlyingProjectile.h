#pragma once

#include "engine/motion/Tween.h"
#include "game/match3/pieces/DamageTarget.h"

namespace Match3 {

/// Picks a cell by itself, flies there in an arch, and hits it as a power-up does. Groups of a shape may leave
/// some.
///
/// It helps with the goals that are still open, and several never go for more than there is to hit. When its target
/// is gone on the way it turns to another one.
class M3_FlyingProjectile : public Component {
    DESCRIBED(M3_FlyingProjectile, Component)
public:
    float flyDuration = 1;
    float maxScaleDuringAnimation = 2;
    float multiplierForMaxHeightOfTrajectory = 0.3F;
    float fallTimeFactor = 0.7F;  ///< below 1 it comes down faster than it rose
    Ref<Object> graphicTransform;
    bool enableRotationToTarget = true;  ///< as it comes down
    float angleOffset = 180;
    float rotationSpeed = 5;

    void Created() override;
    /// It sets out from wherever it was put.
    void Started() override { FindTarget(); }
    void Update() override;
    void Disabled() override;

    M3_Node* TargetNode() const { return targetNode; }

private:
    void FindTarget();
    bool TryFindTargetOf(IBoardDamageTargetsSource& source);
    M3_Node* FindAnyTarget() const;
    /// How many are on their way there.
    static int CountAimedAt(const M3_Node& node);

    void FlyTo(M3_Node* node, IBoardDamageTargetsSource* source);
    /// Three points up and three down.
    std::vector<Vector2> ArchTo(Vector2 end) const;
    void Hit();

    Ref<IBoardDamageTargetsSource> targetSource;
    Ref<M3_Node> targetNode;
    float originalRotation = 0;
    float originalScale = 1;
    bool fallingDown = false;
    engine::Tween flight;
};

}  // namespace Match3

#pragma once

#include <vector>

#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

/// A power-up that shoots along rows and columns. What lies there is hit when its effect flies by: the first
/// particle of each direction leads.
class DirectionDestroyPieceBase : public M3_PowerUpPiece {
    DESCRIBED(DirectionDestroyPieceBase, M3_PowerUpPiece)
public:
    int range = 0;  ///< in cells; 0 for the whole board
    Ref<engine::Particles> destructionParticleSystem;

protected:
    struct Front {
        Cell direction;
        Ref<engine::Particles> effect;
        float delay = 0;   ///< seconds, of the effect
        float radius = 0;  ///< how far it has come, in cells
    };

    virtual std::vector<Front> Fronts() const { return {}; }
    virtual Nodes GetHitNodesForDirection(const Cell& direction) const { return Ray(index, direction, Reach()); }
    int Reach() const;

    Routine GatherNodes(std::shared_ptr<Blast> toDestroy) override;
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;
    Routine Sweep(std::shared_ptr<Blast> toDestroy);

private:
    /// Lets the effect fly as far as the cells go.
    void SetUpParticleSystem(const Front& front, const Nodes& nodes) const;
    static void CalculateRadius(Front& front);
};

/// Shoots in all four directions. Gaps always end its way, and its range counts its own cell.
class M3_CrossDirectionDestroyPiece : public DirectionDestroyPieceBase {
    DESCRIBED(M3_CrossDirectionDestroyPiece, DirectionDestroyPieceBase)
public:
    // The base's one flies downwards
    Ref<engine::Particles> upParticleSystem;
    Ref<engine::Particles> rightParticleSystem;
    Ref<engine::Particles> leftParticleSystem;

protected:
    std::vector<Front> Fronts() const override;
    Nodes GetHitNodesForDirection(const Cell& direction) const override {
        return Ray(index, direction, Reach() - 1, true);
    }
};

/// Shoots both ways along its row or its column.
class M3_DoubleDirectionDestroyPiece : public DirectionDestroyPieceBase {
    DESCRIBED(M3_DoubleDirectionDestroyPiece, DirectionDestroyPieceBase)
public:
    Ref<engine::Particles> oppositeParticleSystem;
    bool verticalOrientation = false;
    float delayBetweenSides = 0.1F;  ///< seconds

protected:
    std::vector<Front> Fronts() const override;
};

}  // namespace Match3

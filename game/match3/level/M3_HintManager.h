#pragma once

#include "engine/data/Event.h"
#include "game/match3/board/Cells.h"
#include "game/mechanics/BaseHintManager.h"

namespace Match3 {

class PieceMovement;

/// Shows what could be done on the board: all pieces that have a move, or one move, made as if by itself.
class M3_HintManager : public Mechanics::BaseHintManager {
    DESCRIBED(M3_HintManager, Mechanics::BaseHintManager)
public:
    engine::Event<> onHint;

    void Started() override;
    void Prepare() override { hintsEnabled = true; }
    void OnUpdate() override {}
    void Clear() override {}

    bool HintsEnabled() const;
    void ToggleHints(bool toggle);
    void TryShowAutomaticHints();
    void TryToggleOnDemandHints();
    void HintRandomPotentialMove();

private:
    void ShowHints();
    void HideHints();
    void OnPlayerPerformedAction();
    void HintSwap(PieceMovement& movement, const Cell& direction);

    bool hintsEnabled = false;  ///< by the level; the player's own choice stands in the settings
    bool onDemandHintsEnabled = false;
};

}  // namespace Match3

#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "game/core/ICoroutineAction.h"

namespace Match3 {

class M3_SwapRandomBoosterToggle;
class Piece;
class PieceConfigBase;

/// Pays out what was chosen before the level: a picture of each piece flies from the HUD to a place on the board,
/// and becomes the piece there. Then the player may begin.
class BoosterSwapAction : public Root::ICoroutineAction {
public:
    using Toggles = std::vector<Ref<M3_SwapRandomBoosterToggle>>;

    BoosterSwapAction(Ref<PieceConfigBase> typesToRemove, Toggles boostersToggles);

    void Prepare() override;
    Routine Invoke() override;

private:
    struct SwapData {
        Ref<Piece> pieceToChange;
        Ref<M3_SwapRandomBoosterToggle> toggle;
        Ref<Object> spawnedFlyingObject;
    };

    bool MayMakeRoom(const Piece& piece) const;
    static engine::Tween Fly(const SwapData& swap);

    Ref<PieceConfigBase> typesToRemove;
    Toggles boostersToggles;
    std::vector<SwapData> singleSwapData;
};

}  // namespace Match3

#pragma once

#include <vector>

#include "game/level/briefing/ROOT_BoostersPanel.h"

namespace Match3 {

class M3_SwapRandomBoosterToggle;
class PieceConfigBase;

/// In the briefing: the boosters that work from the beginning of the level.
class M3_BoostersPanel : public Root::ROOT_BoostersPanel {
    DESCRIBED(M3_BoostersPanel, Root::ROOT_BoostersPanel)
public:
    std::vector<Ref<M3_SwapRandomBoosterToggle>> boosters;
    Ref<PieceConfigBase> typesToRemove;  ///< the pieces that may make room

    void Created() override;
    void Hide() override;

private:
    void CreateBoostersActions();

    std::int64_t frameOfHiding = -1;
};

}  // namespace Match3

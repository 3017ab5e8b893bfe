#pragma once

#include "game/mechanics/BaseBriefingManager.h"

namespace Merge {

/// The briefing of a merge level shows what every briefing shows, and nothing more.
class MRG_BriefingManager : public Mechanics::BaseBriefingManager {
    DESCRIBED(MRG_BriefingManager, Mechanics::BaseBriefingManager)
};

}  // namespace Merge

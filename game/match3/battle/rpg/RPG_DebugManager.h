#pragma once

#include "game/debug/ROOT_DebugManager.h"

namespace RPG {

class RPG_DebugManager : public Root::ROOT_DebugManager {
    DESCRIBED(RPG_DebugManager, Root::ROOT_DebugManager)
public:
    /// Marks the items that the present character can't use. Those that are won come with this mark.
    static void SetItemsCompatibilityForCurrCharacter();
};

}  // namespace RPG

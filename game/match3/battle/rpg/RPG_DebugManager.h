#pragma once

#include "game/debug/ROOT_DebugManager.h"

namespace RPG {

class RPG_DebugManager : public Root::ROOT_DebugManager {
    DESCRIBED(RPG_DebugManager, Root::ROOT_DebugManager)
public:
    /// So that items which are given by hand are marked as those that are won: whether the character can use them.
    static void SetItemsCompatibilityForCurrCharacter();
};

}  // namespace RPG

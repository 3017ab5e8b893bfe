#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/mechanics/BaseHintManager.h"

namespace Root {
class ROOT_Timer;
}

namespace Merge {

class MRG_NodeData;

/// Finds what the player can still do: things that could merge, be tapped, or be freed by a merge. It shows one
/// after another, when asked or after some seconds of rest.
class MRG_HintManager : public Mechanics::BaseHintManager {
    DESCRIBED(MRG_HintManager, Mechanics::BaseHintManager)
public:
    using Groups = OrderedMap<std::string, std::vector<MRG_NodeData*>>;  ///< by the things' id

    /// None for a board on which nothing can be done any more, and without a board.
    static Groups GetGroupsToHint();
    void ShowHintOnDemand() { ShowHint(true); }
    /// A hint that nobody asked for needs the player's consent in the settings.
    void ShowHint(bool onDemand);

    // Each touch begins the rest anew
    void ItemTouchDown();
    void ItemTouchUp();

    void Prepare() override { ItemTouchUp(); }
    void OnUpdate() override {}
    void Clear() override { ItemTouchDown(); }

private:
    std::size_t actualGroupToHint = 0;
    Ref<Root::ROOT_Timer> hintPreSpawnTimer;
};

}  // namespace Merge

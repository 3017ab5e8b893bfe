/*
 * Picks a skin for a newcomer by counting what others with the same list wear, and puts it on
 * through the actor.
 */
#include "game/timeline/actors/Lookalike.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Root {

DESCRIBE(Lookalike) {
    NEEDS(skins);
}

void Lookalike::Started() {
    if (skins.empty()) return;
    const auto others = engine::FindAll<Lookalike>();
    // The least worn skin wins, and the earlier one in a tie: with a, b, c and others in a and b
    // it is c; with one in each, a again.
    worn = *std::ranges::min_element(skins, {}, [&](const std::string& skin) {
        return std::ranges::count_if(
            others, [&](const Lookalike* other) { return other->skins == skins && other->worn == skin; });
    });
    object->Need<ROOT_Actor>().SetSkin(worn);
}

}  // namespace Root

/*
 * Lets an object be selected only while the base check passes and its own collectible can change
 * its look.
 */
#include "game/meta/collectibles/SelectableCollectible.h"

#include "engine/data/Describe.h"
#include "game/meta/collectibles/ROOT_Collectible.h"

namespace Root {

DESCRIBE(SelectableCollectible) {}

bool SelectableCollectible::CheckIfActive() const {
    const auto* const thing = object->Get<ROOT_Collectible>();
    return SelectableElement::CheckIfActive() && thing && thing->CanChangeLook();
}

}  // namespace Root

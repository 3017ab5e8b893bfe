/*
 * Once started, it initialises the actor on its own object, and does nothing if there is none.
 */
#include "game/timeline/actors/ROOT_ActorSelfInitializer.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Root {

DESCRIBE(ROOT_ActorSelfInitializer) {}

void ROOT_ActorSelfInitializer::Started() {
    if (ROOT_Actor* const actor = object->Get<ROOT_Actor>()) actor->Init("", "");
}

}  // namespace Root

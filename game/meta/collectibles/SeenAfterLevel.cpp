/*
 * Switches its object on or off once, at the start, by whether the profile has the level as
 * completed.
 */
#include "game/meta/collectibles/SeenAfterLevel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(SeenAfterLevel) {
    FIELDS(level);
}

void SeenAfterLevel::Started() {
    object->SetActive(Managers::PlayerProfile()->IsLevelCompleted(level));
}

}  // namespace Root

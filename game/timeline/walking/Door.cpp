/*
 * Shows the open door while somebody with a ROOT_Movement is near its threshold, and hides it
 * again afterwards. The update compares the last shown state with a fresh look at the walkers, so
 * that the fade and the bell start only when the state changes, not in every frame.
 */
#include "game/timeline/walking/Door.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/walking/ROOT_Movement.h"

namespace Root {

DESCRIBE(Door) {
    NEEDS(open);
    FIELDS(threshold, reach);
}

void Door::Update() {
    constexpr float seconds = 0.15F;
    if (isOpen == IsSomebodyThere()) return;
    isOpen = !isOpen;
    FadeTo(*open, isOpen ? 1 : 0, seconds);
    const bool isHeard = isOpen && PlayedContent::Now().IsPlayingGameplay();
    if (isHeard) Managers::AudioManager()->OnPlayLevelSound(GameSoundMarker::CustomerWalk, object);
}

bool Door::IsSomebodyThere() const {
    // The threshold turns and moves with the door, while people are measured in the world.
    const Vector2 place = object->transform.ToWorld(threshold);
    return std::ranges::any_of(engine::FindAll<ROOT_Movement>(), [&](const ROOT_Movement* person) {
        return engine::Distance(person->object->transform.WorldPosition(), place) < reach;
    });
}

}  // namespace Root

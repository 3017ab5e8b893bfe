/*
 * Finds a sprite by its name, going through the described list in order. Null means an unknown
 * name or an entry without a sprite.
 */
#include "game/timeline/actors/ROOT_SpeechVisualizer.h"

#include <algorithm>

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(SpeechVisuals) {
    FIELDS(name, sprite);
}
DESCRIBE(ROOT_SpeechVisualizer) {
    FIELDS(speechVisuals);
}

Ref<Sprite> ROOT_SpeechVisualizer::GetSpeechVisualSprite(const std::string& name) const {
    const auto found = std::ranges::find(speechVisuals, name, &SpeechVisuals::name);
    return found == speechVisuals.end() ? nullptr : found->sprite;
}

}  // namespace Root

/*
 * Turns an animation's text into its parts and keeps them for the rest of the run. Of looks the
 * text up among those known and calls Read for a new one, which takes the parameters from
 * GetTimelineParams.
 */
#include "game/timeline/actors/ActorAnimation.h"

#include <memory>

#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/timeline/TimelineParams.h"

namespace Root {
namespace {

ActorAnimation Read(const std::string& text) {
    const TimelineParams params = GetTimelineParams(text, "animation");
    // A parameter that isn't there reads as empty text, which callers take as not asked for.
    const auto value = [&params](const char* key) {
        const std::string* const found = params.Find(key);
        return found ? *found : std::string();
    };
    return {.name = value("animation"),
            .skeleton = value(CONSTANTS::SKELETON_ID),
            .flip = params.Contains(CONSTANTS::SKELETON_ID) && params.Contains(CONSTANTS::FLIP_ID),
            .skin = value(CONSTANTS::SKIN_ID),
            .slot = value(CONSTANTS::SLOT_ID),
            .attachment = value(CONSTANTS::ATTACHMENT_ID),
            .loops = !params.Contains(CONSTANTS::DONT_LOOP_ID),
            .speed = engine::text::ToFloat(value(CONSTANTS::SPEED_ID)).value_or(0)};
}

}  // namespace

const ActorAnimation& ActorAnimation::Of(const std::string& text) {
    // Each entry lives behind its own pointer, so references handed out stay valid when the map
    // grows. Actors keep such addresses in their planned sequences.
    static engine::OrderedMap<std::string, std::unique_ptr<const ActorAnimation>> known;
    if (const auto* const found = known.Find(text)) return **found;
    auto& made = known[text];
    made = std::make_unique<const ActorAnimation>(Read(text));
    return *made;
}

}  // namespace Root

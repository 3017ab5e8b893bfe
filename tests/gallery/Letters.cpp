/*
 * Moves the letters of a text along a sine, and passes on the link that was clicked in a text.
 */
#include "tests/gallery/Letters.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

namespace gallery {

using namespace engine;

DESCRIBE(Wave) {}
DESCRIBE(Links) {
    FIELDS(chosen);
}

void Wave::Update() {
    auto& letters = *object->Get<engine::Text>();
    // The text may have changed since the last frame, so there is again one transform for each
    // letter.
    letters.characters.resize(text::Length(letters.Get()));
    for (std::size_t i = 0; i < letters.characters.size(); ++i) {
        // Each letter lags 0.5 radians behind the one before it, so the wave runs towards the end
        // of the text.
        const float phase = static_cast<float>(Time::RealNow()) * 3 - static_cast<float>(i) * 0.5F;
        letters.characters[i] = Affine::Make({0, std::sin(phase) * 7}, std::cos(phase) * 6, {1, 1});
    }
}

void Links::PointerClicked(const PointerEvent& event) {
    const std::string link = object->Get<engine::Text>()->LinkAt(event.world);
    if (!link.empty()) chosen.Raise(link);
}

}  // namespace gallery

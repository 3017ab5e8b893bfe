/*
 * Gives each letter of a text its own offset and tilt in each Update, from the real time and the
 * letter's index; without a text it does nothing.
 */
#include "tests/gallery/Wave.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"

namespace gallery {

using namespace engine;

DESCRIBE(Wave) {}

void Wave::Update() {
    auto* const letters = object->Get<engine::Text>();
    if (!letters) return;
    letters->characters.resize(text::Length(letters->Get()));
    for (std::size_t i = 0; i < letters->characters.size(); ++i) {
        // At phase 0 a letter has no offset and a tilt of 6; a quarter turn later it is moved by 7
        // and upright.
        const float phase = static_cast<float>(Time::RealNow()) * 3 - static_cast<float>(i) * 0.5F;
        letters->characters[i] = Affine::Make({0, std::sin(phase) * 7}, std::cos(phase) * 6, {1, 1});
    }
}

}  // namespace gallery

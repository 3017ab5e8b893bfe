/*
 * Sends pooled coins along a path to an icon, and counts each one when it arrives, not when it is
 * sent.
 */
#include "tests/gallery/Purse.h"

#include "engine/base/Random.h"
#include "engine/motion/Tween.h"
#include "engine/sound/Sound.h"

namespace gallery {

using namespace engine;

DESCRIBE(Purse) {
    FIELDS(coin, label, icon, rings);
}

void Purse::Send(Vector2 from, float delay) {
    Image& next = coins.Take(coin, *object);
    Object& flying = *next.object;
    flying.transform.SetWorldPosition(from);
    const Vector2 to = icon->transform.WorldPosition();
    const Vector2 aside{Random::Shared().Between(-1.5F, 1.5F), Random::Shared().Between(0.3F, 1.2F)};
    // The same random offset shifts the first two points but not the last, so coins spread on
    // their way and meet at the icon.
    MoveAlong(flying, {from + aside, Lerp(from, to, 0.6F) + aside, to}, 0.7F)
        .With(Ease::InOutSine)
        .After(delay)
        .Then(this, [this, &next] { Arrive(next); });
}

void Purse::Arrive(Image& arrived) {
    coins.Give(arrived);
    label->Set(std::to_string(++count));
    PunchScale(*icon, {0.25F, 0.25F}, 0.3F, 3);
    // The count has been raised already: with three rings, the first coin plays rings[1]. There
    // must be at least one ring to divide by.
    Sound::Play(rings[static_cast<std::size_t>(count) % rings.size()], {.volume = 0.5F});
}

}  // namespace gallery

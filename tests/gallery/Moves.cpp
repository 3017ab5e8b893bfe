/*
 * Shows movement in three ways: rows that compare the easings, a tap that is answered with a punch
 * or a shake, and a chest that sends coins to the purse in the scene.
 */
#include "tests/gallery/Moves.h"

#include "engine/motion/Tween.h"
#include "engine/sound/SoundSource.h"
#include "engine/ui/Text.h"
#include "tests/gallery/Purse.h"

namespace gallery {

using namespace engine;

DESCRIBE(EaseShow) {
    FIELDS(row);
}
DESCRIBE(Ticklish) {
    FIELDS(kind);
}
DESCRIBE(Chest) {
    CALLS(ThrowCoins);
}

void EaseShow::Created() {
    for (const std::string_view name : EnumNames<Ease>()) {
        Object& copy = *row.Copy(object);
        copy.GetBelow<engine::Text>()->Set(name);
        Object& lantern = *copy.FindBelow("Lantern");
        // Both anchors get the same point, so the lantern crosses its parent from edge to edge,
        // however wide that is.
        const auto show = [&lantern](float share) { lantern.transform.SetAnchors({share, 0.5F}, {share, 0.5F}); };
        Change(lantern, 0.0F, 1.0F, 1.4F, show).With(*EnumFrom<Ease>(name)).Unscaled().Repeat(-1, true);
    }
}

void Ticklish::PointerClicked(const PointerEvent&) {
    switch (kind) {
        case Kind::Hop: PunchPosition(*object, {0, 0.6F}, 0.7F, 4, 0.3F); break;
        case Kind::Grow: PunchScale(*object, {-0.15F, 0.2F}, 0.7F); break;
        case Kind::Turn: PunchRotation(*object, 15, 0.8F); break;
        case Kind::Shiver: Shake(*object, 0.12F, 0.6F, 20); break;
    }
}

void Chest::ThrowCoins(int count) {
    object->Get<SoundSource>()->Play();
    Purse* const purse = Find<Purse>();
    // Without a purse the sound still plays, but no coin flies. Three coins leave with delays of
    // 0, 0.05 and 0.1, one after another.
    for (int i = 0; purse && i < count; ++i)
        purse->Send(object->transform.WorldPosition(), 0.05F * static_cast<float>(i));
}

}  // namespace gallery

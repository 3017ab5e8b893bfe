#include "tests/gallery/Burst.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"

namespace gallery {

using namespace engine;

DESCRIBE(Burst) {
    FIELDS(effect);
    CALLS(Play);
}

void Burst::PlayAt(Vector2 place) {
    // On the sheet itself, where no layout moves it and no clip cuts it off.
    Object& flying = *effect.Copy(object->GetAbove<Canvas>()->object);
    flying.transform.SetWorldPosition(place);
    constexpr float longest = 4;
    Sequence(&flying).Wait(longest).Call([&flying] { flying.Destroy(); }).Start();
}

}  // namespace gallery

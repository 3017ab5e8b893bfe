/*
 * Makes one copy of the row for each value of Ease, writes the value's name on it and moves its
 * lantern with that easing, so that the curves can be compared.
 */
#include "tests/gallery/EaseShow.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Text.h"

namespace gallery {

using namespace engine;

DESCRIBE(EaseShow) {
    FIELDS(row);
}

void EaseShow::Created() {
    for (const std::string_view name : EnumNames<Ease>()) {
        Object* const copy = row.Copy(object);
        // Without a copy there is nothing to fill, so the remaining names are given up as well.
        if (!copy) return;
        copy->GetBelow<engine::Text>()->Set(name);
        Object& lantern = *copy->FindBelow("Lantern");
        const float way = 222;  // the row's length without its ends
        Change(lantern, 0.0F, way, 1.4F,
               [&lantern](float x) {
                   lantern.transform.SetAnchoredPosition({x, 0});
               })
            .With(*EnumFrom<Ease>(name))
            .Unscaled()
            .Repeat(-1, true);
    }
}

}  // namespace gallery

/*
 * Describes the autoplay switch as a field and answers whether autoplay is on, which is false when
 * there is no such component.
 */
#include "game/mechanics/ROOT_Autoplay.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(Autoplay, ROOT_Autoplay)
DESCRIBE(ROOT_Autoplay) {
    FIELDS(IsAutoplayEnabled);
}

bool ROOT_Autoplay::IsPlaying() {
    const ROOT_Autoplay* const autoplay = Managers::Autoplay();
    return autoplay && autoplay->IsAutoplayEnabled;
}

}  // namespace Root

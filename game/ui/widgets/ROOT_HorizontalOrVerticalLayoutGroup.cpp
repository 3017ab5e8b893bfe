/*
 * The layout axis is derived from the flag again at each update, so changing the flag is enough.
 */
#include "game/ui/widgets/ROOT_HorizontalOrVerticalLayoutGroup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_HorizontalOrVerticalLayoutGroup) {
    FIELDS(isVertical);
}

}  // namespace Root

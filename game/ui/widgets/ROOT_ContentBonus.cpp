/*
 * Describes the icon, tick and cross of a bonus; it holds no logic for choosing between them.
 */
#include "game/ui/widgets/ROOT_ContentBonus.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/ui/widgets/Image.h"

namespace Root {

DESCRIBE(ROOT_ContentBonus) {
    FIELDS(BonusIcon, BonusTickObject, BonusCrossObject);
}

}  // namespace Root

/*
 * Describes the base record, whose unknown entries are kept in others.
 */
#include "game/profile/SlotData.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(SlotData) {
    fields.KeepOthers(&Self::others);
}

}  // namespace Root

/*
 * Names the fields of BuildInfo for the engine's type description.
 */
#include "game/data/BuildInfo.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(BuildInfo) {
    FIELDS(buildVersion, compilationDate);
}

}  // namespace Root

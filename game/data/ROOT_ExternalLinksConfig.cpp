/*
 * Describes the two lists of the external links asset to the engine.
 */
#include "game/data/ROOT_ExternalLinksConfig.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_ExternalLinksConfig) {
    FIELDS(EnableExternalLinksOnPlatforms, whitelistLinks);
}

}  // namespace Root

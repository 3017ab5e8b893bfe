#pragma once

#include <vector>

#include "engine/data/Asset.h"

namespace Root {

enum class PlatformTypeEnum { Standalone = 0, Mobile = 1, None = 2 };

/// Where the game may open links, and which ones.
class ROOT_ExternalLinksConfig : public engine::DataAsset {
    DESCRIBED(ROOT_ExternalLinksConfig, engine::DataAsset)
public:
    std::vector<PlatformTypeEnum> EnableExternalLinksOnPlatforms;
    std::vector<std::string> whitelistLinks;
};

}  // namespace Root

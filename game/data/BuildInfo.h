#pragma once

#include "engine/data/Asset.h"

namespace Root {

/// What is known of this build: Settings/BuildInfo.
class BuildInfo : public engine::DataAsset {
    DESCRIBED(BuildInfo, engine::DataAsset)
public:
    std::string buildVersion;
    std::string compilationDate;
};

}  // namespace Root

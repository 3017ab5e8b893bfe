#pragma once

#include "engine/data/Asset.h"

namespace Root {

/// Whether the game has scenes that the player decorates, and how that is paid for. The scenes themselves come
/// later.
class CollectiblesScenesConfig : public engine::DataAsset {
    DESCRIBED(CollectiblesScenesConfig, engine::DataAsset)
public:
    bool enableCollectibles = false;
    bool variantsAlwaysRequirePurchase = false;
};

}  // namespace Root

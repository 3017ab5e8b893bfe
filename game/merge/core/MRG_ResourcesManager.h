#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Merge {

/// The wallet of one level: what the player gathered in it. It isn't saved.
class MRG_ResourcesManager : public Component {
    DESCRIBED(MRG_ResourcesManager, Component)
public:
    /// For a new level.
    void Init() { wallet = {}; }
    void AddResourcesToWallet(const std::string& key, std::uint32_t amount) { wallet[key] += amount; }
    std::uint32_t GetResourcesFromWallet(const std::string& key) const;

private:
    OrderedMap<std::string, std::uint32_t> wallet;
};

}  // namespace Merge

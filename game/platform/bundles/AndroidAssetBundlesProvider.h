#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/platform/bundles/AssetBundlesProvider.h"

namespace engine {
class AssetPack;
}  // namespace engine

namespace Root {

struct AssetBundleSetting;

/// Has the store deliver the packs in which the bundles travel. What arrives is opened once before it counts: a
/// damaged pack, or one of another version, is asked for again, and given up after a few times.
class AndroidAssetBundlesProvider : public AssetBundlesProvider {
public:
    using AssetBundlesProvider::AssetBundlesProvider;

    std::string ProviderTypeName() const override { return "Android"; }
    Routine DownloadAssetBundlesForNonScene(std::string nonSceneId, DownloadVisualization visualization) override;

private:
    using Bundles = std::vector<const AssetBundleSetting*>;
    using Packs = OrderedMap<std::string, std::shared_ptr<engine::AssetPack>>;
    /// What came of one attempt.
    struct Outcome {
        std::string error;  ///< in the store's words; empty for none
        bool mayGoAway = false;
    };

    /// Parts of the download, which outlives them.
    Routine Fetch(const Bundles& wanted, DownloadView& view, Outcome& outcome);
    static Routine LoadAssetPackBatch(const Packs& packs, DownloadView& view, Outcome& outcome);
    static Outcome FindError(const Packs& packs);
    Routine Take(const Bundles& wanted, const Packs& packs, Outcome& outcome);
};

}  // namespace Root

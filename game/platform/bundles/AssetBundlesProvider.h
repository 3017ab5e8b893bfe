#pragma once

#include <string>
#include <string_view>

#include "engine/data/Bundle.h"
#include "game/Forward.h"
#include "game/platform/bundles/DownloadView.h"
#include "game/platform/bundles/SavedAssetPaths.h"

namespace Root {

class AssetBundlesSettings;

/// Brings the bundles that don't come with the game, and remembers where they lie. Each store does it in its own
/// way.
class AssetBundlesProvider {
public:
    explicit AssetBundlesProvider(const Ref<AssetBundlesSettings>& settings);
    virtual ~AssetBundlesProvider() = default;

    /// For the log.
    virtual std::string ProviderTypeName() const = 0;
    /// All bundles of the id. When that fails the player is told, and what was there before stays.
    virtual Routine DownloadAssetBundlesForNonScene(std::string nonSceneId,
                                                    DownloadVisualization visualization) = 0;

    bool HasDownloadedAssetBundle(std::string_view name) const;
    /// All of them, in the version that this game wants.
    bool HasDownloadedAssetsForNonScene(std::string_view nonSceneId) const;
    /// One that isn't there, or can't be opened any more, is delivered first, with the others of the id.
    Routine LoadAssetBundle(std::string name, std::string nonSceneId, engine::Bundle& bundle);

    void AssetBundlesLog(const std::string& message) const;
    void AssetBundlesLogWarning(const std::string& message) const;
    void AssetBundlesLogError(const std::string& message) const;

protected:
    const Ref<AssetBundlesSettings> settings;
    SavedAssetPaths downloadedAssetPaths;

private:
    engine::Bundle CreateAssetBundleRequest(std::string_view name) const;
    std::string LogPrefix() const;
};

}  // namespace Root

#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/data/Bundle.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/platform/bundles/DownloadView.h"

namespace Root {

class AssetBundlesProvider;
class AssetBundlesSettings;
struct AssetBundleSetting;

/// The way to those parts of the game that come in bundles. Whoever holds a bundle finds its files among the
/// others. They lie beside the game, in AndroidAssetBundles, or a store delivers them.
///
/// A game that was never packed has no bundles, and nobody waits for any.
class ROOT_AssetBundlesManager : public Component {
    DESCRIBED(ROOT_AssetBundlesManager, Component)
public:
    using Bundles = std::vector<engine::Bundle>;
    static constexpr const char* ASSET_BUNDLES_DIR = "AndroidAssetBundles";
    static constexpr const char* GAME_VERSION_KEY = "currentGameVersion";

    ROOT_AssetBundlesManager();
    ~ROOT_AssetBundlesManager() override;

    void Init();
    /// For the start: it goes on when what every level needs has been delivered.
    Routine PrepareDefaultAssets();

    // Who gets a bundle may have to wait for it still, and it may turn out to be damaged. What has none of its own
    // lies in the content folder, and adds nothing.
    /// One that is delivered by an id: the default assets, the themes, an episode.
    Routine GetBundleRequestForNonScene(std::string nonSceneId, Bundles& bundles);
    Routine GetBundleRequestForScenes(std::vector<std::string> sceneNames, Bundles& bundles);
    /// One that comes with the game.
    engine::Bundle GetBundleRequestByName(const std::string& bundleName) const;

    /// Whether all could be opened. If not, the player is told on the map, where the way leads back to.
    bool AreOpen(const Bundles& bundles);

private:
    Routine GetBundleRequest(const AssetBundleSetting& setting, std::string nonSceneId, Bundles& bundles);
    void OnMainMapLoaded();

    Ref<AssetBundlesSettings> settings;
    std::unique_ptr<AssetBundlesProvider> provider;  ///< none without a store that delivers
    bool isSomethingMissing = false;
};

}  // namespace Root

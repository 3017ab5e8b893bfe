#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Asset.h"

namespace Root {

enum class DeliveryMode { DoNotPackage, InstallTime, FastFollow, OnDemand };

/// A bundle, as tools/make-bundles has written it down.
struct AssetBundleSetting {
    RECORD(AssetBundleSetting)
    std::string providerTag;      ///< the store's pack that brings it
    std::string assetBundleName;  ///< its file's name too
    DeliveryMode deliveryMode = DeliveryMode::InstallTime;
    float sizeInMb = 0;
    std::string sum;                      ///< of this version; empty for any
    std::vector<std::string> assetNames;  ///< the files and folders of the content that are in it
};

/// One that is opened for what it is: the default assets, the themes, an episode.
struct NonSceneBundleSetting : AssetBundleSetting {
    RECORD(NonSceneBundleSetting)
    using DescribedBase = AssetBundleSetting;
    std::string id;
};

/// One that a scene comes with.
struct SceneBundleSetting : AssetBundleSetting {
    RECORD(SceneBundleSetting)
    using DescribedBase = AssetBundleSetting;
    std::string sceneNameWithExtension;
    std::vector<std::string> nonSceneBundlesIds;  ///< with which of those it is delivered
};

/// Which bundles there are. A game that lies in its content folder as it is has none of this.
class AssetBundlesSettings : public engine::DataAsset {
    DESCRIBED(AssetBundlesSettings, engine::DataAsset)
public:
    static constexpr const char* DefaultAssetsAbName = "ab_default_assets";
    static constexpr const char* DefaultThemeAbName = "ab_theme_assets";

    std::vector<NonSceneBundleSetting> nonSceneBundlesSettings;
    std::vector<SceneBundleSetting> sceneBundlesSettings;

    // None for what isn't there
    const NonSceneBundleSetting* GetNonSceneBundle(std::string_view nonSceneId) const;
    const SceneBundleSetting* GetSceneBundle(std::string_view sceneNameWithExtension) const;
    const AssetBundleSetting* GetBundle(std::string_view assetBundleName) const;
    bool HasAnyBundleForNonScene(std::string_view nonSceneId) const { return GetNonSceneBundle(nonSceneId); }
    std::vector<const SceneBundleSetting*> GetSceneBundlesForNonScene(std::string_view nonSceneId) const;
    /// The id's own one, and then those of its scenes; empty for an unknown id.
    std::vector<const AssetBundleSetting*> GetAllBundles(std::string_view nonSceneId) const;
    float GetDownloadSizeInMb(std::string_view nonSceneId) const;
};

}  // namespace Root

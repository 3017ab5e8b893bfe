/*
 * Keeps the record of downloaded bundles and opens them from it. LoadAssetBundle tries the
 * recorded file first; if that fails it drops the record, has the derived provider download the
 * id, and tries again. The paths are loaded in the constructor and shared with the derived class,
 * which adds to them.
 */
#include "game/platform/bundles/AssetBundlesProvider.h"

#include <algorithm>

#include "game/core/DebugReports.h"
#include "game/platform/bundles/AssetBundlesSettings.h"

namespace Root {

AssetBundlesProvider::AssetBundlesProvider(const Ref<AssetBundlesSettings>& settings) : settings(settings) {
    downloadedAssetPaths.Load();
}

bool AssetBundlesProvider::HasDownloadedAssetBundle(std::string_view name) const {
    return downloadedAssetPaths.GetAssetBundleData(name);
}

// An id without bundles gives true, since there is nothing to lack.
bool AssetBundlesProvider::HasDownloadedAssetsForNonScene(std::string_view nonSceneId) const {
    return std::ranges::all_of(settings->GetAllBundles(nonSceneId), [this](const AssetBundleSetting* bundle) {
        const AssetBundleData* const data = downloadedAssetPaths.GetAssetBundleData(bundle->assetBundleName);
        return data && engine::Bundle::IsVersion(data->path, bundle->sum);
    });
}

Routine AssetBundlesProvider::LoadAssetBundle(std::string name, std::string nonSceneId, engine::Bundle& bundle) {
    co_await (bundle = CreateAssetBundleRequest(name));
    if (bundle.IsOpen()) co_return;
    // A record left in place could make the download pass this bundle over as already there.
    downloadedAssetPaths.RemoveAssetBundle(name);
    co_await DownloadAssetBundlesForNonScene(nonSceneId, DownloadVisualization::DownloadPopup);
    // This can fail too, so the caller has to check IsOpen.
    co_await (bundle = CreateAssetBundleRequest(name));
}

engine::Bundle AssetBundlesProvider::CreateAssetBundleRequest(std::string_view name) const {
    const AssetBundleData* const data = downloadedAssetPaths.GetAssetBundleData(name);
    if (!data) return {};
    AssetBundlesLog("Trying to load " + data->name + " from " + data->path);
    // No sum is asked for here, so an older recorded version can be opened as well.
    return engine::Bundle::Open(data->path);
}

std::string AssetBundlesProvider::LogPrefix() const {
    return "AssetBundlesProviding " + ProviderTypeName();
}

void AssetBundlesProvider::AssetBundlesLog(const std::string& message) const {
    DebugReports::NoConfigLog(message, LogPrefix());
}
void AssetBundlesProvider::AssetBundlesLogWarning(const std::string& message) const {
    DebugReports::NoConfigLogWarning(message, LogPrefix());
}
void AssetBundlesProvider::AssetBundlesLogError(const std::string& message) const {
    DebugReports::NoConfigLogError(message, LogPrefix());
}

}  // namespace Root

#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Root {

/// A bundle that was delivered to this device.
struct AssetBundleData {
    std::string name;
    std::string path;    ///< of its file
    bool isNew = false;  ///< it came in this run
};

/// Where delivered bundles lie, from one run to the next.
class SavedAssetPaths {
public:
    static constexpr const char* DownloadedAssetBundlesPathsKey = "DownloadedAssetBundlesPathsKey";

    /// What has gone from the device meanwhile is forgotten.
    void Load();
    void Save() const;

    const AssetBundleData* GetAssetBundleData(std::string_view name) const;
    /// In place of an older one of the same name.
    void AddPath(const AssetBundleData& data);
    void RemoveAssetBundle(std::string_view name);

private:
    std::vector<AssetBundleData> paths;
};

}  // namespace Root

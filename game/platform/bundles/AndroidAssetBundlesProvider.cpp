/*
 * Downloads the store packs that hold the bundles of one id and records where the bundles lie. A
 * download drops the bundles already marked as new, then makes up to three attempts through Fetch,
 * which requests the packs, waits for them, looks for errors and lets Take open and record the
 * bundles. One Outcome runs through these steps: an error in it skips those that follow, and
 * mayGoAway decides whether another attempt is made.
 */
#include "game/platform/bundles/AndroidAssetBundlesProvider.h"

#include <algorithm>
#include <optional>

#include "engine/services/AssetPacks.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_DownloadManager.h"
#include "game/platform/bundles/AssetBundlesSettings.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {
namespace {

using engine::AssetPack;
using engine::AssetPacks;

std::string TagsOf(const std::vector<const AssetBundleSetting*>& bundles) {
    std::string tags;
    for (const AssetBundleSetting* const bundle : bundles) tags += (tags.empty() ? "" : ", ") + bundle->providerTag;
    return tags;
}

}  // namespace

Routine AndroidAssetBundlesProvider::DownloadAssetBundlesForNonScene(std::string nonSceneId,
                                                                     DownloadVisualization visualization) {
    AssetBundlesLog("Wait for initialize LoadingDim popup...");
    // DownloadView uses both without a check when it shows the dim, so nothing may start before
    // they exist.
    co_await Until([] { return Managers::UIManager() && Managers::UIManager()->LoadingDim(); });
    AssetBundlesLog("Trying to download AssetBundles for " + nonSceneId);
    Bundles wanted = settings->GetAllBundles(nonSceneId);
    if (wanted.empty())
        co_return AssetBundlesLogError("Bundle settings with ID: " + nonSceneId +
                                       " not found in AssetBundlesSettings. Exiting download.");
    // Take marks what arrived as new, so only the rest is asked for: of three bundles with one
    // new, two remain.
    std::erase_if(wanted, [this](const AssetBundleSetting* bundle) {
        const AssetBundleData* const data = downloadedAssetPaths.GetAssetBundleData(bundle->assetBundleName);
        return data && data->isNew;
    });
    if (wanted.empty())
        co_return AssetBundlesLogError("All packs for " + nonSceneId +
                                       " are marked as downloaded. Exiting download.");

    AssetBundlesLog("Trying to download: " + TagsOf(wanted));
    constexpr int mostAttempts = 3;
    DownloadView view(visualization, settings->GetDownloadSizeInMb(nonSceneId));
    Outcome outcome;
    // The first attempt runs in any case, the second and third only after an error that may go
    // away. With a pack damaged each time the loop ends with attempt at 4, and the last error is
    // told.
    for (int attempt = 1; attempt == 1 || (outcome.mayGoAway && attempt <= mostAttempts); ++attempt) {
        if (attempt > 1) AssetBundlesLog("Redownloading...");
        // Fetch skips its later steps when an error is set, so one left from the attempt before
        // would keep this one from succeeding.
        outcome = {};
        co_await Fetch(wanted, view, outcome);
    }
    view.Hide();
    if (outcome.error.empty()) co_return AssetBundlesLog("Tags " + TagsOf(wanted) + " download success");
    constexpr int small = 30;
    ROOT_DownloadManager::HandleError(ROOT_DownloadManager::ErrorType::Download, {}, outcome.error, small);
    AssetBundlesLog("Error in AssetBundles request for " + nonSceneId + ": " + outcome.error);
}

Routine AndroidAssetBundlesProvider::Fetch(const Bundles& wanted, DownloadView& view, Outcome& outcome) {
    Packs packs;
    // Several bundles can travel in one pack, which is then requested once.
    for (const AssetBundleSetting* const bundle : wanted)
        if (!packs.Contains(bundle->providerTag))
            packs[bundle->providerTag] = AssetPacks::Present().Request(bundle->providerTag);
    view.Show();
    co_await LoadAssetPackBatch(packs, view, outcome);
    if (outcome.error.empty()) outcome = FindError(packs);
    if (outcome.error.empty()) co_await Take(wanted, packs, outcome);
    if (outcome.mayGoAway) AssetBundlesLogWarning("Need to download again: " + outcome.error);
}

/// Until everything is there, or the player doesn't want it now.
Routine AndroidAssetBundlesProvider::LoadAssetPackBatch(const Packs& packs, DownloadView& view, Outcome& outcome) {
    const auto all = [&packs](auto test) {
        return std::ranges::all_of(packs, [test](const auto& pack) { return test(*pack.second); });
    };
    // Empty until the player has answered, so a batch asks once. It is shared with the callback,
    // which can still write to it if this routine has ended.
    const auto answer = std::make_shared<std::optional<bool>>();
    while (!all([](const AssetPack& pack) { return pack.IsDone(); })) {
        if (!*answer && !all([](const AssetPack& pack) { return !pack.WaitsForWifi(); })) {
            AssetPacks::Present().AskForMobileData([answer](bool isFine) { *answer = isFine; });
            co_await Until([answer] { return answer->has_value(); });
            if (!**answer) {
                // mayGoAway stays false, so a refusal brings no further attempt.
                outcome.error = "WaitingForWifi";
                co_return;
            }
        }
        float progress = 0;
        // Each pack weighs the same, whatever its size: two packs at 1 and 0.5 give 0.75.
        for (const auto& [name, pack] : packs) progress += pack->Progress() / static_cast<float>(packs.Count());
        view.SetProgress(progress);
        co_await NextFrame();
    }
}

AndroidAssetBundlesProvider::Outcome AndroidAssetBundlesProvider::FindError(const Packs& packs) {
    Outcome outcome;
    for (const auto& [name, pack] : packs) {
        if (pack->Error().empty()) continue;
        outcome = {pack->Error(), pack->Error() == AssetPacks::InternalError};
        // An error that won't go away wins over one that may, since it rules out another attempt.
        if (!outcome.mayGoAway) break;
    }
    return outcome;
}

/// All or nothing: bundles of two versions wouldn't fit each other.
Routine AndroidAssetBundlesProvider::Take(const Bundles& wanted, const Packs& packs, Outcome& outcome) {
    // Collected first, so a bundle that doesn't open leaves the recorded paths as they were.
    std::vector<AssetBundleData> arrived;
    for (const AssetBundleSetting* const setting : wanted) {
        const std::string& name = setting->assetBundleName;
        const std::string path = packs.At(setting->providerTag)->Find(name).string();
        const engine::Bundle bundle = engine::Bundle::Open(path, setting->sum);
        co_await bundle;
        if (!bundle.IsOpen()) {
            outcome = {AssetPacks::InternalError, true};
            co_return;
        }
        arrived.push_back({name, path, true});
    }
    for (const AssetBundleData& data : arrived) downloadedAssetPaths.AddPath(data);
    downloadedAssetPaths.Save();
}

}  // namespace Root

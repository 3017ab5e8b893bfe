/*
 * Gets bundles for the game, from the store's packs or from folders on the device. Init chooses:
 * where packs are delivered a provider downloads and remembers the bundles, otherwise they are
 * opened by name. The GetBundleRequest methods append what they opened to the caller's list, and
 * AreOpen checks such a list and notes a failure. That is told when the main map is loaded; with
 * no failure, the current episode's download may start there instead.
 */
#include "game/platform/bundles/ROOT_AssetBundlesManager.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/services/AssetPacks.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/BuildInfo.h"
#include "game/platform/ROOT_DownloadManager.h"
#include "game/platform/bundles/AndroidAssetBundlesProvider.h"
#include "game/platform/bundles/AssetBundlesSettings.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

LOCATED_AS(AssetBundlesManager, ROOT_AssetBundlesManager)
DESCRIBE(ROOT_AssetBundlesManager) {}

using engine::Bundle;
using engine::Preferences;

ROOT_AssetBundlesManager::ROOT_AssetBundlesManager() = default;
ROOT_AssetBundlesManager::~ROOT_AssetBundlesManager() = default;

void ROOT_AssetBundlesManager::Init() {
    settings = engine::Assets::Load<AssetBundlesSettings>("Settings/AssetBundlesSettings");
    // Without settings no provider is made either, so code that has a provider may use the
    // settings unchecked.
    if (!settings) return;
    if (engine::AssetPacks::Present().AreDelivered())
        provider = std::make_unique<AndroidAssetBundlesProvider>(settings);
    Managers::EventManager()->MainMapLoaded.Connect(this, &ROOT_AssetBundlesManager::OnMainMapLoaded);
}

Routine ROOT_AssetBundlesManager::PrepareDefaultAssets() {
    if (!provider) co_return;
    const Ref<BuildInfo> build = engine::Assets::Load<BuildInfo>("Settings/BuildInfo");
    const std::string version = build ? build->buildVersion : "";
    // The version is stored only after all has arrived, so a download that was broken off is taken
    // up again at the next start.
    const bool isNewVersion = Preferences::GetText(GAME_VERSION_KEY) != version;
    std::vector<std::string> missing{AssetBundlesSettings::DefaultAssetsAbName,
                                     AssetBundlesSettings::DefaultThemeAbName};
    std::erase_if(missing, [this](const std::string& id) { return !settings->HasAnyBundleForNonScene(id); });
    const auto isThere = [this](const std::string& id) { return provider->HasDownloadedAssetsForNonScene(id); };
    if (!isNewVersion && std::ranges::all_of(missing, isThere)) co_return;

    provider->AssetBundlesLog("Downloading AssetBundles for: ab_default_assets and ab_theme_assets");
    // Looser than isThere: a recorded bundle counts in whatever version.
    const auto canPlay = [this](const std::string& id) { return provider->HasDownloadedAssetBundle(id); };
    // Goes round until each id still missing has at least an older bundle. If the theme arrives
    // but the default assets fail with no older ones, only they are fetched again; with older ones
    // the loop ends and the version stays unwritten.
    do {
        for (const std::string& id : missing)
            co_await provider->DownloadAssetBundlesForNonScene(id, DownloadVisualization::LoadingDim);
        std::erase_if(missing, isThere);
        // A failed download tells the player, and the next round waits until that is over.
        co_await Until([] { return !ROOT_DownloadManager::IsTelling(); });
    } while (!std::ranges::all_of(missing, canPlay));
    if (!missing.empty()) co_return;  // the next start tries again, and this one goes on with older ones
    Preferences::SetText(GAME_VERSION_KEY, version);
    Preferences::SaveLater();
}

Routine ROOT_AssetBundlesManager::GetBundleRequestForNonScene(std::string nonSceneId, Bundles& bundles) {
    const AssetBundleSetting* const setting = settings ? settings->GetNonSceneBundle(nonSceneId) : nullptr;
    if (setting) co_await GetBundleRequest(*setting, nonSceneId, bundles);
}

Routine ROOT_AssetBundlesManager::GetBundleRequestForScenes(std::vector<std::string> sceneNames, Bundles& bundles) {
    for (const std::string& name : sceneNames) {
        // The settings keep scenes with their extension, so "Map" is looked up as "Map.json".
        const SceneBundleSetting* const setting = settings ? settings->GetSceneBundle(name + ".json") : nullptr;
        if (!setting) continue;
        const std::vector<std::string>& ids = setting->nonSceneBundlesIds;
        // This id says what the provider downloads if the scene's bundle can't be opened.
        co_await GetBundleRequest(*setting, ids.empty() ? AssetBundlesSettings::DefaultAssetsAbName : ids.front(),
                                  bundles);
    }
}

Routine ROOT_AssetBundlesManager::GetBundleRequest(const AssetBundleSetting& setting, std::string nonSceneId,
                                                   Bundles& bundles) {
    Bundle bundle;
    if (provider)
        co_await provider->LoadAssetBundle(setting.assetBundleName, nonSceneId, bundle);
    else
        bundle = GetBundleRequestByName(setting.assetBundleName);
    // Added even when it isn't open, so that AreOpen can see the failure.
    bundles.push_back(bundle);
}

Bundle ROOT_AssetBundlesManager::GetBundleRequestByName(const std::string& bundleName) const {
    const std::string name = engine::text::Lower(bundleName);
    const AssetBundleSetting* const setting = settings ? settings->GetBundle(name) : nullptr;
    if (!setting) return {};
    const auto own = engine::Folders::Persistent() / ASSET_BUNDLES_DIR / name;
    // The persistent folder comes first, but only with the version the settings want; otherwise
    // the shipped file is opened.
    const bool isThere = Bundle::IsVersion(own, setting->sum);
    return Bundle::Open(isThere ? own : engine::Folders::Shipped() / ASSET_BUNDLES_DIR / name, setting->sum);
}

bool ROOT_AssetBundlesManager::AreOpen(const Bundles& bundles) {
    // An empty list counts as open, and each call replaces the note of the one before.
    isSomethingMissing = !std::ranges::all_of(bundles, &Bundle::IsOpen);
    return !isSomethingMissing;
}

void ROOT_AssetBundlesManager::OnMainMapLoaded() {
    // Cleared as it is read, so a failure is told once; on that visit no episode download starts.
    if (std::exchange(isSomethingMissing, false))
        return ROOT_DownloadManager::HandleError(ROOT_DownloadManager::ErrorType::Download);
    const std::string episode = Managers::PlayerProfile()->CurrentEpisode();
    const bool isDelivered = provider && settings->HasAnyBundleForNonScene(episode);
    if (isDelivered && !provider->HasDownloadedAssetsForNonScene(episode))
        Start(provider->DownloadAssetBundlesForNonScene(episode, DownloadVisualization::DownloadPopup));
}

}  // namespace Root

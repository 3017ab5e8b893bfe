/*
 * Looks up bundle settings by id, scene or bundle name, and gathers what belongs to one id. The
 * single lookups share FindIn; GetAllBundles joins an id's own bundle with those of its scenes,
 * and the download size is summed over that. The pointers handed out lead into the settings' own
 * lists, so they hold only while those lists stay unchanged.
 */
#include "game/platform/bundles/AssetBundlesSettings.h"

#include <algorithm>

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(AssetBundleSetting) {
    FIELDS(providerTag, assetBundleName, deliveryMode, sizeInMb, sum, assetNames);
}
DESCRIBE(NonSceneBundleSetting) {
    FIELDS(id);
}
DESCRIBE(SceneBundleSetting) {
    FIELDS(sceneNameWithExtension, nonSceneBundlesIds);
}
DESCRIBE(AssetBundlesSettings) {
    FIELDS(nonSceneBundlesSettings, sceneBundlesSettings);
}

namespace {

template <class Setting, class Field>
const Setting* FindIn(const std::vector<Setting>& settings, std::string_view wanted, Field field) {
    // With duplicates the first one wins.
    const auto found = std::ranges::find(settings, wanted, field);
    return found == settings.end() ? nullptr : &*found;
}

}  // namespace

const NonSceneBundleSetting* AssetBundlesSettings::GetNonSceneBundle(std::string_view nonSceneId) const {
    return FindIn(nonSceneBundlesSettings, nonSceneId, &NonSceneBundleSetting::id);
}

const SceneBundleSetting* AssetBundlesSettings::GetSceneBundle(std::string_view sceneNameWithExtension) const {
    return FindIn(sceneBundlesSettings, sceneNameWithExtension, &SceneBundleSetting::sceneNameWithExtension);
}

const AssetBundleSetting* AssetBundlesSettings::GetBundle(std::string_view assetBundleName) const {
    // The field belongs to the common base, so the same member pointer serves both lists. A name
    // found in both gives the non-scene one.
    const auto name = &AssetBundleSetting::assetBundleName;
    if (const auto* const found = FindIn(nonSceneBundlesSettings, assetBundleName, name)) return found;
    return FindIn(sceneBundlesSettings, assetBundleName, name);
}

std::vector<const SceneBundleSetting*> AssetBundlesSettings::GetSceneBundlesForNonScene(
    std::string_view nonSceneId) const {
    std::vector<const SceneBundleSetting*> found;
    for (const SceneBundleSetting& scene : sceneBundlesSettings)
        if (std::ranges::find(scene.nonSceneBundlesIds, nonSceneId) != scene.nonSceneBundlesIds.end())
            found.push_back(&scene);
    return found;
}

std::vector<const AssetBundleSetting*> AssetBundlesSettings::GetAllBundles(std::string_view nonSceneId) const {
    const NonSceneBundleSetting* const own = GetNonSceneBundle(nonSceneId);
    // Scenes that name an unknown id are left out too: without the id's own bundle the result is
    // empty.
    if (!own) return {};
    std::vector<const AssetBundleSetting*> all{own};
    std::ranges::copy(GetSceneBundlesForNonScene(nonSceneId), std::back_inserter(all));
    return all;
}

float AssetBundlesSettings::GetDownloadSizeInMb(std::string_view nonSceneId) const {
    float size = 0;
    // An own bundle of 20 and two scenes of 5 each make 30; an unknown id makes 0.
    for (const AssetBundleSetting* const bundle : GetAllBundles(nonSceneId)) size += bundle->sizeInMb;
    return size;
}

}  // namespace Root

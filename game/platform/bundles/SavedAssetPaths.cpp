/*
 * Keeps a list of delivered bundles, name and file path, as JSON text in the preferences. Load
 * fills the list in memory from there, and the other methods work on that list alone. AddPath and
 * RemoveAssetBundle don't write anything, so Save has to follow if a change is to outlast the run.
 */
#include "game/platform/bundles/SavedAssetPaths.h"

#include <algorithm>
#include <filesystem>

#include "engine/data/Json.h"
#include "engine/storage/Preferences.h"

namespace Root {
namespace {

using engine::Json;
using engine::Preferences;

// Gives an empty text for a missing or wrongly typed value, so that a damaged entry can't throw.
std::string TextIn(const Json& entry, const char* name) {
    const auto found = entry.is_object() ? entry.find(name) : entry.end();
    return found != entry.end() && found->is_string() ? found->get<std::string>() : "";
}

}  // namespace

void SavedAssetPaths::Load() {
    paths.clear();
    const std::optional<Json> saved =
        engine::TryParseJson(Preferences::GetText(DownloadedAssetBundlesPathsKey, "{}"));
    const Json list = saved && saved->is_object() ? saved->value("paths", Json()) : Json();
    for (const Json& entry : list) {
        std::error_code none;
        const AssetBundleData data{TextIn(entry, "name"), TextIn(entry, "path")};
        // An entry without a path fails here too. The error code keeps an unreadable path from
        // throwing.
        if (std::filesystem::is_regular_file(data.path, none)) paths.push_back(data);
    }
    // Fewer paths than entries means that some were dropped, so the stored list is brought up to
    // date.
    if (paths.size() < list.size()) Save();
}

void SavedAssetPaths::Save() const {
    Json list = Json::array();
    for (const AssetBundleData& data : paths) list.push_back({{"name", data.name}, {"path", data.path}});
    const Json saved{{"paths", list}, {"Count", paths.size()}};
    // Replaces bytes that aren't valid UTF-8, where dump would otherwise throw.
    Preferences::SetText(DownloadedAssetBundlesPathsKey,
                         saved.dump(-1, ' ', false, Json::error_handler_t::replace));
    Preferences::SaveLater();
}

// Points into the list: the next Load, AddPath or RemoveAssetBundle may leave it dangling.
const AssetBundleData* SavedAssetPaths::GetAssetBundleData(std::string_view name) const {
    const auto found = std::ranges::find(paths, name, &AssetBundleData::name);
    return found == paths.end() ? nullptr : &*found;
}

void SavedAssetPaths::AddPath(const AssetBundleData& data) {
    RemoveAssetBundle(data.name);
    paths.push_back(data);
}

void SavedAssetPaths::RemoveAssetBundle(std::string_view name) {
    std::erase_if(paths, [name](const AssetBundleData& known) { return known.name == name; });
}

}  // namespace Root

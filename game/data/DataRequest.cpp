/*
 * Reads a shipped text in one go, so the request is done when Load returns.
 */
#include "game/data/DataRequest.h"

#include "engine/data/Asset.h"
#include "engine/storage/Files.h"

namespace Root {

void ResourcesRequest::Load(const std::string& path) {
    const std::filesystem::path file = engine::Assets::FindFile(engine::TextAsset::Place, path);
    if (!file.empty()) data = engine::ReadFile(file).value_or("");
    // Also set when no file is found; only IsSuccess tells, by the text being empty.
    isRequestFinished = true;
}

}  // namespace Root

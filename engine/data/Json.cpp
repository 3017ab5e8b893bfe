#include "engine/data/Json.h"

#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace engine {

std::optional<Json> ParseJson(std::string_view text, std::string_view source) {
    try {
        return Json::parse(text, nullptr, true, true);
    } catch (const Json::exception& mistake) {
        Log::Error("{}: {}", source, mistake.what());
        return std::nullopt;
    }
}

std::optional<Json> ParseJsonFile(const std::filesystem::path& file) {
    if (const std::optional<std::string> content = ReadFile(file)) return ParseJson(*content, file.string());
    Log::Error("{} can't be read", file.string());
    return std::nullopt;
}

}  // namespace engine

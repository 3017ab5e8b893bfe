#include "game/platform/ROOT_StreamingAssetsManager.h"

#include "engine/data/Describe.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"

namespace Root {

LOCATED_AS(StreamingAssetsManager, ROOT_StreamingAssetsManager)
DESCRIBE(ROOT_StreamingAssetsManager) {}

std::filesystem::path ROOT_StreamingAssetsManager::StreamingAssetsPath() const {
    return engine::Folders::Shipped();
}

Routine ROOT_StreamingAssetsManager::ReadTextFromStreamingAssetsPath(
    std::string fileName, std::function<void(const std::string& text)> callback) {
    const std::filesystem::path file = StreamingAssetsPath() / fileName;
    const std::string text = engine::ReadFile(file).value_or("");
    if (text.empty()) {
        const std::string message = "Can't find file: " + fileName + " in path: " + file.string() + "!";
        if (ROOT_DebugManager* const log = Managers::DebugManager())
            log->LogError(message);
        else
            engine::Log::Error("{}", message);
    }
    callback(text);
    co_return;
}

}  // namespace Root

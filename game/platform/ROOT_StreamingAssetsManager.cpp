/*
 * Reads sprites and texts from the folder of shipped files, with paths relative to it. Sprites are
 * kept in a map and belong to this manager, so callers get a plain pointer that they must not
 * delete. Texts are read anew each time.
 */
#include "game/platform/ROOT_StreamingAssetsManager.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"

namespace Root {

LOCATED_AS(StreamingAssetsManager, ROOT_StreamingAssetsManager)
DESCRIBE(ROOT_StreamingAssetsManager) {}

// Defined here, where Sprite is a complete type, as the map's unique_ptr needs that to delete one.
ROOT_StreamingAssetsManager::ROOT_StreamingAssetsManager() = default;
ROOT_StreamingAssetsManager::~ROOT_StreamingAssetsManager() = default;

std::filesystem::path ROOT_StreamingAssetsManager::StreamingAssetsPath() const {
    return engine::Folders::Shipped();
}

Sprite* ROOT_StreamingAssetsManager::LoadSpriteFromFileBytes(const std::string& filePath) {
    // Makes an empty entry for a new path. A failed load leaves it empty, so the next call tries
    // again.
    std::unique_ptr<Sprite>& sprite = sprites[filePath];
    if (sprite) return sprite.get();
    const std::filesystem::path file = StreamingAssetsPath() / filePath;
    std::optional<engine::Bitmap> pixels = engine::Bitmap::Load(file);  // it says what is wrong
    if (pixels) sprite = Sprite::FromPixels(std::move(*pixels));
    return sprite.get();
}

Routine ROOT_StreamingAssetsManager::ReadTextFromStreamingAssetsPath(
    std::string fileName, std::function<void(const std::string& text)> callback) {
    const std::filesystem::path file = StreamingAssetsPath() / fileName;
    // A missing file and an empty one are treated alike, and the callback runs in both cases.
    const std::string text = engine::ReadFile(file).value_or("");
    if (text.empty()) Report::Error("Can't find file: {0} in path: {1}!", fileName, file.string());
    callback(text);
    co_return;
}

}  // namespace Root

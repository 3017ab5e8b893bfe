/*
 * Finds the entry for a level and gives out its sprite or the path of its picture file. Both
 * getters overwrite their output even when nothing is found, so no earlier value remains.
 */
#include "game/ui/level/ROOT_MinigamesPreviews.h"

#include <algorithm>
#include <filesystem>

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "game/core/CONSTANTS.h"

namespace Root {

DESCRIBE(ROOT_MinigamePreview) {
    FIELDS(levelID, imageName, sprite);
}
DESCRIBE(ROOT_MinigamesPreviews) {
    FIELDS(useMinigamesPreviews, minigamePreviews, minigamePreviesSpritesPath);
}

const ROOT_MinigamePreview* ROOT_MinigamesPreviews::Find(const std::string& levelId) const {
    // With duplicate IDs the first entry wins. The pointer leads into the vector and holds only
    // until that changes.
    const auto found = std::ranges::find(minigamePreviews, levelId, &ROOT_MinigamePreview::levelID);
    return found == minigamePreviews.end() ? nullptr : &*found;
}

bool ROOT_MinigamesPreviews::TryGetMinigamePreviewSprite(const std::string& levelId, Sprite*& sprite) const {
    const ROOT_MinigamePreview* const preview = Find(levelId);
    sprite = preview ? preview->sprite.Get() : nullptr;
    return preview;
}

bool ROOT_MinigamesPreviews::TryGetMinigamePreviewLocation(const std::string& levelId, std::string& path) const {
    const ROOT_MinigamePreview* const preview = Find(levelId);
    path.clear();
    // The folder "previews" and the name "cave" give "previews/cave" plus the extension.
    if (preview)
        path = std::filesystem::path(minigamePreviesSpritesPath) /
               (preview->imageName + CONSTANTS::MINIGAME_PREVIEW_FILE_EXTENSION);
    return preview;
}

}  // namespace Root

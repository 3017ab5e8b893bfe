#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Root {

/// The picture that the briefing shows for a level: one of the game's, or the name of a file.
struct ROOT_MinigamePreview {
    RECORD(ROOT_MinigamePreview)
    std::string levelID;
    std::string imageName;
    Ref<Sprite> sprite;
};

/// The pictures of levels whose heart is a minigame.
class ROOT_MinigamesPreviews : public engine::DataAsset {
    DESCRIBED(ROOT_MinigamesPreviews, engine::DataAsset)
public:
    bool useMinigamesPreviews = true;
    std::vector<ROOT_MinigamePreview> minigamePreviews;
    std::string minigamePreviesSpritesPath;  ///< a folder of the files that come with the game

    /// False for a level without an entry; the entry may still have no picture.
    bool TryGetMinigamePreviewSprite(const std::string& levelId, Sprite*& sprite) const;
    bool TryGetMinigamePreviewLocation(const std::string& levelId, std::string& path) const;

private:
    const ROOT_MinigamePreview* Find(const std::string& levelId) const;
};

}  // namespace Root

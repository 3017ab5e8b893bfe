#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Reads the loose files that are shipped beside the game's content.
class ROOT_StreamingAssetsManager : public Component {
    DESCRIBED(ROOT_StreamingAssetsManager, Component)
public:
    ROOT_StreamingAssetsManager();
    ~ROOT_StreamingAssetsManager() override;

    std::filesystem::path StreamingAssetsPath() const;

    /// PNG or JPEG. None after an error line; a good one stays, and is read only once.
    Sprite* LoadSpriteFromFileBytes(const std::string& filePath);
    /// Hands over the file's text, or an empty one after an error line.
    Routine ReadTextFromStreamingAssetsPath(std::string fileName,
                                            std::function<void(const std::string& text)> callback);

private:
    std::map<std::string, std::unique_ptr<Sprite>> sprites;  ///< by their paths
};

}  // namespace Root

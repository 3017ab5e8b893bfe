#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Reads the loose files that are shipped beside the game's content.
class ROOT_StreamingAssetsManager : public Component {
    DESCRIBED(ROOT_StreamingAssetsManager, Component)
public:
    std::filesystem::path StreamingAssetsPath() const;
    /// Hands over the file's text, or an empty one after an error line.
    Routine ReadTextFromStreamingAssetsPath(std::string fileName,
                                            std::function<void(const std::string& text)> callback);
};

}  // namespace Root

#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/scene/Component.h"

namespace Root {

/// Reads the loose files that are shipped beside the game's content.
class ROOT_StreamingAssetsManager : public engine::Component {
    DESCRIBED(ROOT_StreamingAssetsManager, engine::Component)
public:
    std::filesystem::path StreamingAssetsPath() const;
    /// Hands over the file's text, or an empty one after an error line.
    engine::Routine ReadTextFromStreamingAssetsPath(std::string fileName,
                                                    std::function<void(const std::string& text)> callback);
};

}  // namespace Root

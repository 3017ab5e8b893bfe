#pragma once

#include "engine/scene/Template.h"

namespace engine {
class Image;
}

namespace Root {

/// Explains the game by pictures with a few words each. The main configuration says which.
class HowToPlayPanel : public engine::Component {
    DESCRIBED(HowToPlayPanel, engine::Component)
public:
    engine::Template<engine::Image> hintPrefab;  ///< with a text below it
    engine::Ref<engine::Object> hintsParent;

    /// Once; it is hidden then.
    void Init();

private:
    void SpawnHints();
};

}  // namespace Root

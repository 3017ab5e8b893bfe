#pragma once

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// Explains the game by pictures with a few words each. The main configuration says which.
class HowToPlayPanel : public Component {
    DESCRIBED(HowToPlayPanel, Component)
public:
    Template<engine::Image> hintPrefab;  ///< with a text below it
    Ref<Object> hintsParent;

    /// Once; it is hidden then.
    void Init();

private:
    void SpawnHints();
};

}  // namespace Root

#pragma once

#include <string_view>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class SpriteRenderer;
}  // namespace engine

namespace Merge {

/// Gives each thing its picture, on the board and in the interface.
class MRG_IOManager : public Component {
    DESCRIBED(MRG_IOManager, Component)
public:
    /// An unknown name leaves the target without a picture; no target is fine.
    static void GetBoardItemTextureByName(std::string_view name, engine::SpriteRenderer* target);
    static void GetBoardItemTextureByName(std::string_view name, engine::Image* target);

private:
    static Sprite* Find(std::string_view name);
};

}  // namespace Merge

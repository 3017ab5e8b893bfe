#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

/// Below a minigame's picture: how many of one kind are still to be found.
class ROOT_MinigameChooseProgressData : public Component {
    DESCRIBED(ROOT_MinigameChooseProgressData, Component)
public:
    Ref<engine::Text> counterText;
    Ref<engine::Image> itemImage;
    Ref<engine::Image> checkImage;  ///< in place of the number, when there are none

    void Init(int count, Sprite* item) const;
    void RefreshCounter(int count) const;
};

}  // namespace Root

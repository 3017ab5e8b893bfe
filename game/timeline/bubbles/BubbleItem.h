#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// One picture of an order in a bubble, which is ticked off when it is served.
class BubbleItem : public Component {
    DESCRIBED(BubbleItem, Component)
public:
    bool isTemporaryBusy = false;  ///< somebody is on the way with it
    Ref<engine::Image> picture;
    Ref<engine::Image> checkMarker;

    Sprite* ItemSprite() const;
    Object* ItemRectTransform() const { return object; }
    void SetSprite(Sprite* sprite, float scale);
    /// The picture and its check mark change places.
    void Check();
};

}  // namespace Root

#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Group;
class Image;
}  // namespace engine

namespace Root {

/// A star, a crown or an animal on a level's button. Hidden, it keeps its place.
class AwardIcon : public Component {
    DESCRIBED(AwardIcon, Component)
public:
    Ref<engine::Image> iconImage;

    void Init(Sprite* sprite);
    void SetActive(bool on);

private:
    Ref<engine::Group> group;
};

}  // namespace Root

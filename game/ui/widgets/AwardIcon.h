#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Group;
class Image;
class Sprite;
}  // namespace engine

namespace Root {

/// A star, a crown or an animal on a level's button. Hidden, it keeps its place.
class AwardIcon : public engine::Component {
    DESCRIBED(AwardIcon, engine::Component)
public:
    engine::Ref<engine::Image> iconImage;

    void Init(engine::Sprite* sprite);
    void SetActive(bool on);

private:
    engine::Ref<engine::Group> group;
};

}  // namespace Root

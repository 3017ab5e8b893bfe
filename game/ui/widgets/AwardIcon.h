#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Group;
class Image;
}  // namespace engine

enum class UISoundMarker;

namespace Root {

/// A star, a crown or an animal on a level's button. Hidden, it keeps its place.
class AwardIcon : public Component {
    DESCRIBED(AwardIcon, Component)
public:
    Ref<engine::Image> iconImage;

    void Init(Sprite* sprite);
    void SetActive(bool on);
    bool IsLit() const;
    /// Before the player's eyes.
    void Light(UISoundMarker sound) const;

private:
    Ref<engine::Group> group;
};

}  // namespace Root

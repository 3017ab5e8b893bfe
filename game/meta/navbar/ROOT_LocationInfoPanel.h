#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

/// What is known of a page of levels. Titles and episodes are ids of texts.
struct LocationInfo {
    std::string title;
    std::string episode;
    Ref<Sprite> picture;  ///< none: the panel's own
    int stars = 0;
    int mostStars = 0;
    bool isWithoutGameplay = false;
    int page = 0;
};

/// Says where the levels of a page are: a title and a picture. Games show more in panels of their own.
class ROOT_LocationInfoPanel : public Component {
    DESCRIBED(ROOT_LocationInfoPanel, Component)
public:
    Ref<engine::Text> locationNamePremiumLabel;
    Ref<engine::Text> noGameplayLocationNameLabel;  ///< for places with nothing to play
    Ref<engine::Image> locationImage;

    virtual void Init(const LocationInfo& info);
};

}  // namespace Root

#pragma once

#include "engine/sound/SoundClip.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "tests/gallery/Pool.h"

namespace gallery {

/// Counts the coins that fly to it from anywhere on the screen.
class Purse : public engine::Component {
    DESCRIBED(Purse, engine::Component)
public:
    engine::Template<engine::Image> coin;
    engine::Ref<engine::Text> label;
    engine::Ref<engine::Object> icon;  ///< where the coins arrive
    std::vector<engine::Ref<engine::SoundClip>> rings;

    void Send(engine::Vector2 from, float delay = 0);

private:
    void Arrive(engine::Image& arrived);

    Pool<engine::Image> coins;
    int count = 0;
};

}  // namespace gallery

#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

/// Shows how much a station has left: by a number, or by a picture for each count.
class StockerCounter : public Component {
    DESCRIBED(StockerCounter, Component)
public:
    Ref<Sprite> counterTexture;  ///< older scenes name one; the numbers come from the skin
    bool useImages = false;
    std::vector<Ref<Object>> images;  ///< the first one for nothing left

    bool IfShowsImages() const { return useImages && !images.empty(); }
    void Refresh(int count) const;

private:
    void ShowNumber(int count) const;
};

}  // namespace TimeManagement

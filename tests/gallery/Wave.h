#pragma once

#include "engine/scene/Component.h"

namespace gallery {

/// Lets the letters of the text on its object swim.
class Wave : public engine::Component {
    DESCRIBED(Wave, engine::Component)
public:
    void Update() override;
};

}  // namespace gallery

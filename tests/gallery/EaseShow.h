#pragma once

#include "engine/scene/Template.h"

namespace gallery {

/// One lantern for each way of moving, to compare them.
class EaseShow : public engine::Component {
    DESCRIBED(EaseShow, engine::Component)
public:
    engine::Template<engine::Object> row;

    void Created() override;
};

}  // namespace gallery

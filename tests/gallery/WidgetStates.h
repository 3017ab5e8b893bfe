#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Widget.h"

namespace gallery {

/// Shows widgets in each of their states, one row each: at rest, pointed at, pressed, and disabled. They are real
/// ones, which answer a player like any other.
class WidgetStates : public engine::Component {
    DESCRIBED(WidgetStates, engine::Component)
public:
    std::vector<engine::Template<engine::Widget>> widgets;

    void Created() override;
    void Enabled() override;

private:
    struct Shown {
        engine::Ref<engine::Widget> widget;
        engine::WidgetState state;
    };
    std::vector<Shown> all;
};

}  // namespace gallery

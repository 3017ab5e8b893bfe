#pragma once

#include "engine/data/Event.h"
#include "engine/ui/Text.h"

namespace gallery {

/// Lets the letters of the text on its object swim.
class Wave : public engine::Component {
    DESCRIBED(Wave, engine::Component)
public:
    void Update() override;
};

/// Hands over the link in the text on its object that a player has chosen.
class Links : public engine::Component, public engine::PressListener {
    DESCRIBED(Links, engine::Component)
public:
    engine::Event<std::string> chosen;
    void PointerClicked(const engine::PointerEvent& event) override;
};

}  // namespace gallery

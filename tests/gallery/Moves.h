#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Pointer.h"

namespace gallery {

/// One lantern for each way of moving, to compare them.
class EaseShow : public engine::Component {
    DESCRIBED(EaseShow, engine::Component)
public:
    engine::Template<engine::Object> row;

    void Created() override;
};

/// Somebody who can be tapped, and answers with a blow of a kind.
class Ticklish : public engine::Component, public engine::PressListener {
    DESCRIBED(Ticklish, engine::Component)
public:
    enum class Kind { Hop, Grow, Turn, Shiver };
    Kind kind = Kind::Hop;

    void PointerClicked(const engine::PointerEvent& event) override;
};

/// A chest whose clip says when the coins come out.
class Chest : public engine::Component {
    DESCRIBED(Chest, engine::Component)
public:
    void ThrowCoins(int count);
};

}  // namespace gallery

#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Somebody of whom several may be here at once: each wears another skin, as far as there are some, so that players
/// can tell them apart.
class Lookalike : public Component {
    DESCRIBED(Lookalike, Component)
public:
    std::vector<std::string> skins;  ///< of the figure; "default" is its own look

    const std::string& Worn() const { return worn; }

    void Started() override;

private:
    std::string worn;
};

}  // namespace Root

#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_ObjectivesUI;

enum class HudOrientationEnum { Vertical = 0, Horizontal = 1 };

/// Shows the side goals of a level in panels that stand in the level's own objects. Special panels belong to one
/// goal each, which a designer has named; the regular ones take the others in turn.
class ROOT_ObjectivesPanel : public Component {
    DESCRIBED(ROOT_ObjectivesPanel, Component)
public:
    using Panels = std::vector<Ref<ROOT_ObjectivesUI>>;

    HudOrientationEnum hudOrientation = HudOrientationEnum::Vertical;  ///< the layout of the HUD that it goes with
    Panels regularObjectivesUI;
    Panels specialObjectivesUI;

    void Init() const;
    /// All of them, each once.
    Panels ObjectivesUI() const;
};

}  // namespace Root

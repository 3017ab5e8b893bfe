#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Makes pointers of cursors that lie on the screen: what is under one is hovered, and the button of its player
/// presses, drags and clicks there as a finger would.
class ReticleCursorInputModule : public Component {
    DESCRIBED(ReticleCursorInputModule, Component)
public:
    std::vector<Ref<Object>> cursorObjects;  ///< one for each player, of four at most
    std::string submitButton = "Action Right";

    void Created() override;
    void Update() override;
    void Disabled() override;

private:
    static constexpr std::size_t MostCursors = 4;

    std::array<bool, MostCursors> arePressed{};
};

}  // namespace Root

#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Where one of the players is chosen. It is empty yet.
class ROOT_ChangeProfilePopup : public engine::Component {
    DESCRIBED(ROOT_ChangeProfilePopup, engine::Component)
public:
    void Close() {}
};

}  // namespace Root

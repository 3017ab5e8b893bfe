#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Where a screen has room for messages of achievements: elsewhere they would cover what is read or touched there.
class MessagePlace : public Component {
    DESCRIBED(MessagePlace, Component)
};

}  // namespace Root

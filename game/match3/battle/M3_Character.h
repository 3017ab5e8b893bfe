#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/match3/battle/M3_CharacterType.h"

namespace Match3 {

/// One side of a duel.
class M3_Character : public Component {
    DESCRIBED(M3_Character, Component)
public:
    M3_CharacterType Type = M3_CharacterType::None;
    bool IsAIcontrolled = false;
};

}  // namespace Match3

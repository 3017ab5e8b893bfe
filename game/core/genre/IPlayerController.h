#pragma once

#include "game/Forward.h"

namespace Root {
struct ROOT_InputData;
}

namespace Mechanics {

/// What a genre makes of a player's input while its level is played.
class IPlayerController {
public:
    virtual ~IPlayerController() = default;
    virtual void InterpretInput(Root::ROOT_InputData& input) = 0;
    /// The automatic player clicks.
    virtual void OnAutoplayTargetFound(Object& target, int playerId) = 0;
    /// A tutorial has ended.
    virtual void Clear() = 0;
};

}  // namespace Mechanics

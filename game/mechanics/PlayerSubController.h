#pragma once

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {
struct ROOT_InputData;
}  // namespace Root

namespace Mechanics {

class BasePlayerController;

/// Takes a player's input over for a while, as when a booster asks for a piece of the board. Whoever pushes it onto
/// the genre's controller keeps it.
class PlayerSubController : public engine::Referable {
public:
    virtual void Init() = 0;
    virtual void InterpretInput(Root::ROOT_InputData& input) = 0;
    virtual void Clear() = 0;

    void Attach(BasePlayerController* controller);

protected:
    /// Gives the input back.
    void Detach();

    Ref<BasePlayerController> mainController;
};

}  // namespace Mechanics

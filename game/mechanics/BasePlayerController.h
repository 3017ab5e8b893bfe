#pragma once

#include <vector>

#include "game/core/genre/IPlayerController.h"
#include "game/core/genre/MechanicObject.h"
#include "game/mechanics/PlayerSubController.h"

namespace Mechanics {

/// Interprets what players do in a genre's level. Others can be put on top of it, of which the last one has the
/// input. The genre's main manager makes it.
class BasePlayerController : public MechanicObject, public IPlayerController {
    DESCRIBED(BasePlayerController, MechanicObject)
public:
    void InterpretInput(Root::ROOT_InputData& input) final;
    void Clear() final;

    void AddSubController(PlayerSubController* controller);
    void RemoveSubController(PlayerSubController* controller);

protected:
    virtual void InterpretInputInternal(Root::ROOT_InputData& input) = 0;
    virtual void ClearInternal() = 0;
    bool TryGetSubController(PlayerSubController*& controller) const;
    void ClearSubControllers();

private:
    std::vector<Ref<PlayerSubController>> waiting;  ///< the latest last
    Ref<PlayerSubController> active;
};

}  // namespace Mechanics

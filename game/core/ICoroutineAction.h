#pragma once

#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {

/// Something that is made ready first and takes several frames when its turn comes.
class ICoroutineAction {
public:
    virtual ~ICoroutineAction() = default;
    virtual void Prepare() = 0;
    virtual Routine Invoke() = 0;
};

}  // namespace Root

#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"

namespace Mechanics {

struct MechanicsModel;

/// A part of a genre that stands in a scene. It knows its genre by the namespace that its class lives in, and most
/// kinds take their place in the genre's model when they start.
class MechanicComponent : public Component {
    DESCRIBED(MechanicComponent, Component)
public:
    void Enabled() override { SetMechanicKey(); }

protected:
    /// Earlier than that, for those that are needed while they are still hidden.
    void SetMechanicKey();
    /// Of its genre. A class in no genre's namespace has none, which is an exception.
    MechanicsModel& Model() const;

    Root::MechanicsEnum MechanicKey = Root::MechanicsEnum::NONE;
};

}  // namespace Mechanics

#pragma once

#include "engine/data/Described.h"
#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"

namespace Mechanics {

struct MechanicsModel;

/// A part of a genre that stands in no scene. A component that can't be a MechanicComponent makes one for its own
/// class, to learn its genre.
class MechanicObject : public engine::Described {
    DESCRIBED(MechanicObject, engine::Described)
public:
    MechanicObject() = default;
    explicit MechanicObject(const engine::Type& of) : of(&of) {}

    /// By the namespace that its class lives in.
    Root::MechanicsEnum MechanicKey() const;
    /// Of its genre. A class in no genre's namespace has none, which is an exception.
    MechanicsModel& Model() const;

private:
    const engine::Type* of = nullptr;  ///< none for its own
};

}  // namespace Mechanics

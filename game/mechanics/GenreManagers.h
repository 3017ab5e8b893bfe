#pragma once

#include "engine/scene/Search.h"
#include "game/Forward.h"

namespace Mechanics {

/// Where a genre's own way to its managers comes from: each is looked for when it isn't known or has gone.
class GenreManagers {
protected:
    template <class Manager>
    static Ref<Manager> Locate() {
        static Ref<Manager> known;
        if (!known) known = engine::Find<Manager>();
        return known;
    }
};

}  // namespace Mechanics

#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Merge {

/// What flies about on a merge board when something opens: an effect for each event that has one.
class MRG_BoardEffects : public Component {
    DESCRIBED(MRG_BoardEffects, Component)
public:
    Template<Object> UnlockPiece;
    Template<Object> DestroyRock;
    Template<Object> OpenCrate;

    void Started() override;
};

}  // namespace Merge

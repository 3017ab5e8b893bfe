#pragma once

#include "engine/data/Described.h"
#include "engine/data/Json.h"

namespace Root {

/// What a feature keeps in a player's slot, under a key of its own: it derives its record from this one.
class SlotData : public engine::Described {
    DESCRIBED(SlotData, engine::Described)
public:
    engine::Json others;  ///< what another version of the game has saved with it
};

}  // namespace Root

#pragma once

#include "engine/data/Described.h"
#include "game/Forward.h"

namespace TimeManagement {

class Item;

/// What a station makes, and out of what: nothing, something that the worker carries, or a step of something
/// compound.
struct TM_Recipe {
    RECORD(TM_Recipe)
    Ref<Item> input;
    Ref<Item> output;
};

}  // namespace TimeManagement

#pragma once

#include <vector>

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

/// The same for what takes time, with how it looks meanwhile.
struct TM_CookerRecipe : TM_Recipe {
    RECORD(TM_CookerRecipe)
    Ref<Item> raw;
    std::vector<Ref<Item>> stages;
    Ref<Item> burned;
};

}  // namespace TimeManagement

#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Chooses among objects by chance, anew each time it is asked: which decorations stand in a room today.
class ROOT_RandomObjectPicker : public Component {
    DESCRIBED(ROOT_RandomObjectPicker, Component)
public:
    struct RandomObjectData {
        RECORD(RandomObjectData)
        Ref<Object> objectToPick;
        float pickChance = 0;  ///< picked when a number from the range below isn't greater
    };
    float minChance = 0;
    float maxChance = 1.1F;
    std::vector<RandomObjectData> randomObjects;

    std::vector<RandomObjectData> GetRandomObjects() const;
    std::vector<RandomObjectData> GetAllObjects() const { return randomObjects; }
};

}  // namespace Root

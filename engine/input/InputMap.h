#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/data/Asset.h"
#include "engine/input/Key.h"

namespace engine {

/// Which keys, buttons and sticks stand for an action.
struct ActionBinding {
    RECORD(ActionBinding)
    std::vector<Key> keys;
    std::vector<Key> negativeKeys;  ///< for an axis: the other way
    std::vector<PadKey> pad;
    std::vector<PadKey> negativePad;
    std::vector<PadAxis> sticks;
};

/// The named actions of players, from Settings/Input.json.
class InputMap : public DataAsset {
    DESCRIBED(InputMap, DataAsset)
public:
    OrderedMap<std::string, ActionBinding> actions;
};

}  // namespace engine

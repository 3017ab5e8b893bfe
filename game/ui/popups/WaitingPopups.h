#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/data/Type.h"
#include "engine/scene/Object.h"
#include "game/Forward.h"

namespace Root {

/// The popups that the game will need, but not for its first picture. Each is made when it is first asked for, and
/// the rest one after another while the title comes up. Whatever the order, a later one in the list lies above an
/// earlier one.
class WaitingPopups {
public:
    WaitingPopups() = default;
    /// Each with its class, so that no file is read before it is needed.
    WaitingPopups(const OrderedMap<std::string, std::string>& templatesByClass, Object* parent);

    /// False when none of them is of this class.
    bool Make(const engine::Type& wanted);
    /// False when all are there.
    bool MakeNext();

private:
    struct Entry {
        const engine::Type* type;
        std::string path;
        Ref<Object> popup;
        bool isMade = false;
    };
    void Make(std::size_t index);

    std::vector<Entry> entries;
    Ref<Object> parent;
};

}  // namespace Root

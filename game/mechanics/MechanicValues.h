#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"

namespace Common {

/// The numbers that a genre's code starts from. A genre derives a class with a described float for each, named
/// like the balance value whose default it is.
class MechanicValues : public Component {
    DESCRIBED(MechanicValues, Component)
public:
    /// All values by name, as text.
    OrderedMap<std::string, std::string> Values() const;

    /// Takes what the master values say, first the game's and then the genre's own. Those that the component
    /// doesn't know go to the rest.
    static void SetDefaultValuesFromMasterValues(Root::MechanicsEnum mechanic, MechanicValues* values,
                                                 OrderedMap<std::string, std::string>* restOfMasterValues);

private:
    /// None for a name that is no value.
    float* FindValue(std::string_view name);
};

}  // namespace Common

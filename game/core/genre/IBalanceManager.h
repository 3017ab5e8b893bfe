#pragma once

#include <memory>

#include "game/Forward.h"
#include "game/core/BalanceParameter.h"
#include "game/core/BalanceParameterModifier.h"

namespace Mechanics {

/// Keeps the balance values of a genre, by name, and how the present level changes them.
class IBalanceManager {
public:
    virtual ~IBalanceManager() = default;
    virtual OrderedMap<std::string, Root::BalanceParameter>& BalanceParameters() = 0;
    /// None before the first level.
    virtual const Root::ParametersModifiers* ObjectsParametersModifiers() const = 0;
    virtual void SetObjectsParametersModifiers(std::shared_ptr<const Root::ParametersModifiers> modifiers) = 0;
};

}  // namespace Mechanics

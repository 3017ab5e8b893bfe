/*
 * Stores balance parameters and shared modifiers, and enters itself in the genre's model on start.
 */
#pragma once

#include "engine/base/OrderedMap.h"
#include "game/core/genre/IBalanceManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// Keeps a genre's balance values for the game's balance manager, which fills and reads them.
class BaseBalanceManager : public MechanicComponent, public IBalanceManager {
    DESCRIBED(BaseBalanceManager, MechanicComponent)
public:
    void Started() override;

    // Gives out the stored map itself, so changes by the caller stay.
    OrderedMap<std::string, Root::BalanceParameter>& BalanceParameters() final { return balanceParameters; }
    // Null until modifiers are set. The pointer doesn't own them: setting others may destroy the
    // old ones.
    const Root::ParametersModifiers* ObjectsParametersModifiers() const final { return modifiers.get(); }
    void SetObjectsParametersModifiers(std::shared_ptr<const Root::ParametersModifiers> newModifiers) final {
        modifiers = std::move(newModifiers);
    }

private:
    OrderedMap<std::string, Root::BalanceParameter> balanceParameters;
    std::shared_ptr<const Root::ParametersModifiers> modifiers;
};

}  // namespace Mechanics

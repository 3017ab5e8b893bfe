#pragma once

#include "game/core/ROOT_EventManager.h"

namespace RPG {

/// Tells by a resource's number that it has changed; here experience has one too.
class RPG_EventManager : public Root::ROOT_EventManager {
    DESCRIBED(RPG_EventManager, Root::ROOT_EventManager)
protected:
    void TryToFireResourceChangedId(const std::string& resourceName, int value) override;
};

}  // namespace RPG

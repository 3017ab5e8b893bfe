#pragma once

#include "engine/base/OrderedMap.h"
#include "game/mechanics/ITutorialManager.h"
#include "game/mechanics/MechanicComponent.h"

namespace Mechanics {

/// The base of what a genre adds to the tutorials.
class BaseTutorialManager : public MechanicComponent, public ITutorialManager {
    DESCRIBED(BaseTutorialManager, MechanicComponent)
public:
    void Started() override;

    bool TryGetTutorialCondition(const std::string&, Root::TutorialCondition*& condition) override {
        condition = nullptr;
        return false;
    }
    const engine::Type* GetTutorialPhaseType(const engine::Type& phaseAsset) const override;

protected:
    virtual void Init() = 0;
    /// Fills the map below.
    virtual void PrepareTutorialPhaseTypes() = 0;

    /// The genre's own phases: the class that runs one, by the class of its asset.
    OrderedMap<const engine::Type*, const engine::Type*> tutorialPhaseTypes;
};

}  // namespace Mechanics

#pragma once

#include <functional>
#include <string>

#include "game/Forward.h"

namespace engine {
class Type;
}  // namespace engine

namespace Root {
class ROOT_Tutorial;
class ROOT_TutorialTriggerEventManager;
class TutorialCondition;
}  // namespace Root

namespace Mechanics {

/// What a genre adds to the tutorials: its own conditions, triggers and kinds.
class ITutorialManager {
public:
    virtual ~ITutorialManager() = default;
    using ObjectHandler = std::function<void(Root::ROOT_Tutorial&, Object&)>;

    virtual ObjectHandler ObjectActionHandler() const = 0;
    virtual ObjectHandler ObjectClearHandler() const = 0;
    virtual Root::ROOT_TutorialTriggerEventManager* TriggerEventManager() const = 0;
    virtual Root::ROOT_Tutorial* GetTutorialInstanceByID(const std::string& tutorialId) = 0;
    virtual bool TryGetTutorialCondition(const std::string& text, Root::TutorialCondition*& condition) = 0;
    /// The class that runs a phase, by the class of the phase's asset.
    virtual const engine::Type* GetTutorialPhaseType(const engine::Type& phaseAsset) const = 0;
};

}  // namespace Mechanics

#pragma once

#include "game/mechanics/BaseTutorialManager.h"

namespace TimeManagement {

/// What lessons can do in the tea house: wait for what guests, workers and stations do, and point at places, which
/// the player taps as ever.
class TM_TutorialManager : public Mechanics::BaseTutorialManager {
    DESCRIBED(TM_TutorialManager, Mechanics::BaseTutorialManager)
public:
    Root::ROOT_TutorialTriggerEvent::Listen TutorialTrigger(std::string_view name) const override;
    std::shared_ptr<Root::ROOT_Tutorial> GetTutorialInstanceByID(std::string_view kind) override;
    bool HandleObjectAction(const Root::AwaitedUse& use) override;
};

}  // namespace TimeManagement

/*
 * Extends the framework's counters with experience. The controller overrides the translation
 * between names and numbers in both directions, and a counter of its own shows the amount.
 */
#pragma once

#include "game/ui/counters/ROOT_ResourcesCountersController.h"

namespace RPG {

/// Has a counter for experience too.
class RPG_ResourcesCountersController : public Root::ROOT_ResourcesCountersController {
    DESCRIBED(RPG_ResourcesCountersController, Root::ROOT_ResourcesCountersController)
protected:
    Root::ROOT_ResourceId GetResourceId(const std::string& resourceName) const override;
    std::string GetResourceName(Root::ROOT_ResourceId id) const override;
};

class RPG_ExperienceResourceCounter : public Root::ROOT_AmountResourceCounter {
    DESCRIBED(RPG_ExperienceResourceCounter, Root::ROOT_AmountResourceCounter)
public:
    Root::ROOT_ResourceId ResourceId() const override;
    // The animation is asked for by this exact string, so it has to change together with the
    // animation's name.
    void AnimateCounterIcon() override { PlayIconAnimation("currecies_CoinsCounter"); }
};

}  // namespace RPG

#pragma once

#include "game/tutorial/packages/TutorialTriggerEventSO.h"

namespace TimeManagement {

/// What packages can wait for in the tea house. First: a place has to be wiped.
class CleanEventSO : public TutorialSystemPrototype::TutorialTriggerEventSO {
    DESCRIBED(CleanEventSO, TutorialSystemPrototype::TutorialTriggerEventSO)
public:
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

/// Somebody wants something, or one certain good.
class OrderShownSO : public TutorialSystemPrototype::TutorialTriggerEventSO {
    DESCRIBED(OrderShownSO, TutorialSystemPrototype::TutorialTriggerEventSO)
public:
    bool containsAnyItem = true;
    std::string itemName;
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

}  // namespace TimeManagement

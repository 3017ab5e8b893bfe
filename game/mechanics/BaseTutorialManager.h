/*
 * Gives an answer to each question that the lessons ask of a genre, so that a derived class
 * overrides just those where it has something to add.
 */
#pragma once

#include "game/core/genre/ITutorialManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// The base of what a genre adds to the lessons: by itself, nothing.
class BaseTutorialManager : public MechanicComponent, public ITutorialManager {
    DESCRIBED(BaseTutorialManager, MechanicComponent)
public:
    void Started() override;

    // Null for any name, as in TutorialConditionTest() below: the genre has no trigger of its own.
    Root::ROOT_TutorialTriggerEvent::Listen TutorialTrigger(std::string_view) const override { return nullptr; }
    std::shared_ptr<Root::ROOT_Tutorial> GetTutorialInstanceByID(std::string_view) override;
    Root::TutorialCondition::Test TutorialConditionTest(std::string_view) const override { return nullptr; }
    bool CanPlayerAct() const override { return true; }
    bool HandleObjectAction(const Root::AwaitedUse& use) override;
    void HandleObjectClear(Object&) override {}
    IBoardHand* BoardHand() override { return nullptr; }
};

}  // namespace Mechanics

#pragma once

#include <memory>
#include <string_view>

#include "game/Forward.h"
#include "game/tutorial/ROOT_TutorialTriggerEvent.h"

namespace Root {
class ROOT_Tutorial;
struct AwaitedUse;
}  // namespace Root

namespace Mechanics {

class IBoardHand;

/// What a genre adds to the lessons. Where it has nothing of its own, it answers none, and the game's own serves.
class ITutorialManager {
public:
    virtual ~ITutorialManager() = default;

    // By the words of its table
    virtual Root::ROOT_TutorialTriggerEvent::Listen TutorialTrigger(std::string_view name) const = 0;
    virtual std::shared_ptr<Root::ROOT_Tutorial> GetTutorialInstanceByID(std::string_view kind) = 0;
    virtual Root::TutorialCondition::Test TutorialConditionTest(std::string_view word) const = 0;

    /// Lessons begin when the player can do what they ask for.
    virtual bool CanPlayerAct() const = 0;
    /// A lesson waits until the thing is used, and lets it through. False for what nobody can use.
    virtual bool HandleObjectAction(const Root::AwaitedUse& use) = 0;
    /// It waits no longer.
    virtual void HandleObjectClear(Object& object) = 0;
    /// Of genres with a board.
    virtual IBoardHand* BoardHand() = 0;
};

}  // namespace Mechanics

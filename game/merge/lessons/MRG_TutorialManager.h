#pragma once

#include "game/mechanics/BaseTutorialManager.h"
#include "game/mechanics/board/ManagedMove.h"

namespace Merge {

/// What lessons can do in the boatyard: ask to carry a thing somewhere or to use it, and wait for things that fly.
class MRG_TutorialManager : public Mechanics::BaseTutorialManager, public Mechanics::IBoardHand {
    DESCRIBED(MRG_TutorialManager, Mechanics::BaseTutorialManager)
public:
    Root::ROOT_TutorialTriggerEvent::Listen TutorialTrigger(std::string_view name) const override;
    std::shared_ptr<Root::ROOT_Tutorial> GetTutorialInstanceByID(std::string_view kind) override;
    bool HandleObjectAction(const Root::AwaitedUse& use) override;
    void HandleObjectClear(Object& object) override;
    IBoardHand* BoardHand() override { return this; }

    // Carrying
    Object* ThingAt(const Mechanics::Cell& cell) const override;
    void SetManaged(Mechanics::ClickableNode& thing, bool isManaged) override;
    bool TryDrop(Mechanics::ClickableNode& thing, const Mechanics::Cell& target) override;
    void Carry(Mechanics::ClickableNode& thing, const Mechanics::Cell& target) override;
};

}  // namespace Merge

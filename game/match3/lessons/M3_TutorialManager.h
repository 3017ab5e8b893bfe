#pragma once

#include "game/mechanics/BaseTutorialManager.h"
#include "game/mechanics/board/ManagedMove.h"

namespace Match3 {

/// What lessons can do at the fish market: ask for a swap, and wait for what happens in a duel.
class M3_TutorialManager : public Mechanics::BaseTutorialManager, public Mechanics::IBoardHand {
    DESCRIBED(M3_TutorialManager, Mechanics::BaseTutorialManager)
public:
    Root::ROOT_TutorialTriggerEvent::Listen TutorialTrigger(std::string_view name) const override;
    std::shared_ptr<Root::ROOT_Tutorial> GetTutorialInstanceByID(std::string_view kind) override;
    Root::TutorialCondition::Test TutorialConditionTest(std::string_view word) const override;
    /// Not while pieces drop in, nor in the other one's turn.
    bool CanPlayerAct() const override;
    IBoardHand* BoardHand() override { return this; }

    // Swaps
    Object* ThingAt(const Mechanics::Cell& cell) const override;
    Mechanics::ClickableNode* PartnerAt(const Mechanics::Cell& cell) const override;
    void SetManaged(Mechanics::ClickableNode& thing, bool isManaged) override;
    bool TryDrop(Mechanics::ClickableNode& thing, const Mechanics::Cell& target) override;
    void Carry(Mechanics::ClickableNode& thing, const Mechanics::Cell& target) override;
};

}  // namespace Match3

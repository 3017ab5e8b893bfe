/*
 * Declares the buttons that spend a stocked booster during a level. Three strike cells around a
 * chosen node and share BoosterGameplayUsageButton, which does the counting and the damage and
 * leaves the choice of cells to NodesToHit. The fourth resets the board, and reaches its stock
 * through the UsesNow and OnCountSet hooks of its own base.
 */
#pragma once

#include "game/match3/ui/boosters/NodeSelectionButton.h"
#include "game/match3/ui/boosters/ResetBoardButton.h"

namespace Root {
class BoosterConfig;
}

namespace Match3 {

/// Uses up a booster that the player has. A booster strikes with more than any piece can.
class BoosterGameplayUsageButton : public NodeSelectionButton {
    DESCRIBED(BoosterGameplayUsageButton, NodeSelectionButton)
public:
    // The key under which the count is read, written and followed.
    Ref<Root::BoosterConfig> booster;

    void Started() override;

protected:
    // Takes the place of the base's count, so that the player's stock decides.
    void InitCount() override;
    void OnNodeSelected(M3_Node& node, int usageCount) override;
    /// In this order; none where the board has a gap.
    virtual std::vector<M3_Node*> NodesToHit(M3_Node& picked) const = 0;
};

class M3_SingleNodeDamageBoosterButton : public BoosterGameplayUsageButton {
    DESCRIBED(M3_SingleNodeDamageBoosterButton, BoosterGameplayUsageButton)
protected:
    std::vector<M3_Node*> NodesToHit(M3_Node& picked) const override { return {&picked}; }
};

class M3_RowDamageBoosterButton : public BoosterGameplayUsageButton {
    DESCRIBED(M3_RowDamageBoosterButton, BoosterGameplayUsageButton)
protected:
    std::vector<M3_Node*> NodesToHit(M3_Node& picked) const override;
};

class M3_ColumnDamageBoosterButton : public BoosterGameplayUsageButton {
    DESCRIBED(M3_ColumnDamageBoosterButton, BoosterGameplayUsageButton)
protected:
    std::vector<M3_Node*> NodesToHit(M3_Node& picked) const override;
};

// Picks no node, hence the other base. It declares booster again because FollowCount, a template,
// expects a member of that name in both kinds of button.
class M3_ResetBoardBoosterButton : public ResetBoardButton {
    DESCRIBED(M3_ResetBoardBoosterButton, ResetBoardButton)
public:
    Ref<Root::BoosterConfig> booster;

    void Started() override;

protected:
    int UsesNow() const override;
    void OnCountSet(int count) override;
};

}  // namespace Match3

#pragma once

#include "game/timemanagement/floor/guests/TM_Customer.h"

namespace TimeManagement {

/// Somebody of the story who is a guest for a while, and then again who they were. They keep their place and never
/// pay. Rows of the script give them orders like anybody else.
class TM_StoryCustomer : public TM_Customer {
    DESCRIBED(TM_StoryCustomer, TM_Customer)
public:
    /// When the script makes a guest of them.
    void Init();
    /// For each order: whatever the last one left behind is forgotten.
    void Init(float initialSatisfaction) override;

    bool CanDeleteCustomer() const override { return false; }
    void PerformNextAction() override;
    void GoToOrderPoint(TM_OrderTarget* orderTarget, bool withFollowers, bool isRoomChosen) override;
    /// They get up, and go on standing there.
    void MakeRoom() override;
    void InstantLeave() override;
    const char* EatTimeName() const override;
    void OnUpdate() override;

protected:
    Routine CancelDelayedRenewableOrder() override { return FinishOrder(); }

private:
    void EndVisit();
    /// Wherever they were going, perhaps out.
    void TurnRound();
    void KeepPlace();
    void LeaveKeptPlace();
    void LeaveQueue() const;
    void PlayAfterVisit() const;
    Routine FinishOrder();
    void LosePatience();

    Ref<TM_OrderTarget> keptPlace;  ///< between two orders
};

}  // namespace TimeManagement

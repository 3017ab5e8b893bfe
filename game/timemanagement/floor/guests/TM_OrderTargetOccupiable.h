#pragma once

#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace Root {
class ROOT_Chair;
}

namespace TimeManagement {

/// A place with chairs: a guest sits down here with all company, thinks when everybody sits, and has a dish in
/// front while consuming.
class TM_OrderTargetOccupiable : public TM_OrderTarget {
    DESCRIBED(TM_OrderTargetOccupiable, TM_OrderTarget)
public:
    /// The first one is the guest's, the next ones belong to the places of the company. With none nobody sits.
    std::vector<Ref<Root::ROOT_Chair>> chairs;

    TM_OrderTargetOccupiable() { type = OrderTargetType::Table; }

    void Init() override;
    /// Also while somebody still sits here.
    bool IsReserved() const override { return TM_OrderTarget::IsReserved() || OccupantsCount() > 0; }
    void FollowerInteract(Follower& follower, const TM_FollowerTarget& followerTarget) override;
    void StandUp(Root::ROOT_PathWalker& walker) override;
    void SeatAgain(TM_Customer& customer) override;
    void DisplayConsumeEffects(bool show) override;

    Routine Occupy() override;
    Routine Think() override;
    Routine Consume() override;

protected:
    void GoToCheckoutPoint() override;
    virtual void SitDown(std::size_t chairIndex, Root::ROOT_PathWalker& walker);

private:
    int OccupantsCount() const;

    std::vector<Ref<Root::ROOT_Chair>> _occupiedChairs;  ///< in the order in which they were taken
    std::vector<Ref<Root::ROOT_PathWalker>> occupants;
};

}  // namespace TimeManagement

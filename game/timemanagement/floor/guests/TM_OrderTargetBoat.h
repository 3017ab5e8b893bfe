#pragma once

#include <optional>

#include "game/timemanagement/floor/guests/TM_OrderTargetOccupiable.h"

namespace TimeManagement {

/// A boat. Guests order in it, and row away with what they got: out of the picture, across the background, and back
/// to a free slot of the harbour, where they get off and pay.
class TM_OrderTargetBoat : public TM_OrderTargetOccupiable {
    DESCRIBED(TM_OrderTargetBoat, TM_OrderTargetOccupiable)
public:
    float speed = 2;
    float sailingOutDistance = -7;  ///< to the left
    Ref<Object> distantBoat;        ///< seen in the background meanwhile

    TM_OrderTargetBoat() { type = OrderTargetType::Boat; }

    void Init() override;
    void StandUp(Root::ROOT_PathWalker& walker) override;
    Routine Occupy() override;
    Routine Consume() override;
    Routine ProceedToCheckout() override;

    bool IsMoving() const { return isMoving; }
    /// With everybody aboard, along the water.
    Routine Move(Vector3 target);
    /// To where it lay before the trip.
    Routine ComeBack();
    /// It begins its way to a slot, whose place it has now.
    void ComeBackFrom(const Object& queueSpot, const Object& slot);
    /// It has docked.
    void Arrive();

protected:
    void SitDown(std::size_t chairIndex, Root::ROOT_PathWalker& walker) override;

private:
    std::vector<Root::ROOT_PathWalker*> Passengers() const;
    Object& Hull() const;
    void Shift(float way) const;
    void FaceTowards(float x);
    Routine DistantBoatMove();

    std::optional<Vector3> home;  ///< where the scene has it
    Vector3 berth;                ///< where it lay before its trip
    bool isMoving = false;
};

}  // namespace TimeManagement

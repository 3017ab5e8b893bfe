#pragma once

#include <string>
#include <utility>
#include <vector>

#include "game/timeline/bubbles/IBubbleDataProvider.h"
#include "game/timemanagement/floor/guests/CustomerGroup.h"
#include "game/timemanagement/floor/guests/HotelWait.h"
#include "game/timemanagement/floor/guests/Patience.h"
#include "game/timemanagement/floor/guests/QueuedOrders.h"
#include "game/timemanagement/floor/guests/Visit.h"

namespace Root {
class Bubble;
class BubbleSpeaker;
struct ROOT_BubbleShowData;
}  // namespace Root

namespace TimeManagement {

class TM_QueueTarget;
class TimelineEventORDER;

/// A guest: comes in, finds a place or waits for one, thinks, orders, consumes, pays and leaves. Each of these is a
/// step. The place says how a step goes and when it is over; the guest says which one comes next. Somebody who
/// comes again is a new guest.
class TM_Customer : public CustomerGroup, public Visit, public Root::IBubbleDataProvider {
    DESCRIBED(TM_Customer, CustomerGroup)
public:
    // Who it is, as the script's ORDER row says
    Ref<TimelineEventORDER> orderEvent;
    std::string GenericName;  ///< its group, and its pool
    int dialogueOptionIndex = -1;
    bool useAutoDialog = false;
    bool ignoreHint = false;
    float thinkingTime = 0;

    // What it waits with, and for
    Patience patience{*this};
    QueuedOrders queuedOrders{*this};
    HotelWait hotelWait{*this};

    /// Once, when it is known who it is.
    virtual void Init(float initialSatisfaction);

    // Steps
    virtual bool CanDeleteCustomer() const;
    virtual void PerformNextAction();
    void PerformAction(Action action);
    /// It has come to its place: begins to think, or waits for the order that a later row of the script sets free.
    void SettleIn();
    /// Game time, without what a pause of the guest or a minigame takes.
    static Routine CountDown(Ref<TM_Customer> guest, float seconds);

    // Orders
    /// The one whose turn it is.
    void PlayOrder(bool allowSatisfactionDrop);
    void Pay(bool playPaySound);
    /// Of the balance value that says how long it eats.
    virtual const char* EatTimeName() const;

    // The way to a place
    /// To the place, or to wait for it in its queue. Where no spot is free, whoever came last makes room.
    virtual void GoToOrderPoint(TM_OrderTarget* orderTarget, bool withFollowers = true, bool isRoomChosen = false);
    /// From the place where it was served to the next one.
    void GoOnTo(TM_OrderTarget& next);
    /// Who has come already comes back afterwards.
    void PutOffWay() override;
    /// It gets up with all company, and the next guest is called.
    void LeavePlace();

    // Its bubble, which stands where the place wants it
    Root::TipPlace TipPlace() const override;
    int NextOrderMakersCount() const override;
    Object* BubblePointTransform() const override;
    Root::BubbleSpeaker* Speaker() const;
    Root::Bubble* Bubble() const;
    Root::Bubble* ShowBubble(Root::ROOT_BubbleShowData shown) const;
    void HideBubble() const;
    void UpdateBubbleMoodValue() const;
    void OnUpdate() override;

    // The way out
    /// Leaves because somebody else needs the place, even if it was to order here again.
    virtual void MakeRoom();
    /// Without a word a player would look for the reason.
    void ShowThatItGivesUp() const;
    /// Gone at once, with nobody seeing it.
    virtual void InstantLeave();
    void Despawn();

protected:
    // Steps
    void StartStep(Routine next, bool allowSatisfactionDrop);
    void TakePlace();
    Routine DelayedRenewableOrder(Action delayedAction, Ref<TM_OrderTarget> newOrderTarget);
    /// There is no next round any more.
    virtual Routine CancelDelayedRenewableOrder();
    Routine Leave(bool forcedLeave);

    void GiveUpOrder();

    Running step;  ///< the one in progress

private:
    // Steps
    void ProceedToCheckout();
    void EndVisit();

    // The way to a place
    TM_OrderTarget* FindPlaceForNextOrder();
    void GetUp();
    void TakeOver(TM_QueueTarget& target, TM_OrderTarget& wanted);
    void WalkToCurrentTarget(bool withFollowers);
    void OnArrival();
    void OnReturn();

    Root::BubbleSpeaker* SpeakerOfPlace() const;

    // The way out
    TM_CustomerTarget* GetDespawnPoint(bool forcedLeave) const;
    void GoToDespawnPoint(TM_CustomerTarget* target);
    void ReleasePlaces(bool forcedLeave);

    std::string walkAnimationToNextOrder;    ///< as its last place has it
    Ref<TM_OrderTarget> placeWithSameDoors;  ///< that it queues for: who gives up leaves through them
};

}  // namespace TimeManagement

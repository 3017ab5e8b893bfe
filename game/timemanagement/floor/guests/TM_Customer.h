#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/timeline/bubbles/IBubbleDataProvider.h"
#include "game/timemanagement/floor/guests/CustomerGroup.h"
#include "game/timemanagement/floor/guests/HotelWait.h"
#include "game/timemanagement/floor/guests/QueuedOrders.h"

namespace Root {
class Bubble;
class BubbleSpeaker;
struct ROOT_BubbleShowData;
}  // namespace Root

namespace TimeManagement {

class Item;
class TM_CustomerTarget;
class TM_Order;
class TM_OrderTarget;
class TimelineEventORDER;

/// A guest: comes in, finds a place or waits for one, thinks, orders, consumes, pays and leaves. Each of these is a
/// step. The place says how a step goes and when it is over; the guest says which one comes next, and whether
/// patience runs out meanwhile.
///
/// Its code stands in three files: the steps with their orders, patience, and the way out.
class TM_Customer : public CustomerGroup, public Root::IBubbleDataProvider {
    DESCRIBED(TM_Customer, CustomerGroup)
public:
    enum class Action {
        Occupy = 0,
        Think = 1,
        Order = 2,
        Consume = 3,
        ProceedToCheckout = 4,
        Checkout = 5,
        Leave = 6,
        Despawn = 7,
        ForcedLeave = 8,
    };
    static constexpr float maxSatisfaction = 5;

    // Who it is, as the script's ORDER row says
    Ref<TimelineEventORDER> orderEvent;
    std::string GenericName;  ///< its group, and its pool
    std::string TimelineId;   ///< by which later rows add orders to it
    int dialogueOptionIndex = -1;
    bool useAutoDialog = false;
    bool ignoreHint = false;
    float thinkingTime = 0;

    // What it wants
    std::vector<std::shared_ptr<TM_Order>> Orders;  ///< one after the other
    Ref<TM_Order> Order;                            ///< the present one
    Ref<Item> Key;                                  ///< such a guest takes only a place with the same one
    float NextCustomConsumeTime = 0;                ///< for what was served last
    bool HasItemNeededForOrder = false;             ///< a worker with the right goods is serving it
    bool Paid = false;

    // Where it is
    Action NextAction = Action::Occupy;
    Ref<TM_CustomerTarget> CurrentTarget;           ///< it goes there, or is there
    Ref<TM_OrderTarget> OrderTarget;                ///< the same, unless it is a spot to wait
    std::vector<Ref<TM_OrderTarget>> DirtyTargets;  ///< get dirty when it goes to pay
    std::vector<int> VisitedTargetsTypes;           ///< the kinds of all places that it has had, in order
    bool IsWaitingForQueuedOrder = false;
    bool IsWaitingForHotelRoom = false;
    bool HotelMechanic = false;
    std::string WalkAnimationToNextOrder;

    // Its patience, in hearts
    float Satisfaction = 3.4F;
    float SimpleServiceSatisfaction = 0;  ///< runs out in its place while a "Fill" bubble shows the order
    bool satisfactionDropAllowed = false;

    /// Once, when it is known who it is.
    virtual void Init(float initialSatisfaction);
    void SetTimelineId(const std::string& timelineId);
    /// Places of orders that a later row of the script sets free.
    void SetQueuedOrdersIndexes(std::vector<int> indexes) { queuedOrders.SetIndexes(std::move(indexes)); }

    // Steps
    /// The one in progress.
    Action CurrentAction() const;
    bool IsLeaving() const;
    bool CanBeStraightHandled() const;
    virtual bool CanDeleteCustomer() const;
    virtual void PerformNextAction();
    void PerformAction(Action action);
    /// Game time, without what a pause of the guest or a minigame takes.
    static Routine CountDown(Ref<TM_Customer> guest, float seconds);

    // Orders
    bool HasNextOrder() const { return _currentOrderIndex + 1 < static_cast<int>(Orders.size()); }
    int OrdersLeft() const { return static_cast<int>(Orders.size()) - _currentOrderIndex; }
    /// Whether it orders again and again, at several places.
    bool GoesRound() const;
    int CurrentOrderIndex() const { return _currentOrderIndex; }
    void PlayOrder(TM_Order& order, bool allowSatisfactionDrop);
    /// The one whose turn it is.
    void PlayNextOrder(bool allowSatisfactionDrop);
    /// There, or to wait for it.
    virtual void GoToOrderPoint(TM_OrderTarget* orderTarget, bool withFollowers = true, bool isRoomChosen = false);
    void Pay(bool playPaySound);
    /// Of the balance value that says how long it eats.
    virtual const char* EatTimeName() const;

    // Patience
    int Hearts() const;
    bool CurrentHeartIsFull() const;
    void SetSatisfaction(float value);
    void IncreaseSatisfaction();  ///< as for a whole order
    void IncreaseSatisfaction(float additionalSatisfaction) {
        SetSatisfaction(Satisfaction + additionalSatisfaction);
    }
    void AddHeart();
    void AddHeartBeforeLast();
    void RefillCurrentHeart();
    void AllowSatisfactionDrop(bool allow) { satisfactionDropAllowed = allow; }
    /// Nobody is on the way any more, or what came wasn't all.
    void GoOnWaiting();
    void AllowToLeave(bool allow) { _isAllowedToLeave = allow; }
    void OnUpdate() override;

    // Its bubble, which stands where the place wants it
    Root::TipPlace TipPlace() const override;
    int NextOrderMakersCount() const override;
    Object* BubblePointTransform() const override;
    Root::BubbleSpeaker* Speaker() const;
    Root::Bubble* Bubble() const;
    Root::Bubble* ShowBubble(Root::ROOT_BubbleShowData shown) const;
    void HideBubble() const;
    void UpdateBubbleMoodValue() const;

    // The way out
    /// Goes for somebody else, also who would order again here.
    void MakeRoom();
    /// Gone at once, with nobody seeing it.
    virtual void InstantLeave();
    void Despawn();
    void FollowersRelease();
    void StopHotelTimer() { hotelWait.StopTimer(); }

    void Destroyed() override;

protected:
    // Steps
    void StartStep(Routine next, bool allowSatisfactionDrop);
    void TakePlace();
    bool OrdersAgainAt(const TM_OrderTarget* newPlace) const;
    Routine DelayedRenewableOrder(Action delayedAction, Ref<TM_OrderTarget> newOrderTarget);
    /// There is no next round any more.
    virtual Routine CancelDelayedRenewableOrder();
    Routine Leave(bool forcedLeave);

    void GiveUpOrder();
    void ForgetOrders();
    Mood PrepareMood() const;

    Running step;  ///< the one in progress

private:
    // Steps
    void ProceedToCheckout();
    void EndVisit();

    // Orders
    bool TryGetNextOrder();
    TM_OrderTarget* FindPlaceFor(const TM_Order& order);
    void TakeOver(const TM_OrderTarget& orderTarget);
    void WalkToCurrentTarget(bool withFollowers);
    void OnArrival();

    // Patience
    bool IsWaitingWithFill() const;
    Root::BubbleSpeaker* SpeakerOfPlace() const;
    void DropSatisfaction();
    void ShowHearts();
    void TimeOut();

    // The way out
    TM_CustomerTarget* GetDespawnPoint(bool forcedLeave) const;
    void GoToDespawnPoint(TM_CustomerTarget* target);
    void ReleasePlaces(bool forcedLeave);
    void Clear();

    QueuedOrders queuedOrders{*this};
    HotelWait hotelWait{*this};
    std::vector<Ref<TM_OrderTarget>> _occupiedTargets;  ///< it keeps them after it has gone on
    int _currentOrderIndex = 0;
    int _previousHearts = 0;
    float _secondsInQueue = 0;
    bool _isAllowedToLeave = true;
    Ref<TM_CustomerTarget> _despawnPoint;  ///< those of the place that it waits for
    Ref<TM_CustomerTarget> _forcedDespawnPoint;
};

}  // namespace TimeManagement

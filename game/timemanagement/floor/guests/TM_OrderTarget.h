#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/timeline/bubbles/IBubbleDataProvider.h"
#include "game/timemanagement/floor/guests/PlaceSwitches.h"
#include "game/timemanagement/floor/guests/Queue.h"
#include "game/timemanagement/floor/guests/TM_QueueTarget.h"

namespace engine {
class SpriteRenderer;
}

namespace Root {
class BubbleSpeaker;
}

namespace TimeManagement {

class OrderTerminal;
class ServedGoods;
class TM_ServicePoint;

/// A place where a guest is served: a table, a doormat, the cash desk. The guest says which step comes next, the
/// place how it goes: what is played and shown, how long it takes, how it is paid, what is left dirty.
///
/// Its code stands in two files: the place itself, and the steps.
class TM_OrderTarget : public TM_QueueTarget, public Root::IBubbleDataProvider {
    DESCRIBED(TM_OrderTarget, TM_QueueTarget)
public:
    enum class PaymentType { AtDesk = 0, Here = 1, Auto = 2, None = 3 };
    enum class SatisfactionChangeMode { Drop = 0, Freeze = 1 };
    enum class OrderTargetType {
        Default = 0,
        Table = 1,
        ChangingRoom = 2,
        Boat = 3,
        HotelRoom = 4,
        Visit = 5,
        Funeral = 6,
        MeasureSpot = 7,
    };
    /// How long a guest has of a certain good.
    struct CustomConsumeTimePair {
        RECORD(CustomConsumeTimePair)
        float customConsumeTime = 0;
        std::string itemName;
    };

    OrderTargetType type = OrderTargetType::Default;
    PaymentType paymentType = PaymentType::AtDesk;
    SatisfactionChangeMode satisfactionMode = SatisfactionChangeMode::Drop;
    bool queueDestination = false;  ///< others may wait for it

    // Doors of its own; without them the level's are used
    Ref<TM_CustomerTarget> spawnPoint;
    Ref<TM_CustomerTarget> despawnPoint;
    Ref<TM_CustomerTarget> forcedDespawnPoint;

    // Dirt
    bool cleanable = false;     ///< each guest leaves it dirty
    bool removeable = false;    ///< workers may clear it away when nobody is here
    bool stayOccupied = false;  ///< its guest keeps it, also when served elsewhere
    bool dirtyOnInit = false;
    bool ignoreByAllCleanBonus = false;
    bool addScoreForCleaning = false;
    bool animateFlyingItemOnClean = false;  ///< the bubble stays until what cleans has flown there
    std::vector<Ref<Item>> cleaningItems;   ///< one of them is needed, if there are any
    Ref<engine::SpriteRenderer> dirtySpriteRenderer;
    bool spriteSwapForDirty = false;
    Ref<Sprite> dirtySprite;
    Ref<Sprite> cleanSprite;
    bool useBubblePoint = true;  ///< a bubble says that it is dirty
    bool useDirtyBubblePoint = false;
    Ref<Object> dirtyBubblePoint;

    // What guests do here
    float thinkDelay = 0;
    std::string beforeThinkAnimation = "ambient";
    std::string thinkAnimation = "thinkabout";
    std::string orderAnimation = "order";
    std::string consumeAnimation;
    std::string afterConsumeAnimation = "ambient";
    std::string afterConsumeWalkAnimation;
    std::string storyCustomerNotServedAnimation = "ambient";    ///< of somebody of the story
    std::string afterActionOperativeWorkAnimation = "ambient";  ///< of whoever is being cheered up
    bool useAfterConsumeAnimation = false;
    bool consumeEvenIfNotOccupiable = false;  ///< they take their time also where nobody sits
    bool stayConsumingOnFinish = false;
    bool renewableThinking = false;  ///< somebody of the story thinks again before each further order
    bool useCustomerMoodForAnimations = true;
    Ref<Object> bubblePointForBonusLabels;  ///< where they would cover nobody's face, if not over the guest
    bool giveInARowBonus = true;
    bool giveQuickServiceBonus = true;
    bool dontPlayCashMachineSound = false;
    bool orderIgnoreAvailableRooms = false;
    Ref<OrderTerminal> terminal;  ///< guests who know what they want ring there
    std::vector<CustomConsumeTimePair> customConsumeTimePairs;
    Ref<Object> autoServeFlyingTarget;
    std::vector<Ref<Root::ROOT_PathTarget>> followerTargetsAfterRelease;  ///< a hotel guest's company waits there
    std::vector<ActionObject> actionObjects;
    std::vector<OnWalkInAction> onWalkInActions;
    std::vector<ObjectActivatedByItem> objectsActivatedOnServe;
    Ref<ServedGoods> servedGoods;  ///< the table top

    // How it is now
    std::unique_ptr<TimeManagement::Queue> Queue;
    Ref<TM_Customer> VirtualCustomer;  ///< has gone on, and keeps it
    Ref<Item> CleaningItem;            ///< cleans the present dirt
    bool IsOccupied = false;
    bool IsDirty = false;
    bool IsBeingCleaned = false;
    bool Locked = false;  ///< in this level nobody comes here from a queue
    bool Served = false;  ///< what was wanted here is done, though its guest stays
    bool StayedConsuming = false;
    bool customerIsUnderOperativesAction = false;

    void Created() override;
    /// When a level is made ready; also later, for one that comes with play.
    virtual void Init();
    void InitOnGameplay();

    TM_ServicePoint* ServicePoint() const { return servicePoint; }
    Root::BubbleSpeaker* BubbleSpeaker() const { return bubbleSpeaker; }
    /// The desk, where guests of most places pay.
    static TM_OrderTarget* GetCheckoutTarget();

    // Holding it
    bool IsReserved() const override { return Customer || VirtualCustomer; }
    bool IsHeldBy(const TM_Customer& guest) const { return Customer == &guest || VirtualCustomer == &guest; }
    void Reserve(TM_Customer& customer) override;
    void TryRelease() override;
    /// Also from a guest who would keep it.
    void ForceRelease();
    /// Everything as if its guest had left, but nobody else gets it.
    void BeginNextRound();
    void CallCustomerFromQueue();
    /// With the whole queue taken, the last one has to leave; nobody for somebody whose place it is.
    void ClearIfFilled(const TM_Customer& newcomer);
    void Interact(Root::ROOT_PathWalker& walker, std::function<void()> onFinish) override;
    void FollowerInteract(Follower& follower, const TM_FollowerTarget& followerTarget) override;
    virtual void StandUp(Root::ROOT_PathWalker& walker);
    /// Its guest was away for a moment.
    virtual void SeatAgain(TM_Customer& customer);
    std::vector<Ref<Item>> GetOrderItems() const override;

    // The steps of its guest, who runs them
    virtual Routine Occupy();
    virtual Routine Think();
    virtual Routine Order();
    /// The same for somebody of the story.
    virtual Routine TimeoutOrder();
    virtual Routine Consume();
    virtual Routine ProceedToCheckout();
    Routine Checkout(Ref<TM_Customer> customer);
    virtual void DisplayConsumeEffects(bool /*show*/) {}
    /// Its guest and all company play it, with the guest's mood if the place wants that.
    void GroupPlay(const std::string& animationName, bool followersWaitForStopWalking = false) const;
    /// Nothing is missing of what was ordered here.
    virtual bool HasServed(const TM_Customer& customer) const;
    /// A bar runs out for its guest, and the hearts stay as they are.
    virtual bool HasOwnPatience() const { return false; }
    void OnRenewableThinking() { HandleActionObjects(ActionObject::ActionType::StoryCustomerRelease); }
    // Somebody cheers its guest up, who then goes on as before.
    void OnActionTargetPostPlay();
    void OnActionTargetPostPlayFinish(const std::string& animationBefore);

    // Dirt
    bool NeedsCleaning() const { return cleanable && IsDirty; }
    void SetDirty(bool dirty);
    void ActivateObjectsByItems(const std::vector<Ref<Item>>& items) const;

    // For the bubble over its dirt
    Root::TipPlace TipPlace() const override;
    int NextOrderMakersCount() const override { return 0; }
    Object* BubblePointTransform() const override { return nullptr; }

    /// Of the guests here, else its own.
    std::vector<engine::Drawable*> MeshRenderersToBlink() const override;

protected:
    bool CanBeTaken() const override;
    virtual void GoToCheckoutPoint();
    void HandleActionObjects(ActionObject::ActionType actionType);
    void ShowThoughtBubble() const;
    /// When it has been eaten up, some look back on it for a while.
    Routine LingerAfterConsuming();
    /// Its guest orders, or rings first.
    void FinishThinking(TM_Customer& customer);
    float BalanceValue(std::string_view parameterName) const;

    Ref<TM_ServicePoint> servicePoint;

private:
    void Release(TM_Customer* keeper);
    Routine WalkInRoutine();
    void ShowCheckoutBubble() const;
    Routine ShowCheckoutBubbleAfterCheck();
    void ShowDirtInBubble() const;
    void ShowDirtInPicture() const;
    void EarnScoreForCleaning() const;
    void ResetObjectsSetByItems() const;

    Ref<Root::BubbleSpeaker> bubbleSpeaker;
};

}  // namespace TimeManagement

#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/timeline/events/TimelineEvent.h"
#include "game/timemanagement/script/OrderPlaces.h"

namespace Root {
struct TimelineSheetData;
}

namespace TimeManagement {

class TM_Customer;
class TM_CustomerTarget;
class TM_Order;
class TM_OrderTarget;

/// ORDER: a guest comes in with company, goes to a place and wants something there. A row can bring many guests,
/// one after the other, or let one guest order again and again. A later row can add orders for a guest who is
/// there.
///
/// Once played it stays, and tells its guest where to go next and what to order.
class TimelineEventORDER : public Root::TimelineEvent {
public:
    using Words = OrderPlaces::Words;
    using Params = OrderPlaces::Params;
    struct Row {
        std::string customer;  ///< a group of guests, or somebody by name; none when orders are added for a guest
        Words followers;
        std::string places;
        Words order;  ///< goods or groups of them; "&" begins the next order
        std::string customerTimelineId;
    };
    explicit TimelineEventORDER(Row row);
    static constexpr const char* NAME = "ORDER";
    static constexpr const char* TABLE_NAME = "ORDERTABLE";
    /// Whether rows with this event bring guests, and can go on in the rows below.
    static bool IsOrder(std::string_view eventName);

    const std::string CustomerTimelineId;
    bool HasMultiplePlaces = false;
    bool RelatedSideObjectiveFailed = false;

    void Init(std::string name, Root::ROOT_Timeline& timeline, float delay, int sourceRow) override;
    bool Skippable() const override { return customer || !Finished; }
    void Skip() override;
    void OnUpdate() override;
    bool IsQueuedOrder() const { return !CustomerTimelineId.empty() && actor.empty(); }

    // For its guest
    TM_CustomerTarget* SpawnPoint() const;
    /// Exactly the place of this name, or the one of such places that suits best.
    bool TryGetOrderTarget(const std::string& place, int groupSize, TM_OrderTarget*& target) const;
    bool TryGetPlaceWithParamsByPlace(const std::string& place, Params& params) const;
    void SetCustomerKey(const std::string& keyName) const;
    void RemoveCustomerFromActiveList() const;

    // For guests who order again, and for those who come one after the other
    bool Renewable() const;
    bool IsFactory() const { return places.factory; }
    /// At several places.
    bool GoesRound() const { return HasMultiplePlaces && (Renewable() || IsFactory()); }
    bool SuccessLimitAchieved() const { return places.AreRepeated() && successCount >= places.successLimit; }
    /// An order of it ended well.
    void Success();
    void IncreaseSuccessLimit() { ++places.successLimit; }
    void DecreaseSuccessLimit() { --places.successLimit; }
    /// The guest comes once more.
    void RespawnRenewable() { singleRespawn = true; }
    TM_OrderTarget* GetOrderTargetBySuccessCount() const;
    /// After a visit to a place: at the new one, or without one here.
    bool OrdersAgain(const TM_OrderTarget* place, TM_OrderTarget*& newPlace) const;
    Words GetItemsQueueFromOrderSequence() const;

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

    TM_Customer& Guest() const { return *customer; }
    TM_OrderTarget* OrderTarget() const { return orderTarget; }
    const OrderPlaces& Places() const { return places; }

private:
    void TakeLaterRows();
    void Extend(const Root::TimelineSheetData& row, bool isQueued);
    std::vector<Words> OrderSequence() const;
    bool PrepareQueuedOrder();
    bool PrepareCustomer();
    TM_Customer* FindCustomer();
    TM_Customer* SpawnCustomer() const;
    std::string NextPlaceName() const;
    void MakeOrders();
    void GiveUpCustomer();
    void CheckSideObjectiveOrderFailed(TM_Order* order);

    std::string actor;
    Words followers;
    std::string placeText;
    Words order;
    std::vector<int> queuedOrdersIndexes;  ///< of the orders that later rows set free
    OrderPlaces places;
    std::vector<OrderPlaces::Visit> visits;

    Ref<TM_Customer> customer;
    Ref<TM_OrderTarget> orderTarget;
    bool renewable = false;
    bool singleRespawn = false;
    int successCount = 0;
    float factoryTimer = 0;
};

}  // namespace TimeManagement

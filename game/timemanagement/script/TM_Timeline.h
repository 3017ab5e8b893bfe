#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/timeline/BaseTimeline.h"

namespace TimeManagement {

class TM_ClickableActor;
class TM_Customer;

/// What guests and workers add to the scripts of levels: who comes when, and wants what. The level isn't over
/// before all of these guests have gone.
class TM_Timeline : public Mechanics::BaseTimeline {
    DESCRIBED(TM_Timeline, Mechanics::BaseTimeline)
public:
    using Customers = std::vector<Ref<TM_Customer>>;

    Customers SpawnedCustomers;
    /// For a guest's id in the script, the index of the latest of their orders that a row has set free.
    OrderedMap<std::string, int> CustomerQueuedOrderPlayed;

    void Started() override;

    /// Guests for whom the level waits.
    void TryAddActiveCustomer(TM_Customer& customer);
    void RemoveActiveCustomer(const TM_Customer* customer) { std::erase(activeCustomers, customer); }
    /// Those on their way out.
    void TryAddLeavingCustomer(TM_Customer& customer);
    void TryRemovingLeavingCustomer(TM_Customer& customer) { std::erase(leavingCustomers, &customer); }
    void ClearAfterGameplaySkip();
    /// Whom a tap sends home, for as long as there is play.
    void AddClickableActor(TM_ClickableActor& actor);

    // The script's calls
    bool Finished() const override { return finished; }
    void OnAllEventsFinished() override;
    void OnFinish() override;
    void SkipToBreak() override;
    void OnClear(bool cleanNow) override;
    void OnClearSpawnedActor(Object& actor) override;
    std::unique_ptr<Root::TimelineEvent> CreateEvent(Root::ROOT_Timeline& timeline, Root::TimelineSheetData& row,
                                                     bool& allowToContinueBlock) override;
    bool IsEndingEvent(const Root::TimelineSheetData& row) const override;

private:
    Routine WaitForLastCustomer();
    void DestroyLeavingCustomers();

    // Its own rows
    using Made = std::unique_ptr<Root::TimelineEvent>;
    using Maker = Made (*)(const Root::ROOT_Timeline&, const Root::TimelineSheetData&);
    static void CheckContinuation(const Root::ROOT_Timeline& timeline);
    static Made MakeOrder(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeOrderTable(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeSimpleService(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeActionWorker(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeStoryCustomer(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeClickableActor(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeReachTarget(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeWorker(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeInventory(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeCritter(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeState(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeStocker(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);
    static Made MakeEnd(const Root::ROOT_Timeline& timeline, const Root::TimelineSheetData& row);

    Customers activeCustomers;
    Customers leavingCustomers;
    std::vector<Ref<TM_ClickableActor>> clickableActors;
    std::vector<Ref<Object>> leftovers;  ///< company of guests, who would stay behind
    bool finished = false;
};

}  // namespace TimeManagement

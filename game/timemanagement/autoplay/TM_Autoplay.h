#pragma once

#include <string>
#include <vector>

#include "game/mechanics/autoplay/BaseAutoplay.h"
#include "game/timemanagement/autoplay/EveningReport.h"
#include "game/timemanagement/autoplay/FloorHand.h"

namespace TimeManagement {

class Critter;
class TM_AutoplayTask;
class TM_Customer;
class TM_Order;
class TM_OrderTarget;
class TM_ServicePoint;

/// Somebody who serves guests by himself, with the pointer, as players do. The floor tells him who wants something;
/// in each frame he sees to the first of these that there is: orders, dirt, payments, and in quiet moments the
/// rest. Each becomes a task, and the most urgent one is worked at.
class TM_Autoplay : public Mechanics::BaseAutoplay {
    DESCRIBED(TM_Autoplay, Mechanics::BaseAutoplay)
public:
    FloorHand Hand;

    void Started() override;
    void OnUpdate() override;
    void OnPreLevelIntroState() override;
    void OnGameplayStarted() override;
    std::string Remarks() const override;

    /// Developers see it beside the others.
    static void CreateDisplayForTask(TM_AutoplayTask& task, int priority);

    // What there is to do. A task that couldn't see to it says so once more
    void OnOrderShown(const TM_Order& order);
    void OnOrderTargetSetDirty(const TM_OrderTarget& place, bool dirty);
    void OnCustomerCheckout(TM_Customer* customer);

private:
    static constexpr float CHECKOUT_THRESHOLD = 4.1F;  ///< from this mood on somebody who pays is in a hurry

    void LookAround();
    void MakeDecisions();
    static void HurryForImpatient();
    bool ServeCustomers();
    bool CleanTables();
    static bool ThinkAhead();
    static bool SeeToVisitors();
    static bool VisitAll(const std::vector<OperativeTarget*>& places, int priority);
    bool CheckOutCustomers();
    void UseQuietMoment();
    static bool DoSideObjectiveInIdle();
    static void RestockSomething();
    static void AddTaskToQueue(const std::shared_ptr<TM_AutoplayTask>& task, int priority);
    static int AboveAll();

    Routine Catch(Ref<Critter> critter);
    static Routine GoIn();
    static Routine AnswerNotices();
    static Routine ChooseUpgrades();
    static void ReportHiddenItems();

    std::vector<Ref<TM_Customer>> _customersToServe;
    std::vector<Ref<TM_Customer>> _customersToCheckout;
    std::vector<Ref<TM_ServicePoint>> _tablesToClean;
    EveningReport report;
};

}  // namespace TimeManagement

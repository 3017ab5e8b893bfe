/*
 * Runs the guests' side of a level script. CreateEvent turns each row into an event by looking up
 * its name in a table of makers, while the guests and tappable actors that come into play are
 * entered in lists here. When the events are over, a routine waits until no active guest and no
 * flying animation is left, settles bonuses and the side objective, and only then reports the
 * timeline as finished. OnClear empties the guests' lists and resets that state for another run.
 */
#include "game/timemanagement/script/TM_Timeline.h"

#include <algorithm>
#include <array>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/events/TimelineEventDummy.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/things/TM_ClickableActor.h"
#include "game/timemanagement/script/TimelineEventCLICKABLEACTOR.h"
#include "game/timemanagement/script/TimelineEventCRITTER.h"
#include "game/timemanagement/script/TimelineEventENDLEVEL.h"
#include "game/timemanagement/script/TimelineEventINITAO.h"
#include "game/timemanagement/script/TimelineEventINITPC.h"
#include "game/timemanagement/script/TimelineEventINITSC.h"
#include "game/timemanagement/script/TimelineEventINVENTORY.h"
#include "game/timemanagement/script/TimelineEventORDER.h"
#include "game/timemanagement/script/TimelineEventSIMPLESERVICE.h"
#include "game/timemanagement/script/TimelineEventSTATE.h"
#include "game/timemanagement/script/TimelineEventSTOCKER.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/level/ROOT_Objective.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_Timeline) {}

namespace {

Ref<TM_Timeline>& Present() {
    // Made at the first call, so it doesn't depend on the order in which static objects are set
    // up. TM_Managers reads and writes the current timeline through this one reference.
    static Ref<TM_Timeline> present;
    return present;
}

// An empty cell gives an empty string, so the makers below needn't test for missing words.
std::string First(const std::vector<std::string>& words) {
    return words.empty() ? "" : words.front();
}

std::string Joined(const std::vector<std::string>& words) {
    std::string text;
    for (const std::string& word : words) text += word;
    return text;
}

}  // namespace

Ref<TM_Timeline> TM_Managers::Timeline() {
    return Present();
}

bool TM_Managers::SetTimeline(TM_Timeline& timeline) {
    // The first timeline to register stays until the reference is empty again. Registering the
    // same one twice succeeds; a second one gets false, which Started reports as an error.
    if (!Present()) Present() = &timeline;
    return Present() == &timeline;
}

void TM_Timeline::Started() {
    BaseTimeline::Started();
    if (!TM_Managers::SetTimeline(*this))
        Root::Report::InspectorError("There are multiple TM_Timeline components in scene!");
}

// Guests

void TM_Timeline::TryAddActiveCustomer(TM_Customer& customer) {
    // A guest may be announced more than once but is listed once.
    if (std::ranges::find(activeCustomers, Ref<TM_Customer>(&customer)) == activeCustomers.end())
        activeCustomers.emplace_back(&customer);
}

void TM_Timeline::TryAddLeavingCustomer(TM_Customer& customer) {
    leavingCustomers.emplace_back(&customer);
}

void TM_Timeline::DestroyLeavingCustomers() {
    // The list is emptied before anybody is destroyed. Should a guest take themselves off it while
    // being destroyed, that changes the new, empty list and not the one this loop is walking
    // through.
    for (const Ref<TM_Customer>& customer : std::exchange(leavingCustomers, {}))
        if (customer) customer->object->Destroy();
}

void TM_Timeline::AddClickableActor(TM_ClickableActor& actor) {
    clickableActors.emplace_back(&actor);
}

void TM_Timeline::ClearAfterGameplaySkip() {
    DestroyLeavingCustomers();
    for (const Ref<TM_ClickableActor>& actor : std::exchange(clickableActors, {}))
        if (actor) actor->Destroy();
}

// The end of a script

void TM_Timeline::OnAllEventsFinished() {
    // The end of the events isn't the end of the level: Finished() stays false until the routine
    // has run through.
    Start(WaitForLastCustomer());
}

Routine TM_Timeline::WaitForLastCustomer() {
    const auto isQuiet = [this] {
        // Empty references are dropped at each test, as otherwise a guest who no longer exists
        // would still be waited for.
        std::erase(activeCustomers, nullptr);
        return activeCustomers.empty() && !Managers::UIManager()->FlyingCanvas()->DuringFlyAnimation();
    };
    if (!isQuiet()) co_await Until(isQuiet);
    const TM_GameplayCore& core = *TM_Managers::GameplayCore();
    // The order counts: bonuses are checked before the side objective is fetched, and the flag is
    // set last, so that whoever sees Finished() finds both settled.
    core.CheckLevelEndBonuses();
    Root::ROOT_Objective* const goal = core.CurrentSideObjective();
    // Only an objective marked to succeed at the end of the timeline is completed here, and not a
    // second time if it is complete already.
    if (goal && goal->succeedAtTimelineEnd && !goal->IsComplete()) goal->Complete(true);
    finished = true;
}

/// Company of guests who have become guests themselves.
void TM_Timeline::OnFinish() {
    // Built anew each time from SpawnedCustomers, so this has to run before OnClear empties that
    // list. Followers without a TM_Customer of their own are left out.
    leftovers.clear();
    for (const Ref<TM_Customer>& customer : SpawnedCustomers) {
        if (!customer) continue;
        for (const Ref<Follower>& follower : customer->Followers)
            if (follower && follower->object->Get<TM_Customer>()) leftovers.emplace_back(follower->object);
    }
}

void TM_Timeline::SkipToBreak() {
    // Taking the list out makes a second call do nothing. The customer is looked up again because
    // the list holds objects, and either may be gone by now. Story customers are passed over and
    // stay in the scene.
    for (const Ref<Object>& leftover : std::exchange(leftovers, {})) {
        auto* const customer = leftover ? leftover->Get<TM_Customer>() : nullptr;
        if (customer && !dynamic_cast<TM_StoryCustomer*>(customer)) customer->Despawn();
    }
}

void TM_Timeline::OnClear(bool cleanNow) {
    const Root::ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // Everybody goes when cleaning at once, or when gameplay is skipped and the launcher isn't
    // running a standalone cutscene. In other cases each guest is asked through CanDeleteCustomer;
    // one who may not be deleted stays in the scene but is no longer listed as spawned.
    const bool allGo = cleanNow || (launcher.SkipGameplay && !launcher.IsCutsceneStandalone);
    for (const Ref<TM_Customer>& customer : std::exchange(SpawnedCustomers, {}))
        if (customer && (allGo || customer->CanDeleteCustomer())) customer->object->Destroy();
    // Without cleanNow those on their way out may finish leaving, and they stay listed for a later
    // clean-up.
    if (cleanNow) DestroyLeavingCustomers();
    activeCustomers.clear();
    CustomerQueuedOrderPlayed.Clear();
    // Must be reset, or the next run would count as finished from its first moment.
    finished = false;
    BaseTimeline::OnClear(cleanNow);
}

/// A worker leaves its place to others.
void TM_Timeline::OnClearSpawnedActor(Object& actor) {
    const auto* const worker = actor.Get<TM_Operative>();
    if (!worker) return;
    // The slot is emptied and not erased, so the other workers keep their positions in the list.
    for (Ref<TM_Operative>& slot : Floor::Now()->operatives)
        if (slot == worker) slot = nullptr;
}

// Rows

bool TM_Timeline::IsEndingEvent(const Root::TimelineSheetData& row) const {
    return row.ev == TimelineEventENDLEVEL::NAME;
}

std::unique_ptr<Root::TimelineEvent> TM_Timeline::CreateEvent(Root::ROOT_Timeline& timeline,
                                                              Root::TimelineSheetData& row,
                                                              bool& allowToContinueBlock) {
    // A row without an event name still yields an event, a dummy, after the check that it really
    // continues an order. It isn't passed to AddTimelineEvent and leaves allowToContinueBlock as
    // it was.
    if (row.ev.empty()) {
        CheckContinuation(timeline);
        return std::make_unique<Root::TimelineEventDummy>();
    }
    // A new kind of row needs a maker, an entry here and a higher count. More entries than the
    // count don't compile; fewer would leave blank ones with a null function at the end.
    static constexpr std::array<std::pair<std::string_view, Maker>, 13> makers{{
        {TimelineEventORDER::NAME, &TM_Timeline::MakeOrder},
        {TimelineEventORDER::TABLE_NAME, &TM_Timeline::MakeOrderTable},
        {TimelineEventSIMPLESERVICE::NAME, &TM_Timeline::MakeSimpleService},
        {"INIT_PC", &TM_Timeline::MakeWorker},
        {"INIT_AO", &TM_Timeline::MakeActionWorker},
        {"INIT_SC", &TM_Timeline::MakeStoryCustomer},
        {"CLICKABLE_ACTOR", &TM_Timeline::MakeClickableActor},
        {"TRY_REACH_TARGET", &TM_Timeline::MakeReachTarget},
        {"INVENTORY", &TM_Timeline::MakeInventory},
        {"CRITTER", &TM_Timeline::MakeCritter},
        {"STATE", &TM_Timeline::MakeState},
        {"STOCKER", &TM_Timeline::MakeStocker},
        {TimelineEventENDLEVEL::NAME, &TM_Timeline::MakeEnd},
    }};
    const auto maker = std::ranges::find(makers, row.ev, &std::pair<std::string_view, Maker>::first);
    // Null tells the caller that the name isn't known here; no error is logged at this point.
    if (maker == makers.end()) return nullptr;
    // Orders and critters let the block go on, the end of the level forbids it, and for all other
    // rows the caller's value stands.
    if (TimelineEventORDER::IsOrder(row.ev) || row.ev == "CRITTER") allowToContinueBlock = true;
    if (row.ev == TimelineEventENDLEVEL::NAME) allowToContinueBlock = false;
    auto made = maker->second(timeline, row);
    // The event is only lent to AddTimelineEvent; the caller becomes its owner through the return
    // value.
    AddTimelineEvent(*made);
    return made;
}

/// The order above has taken the row already.
void TM_Timeline::CheckContinuation(const Root::ROOT_Timeline& timeline) {
    const auto& rows = timeline.SheetWorkingCopy()->Rows;
    // Searches upwards from the row before the current one. With CurrentEventIndex 5, rend() - 5
    // stands on row 4, and the search goes on to row 0. Rows without a name are passed over, so
    // several continuations in succession lead to the same order. At index 0 the range is empty
    // and the error is logged.
    const auto above = std::find_if(rows.rend() - timeline.CurrentEventIndex, rows.rend(),
                                    [](const auto& row) { return !row.EventName().empty(); });
    if (above != rows.rend() && TimelineEventORDER::IsOrder(above->EventName())) return;
    timeline.LogTimelineError(
        "Row has no #event specified, so it tried to extend ORDER, but previous event is not of type ORDER");
}

TM_Timeline::Made TM_Timeline::MakeOrder(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    // The first actor is the guest, and the others become followers. The words of the place cell
    // are put together again without spaces, since they form one expression: "Sofa", "&" and
    // "Table2" become "Sofa&Table2". The values must stand in the order of the fields of Row.
    TimelineEventORDER::Row order{
        First(row.actors), {}, Joined(row.places), {row.args.begin(), row.args.end()}, row.timelineActor};
    if (row.actors.size() > 1) order.followers.assign(row.actors.begin() + 1, row.actors.end());
    return std::make_unique<TimelineEventORDER>(std::move(order));
}

TM_Timeline::Made TM_Timeline::MakeSimpleService(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    // Unlike an order, this takes just the first word of the place cell, and the row's
    // timelineActor isn't passed on.
    TimelineEventORDER::Row order{First(row.actors), {}, First(row.places), {row.args.begin(), row.args.end()}, {}};
    if (row.actors.size() > 1) order.followers.assign(row.actors.begin() + 1, row.actors.end());
    return std::make_unique<TimelineEventSIMPLESERVICE>(std::move(order));
}

TM_Timeline::Made TM_Timeline::MakeActionWorker(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    return std::make_unique<TimelineEventINITAO>(First(row.actors), First(row.places));
}

TM_Timeline::Made TM_Timeline::MakeStoryCustomer(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    return std::make_unique<TimelineEventINITSC>(row.actors, First(row.places));
}

/// With a gamepad a player might hit somebody on the way by mistake.
TM_Timeline::Made TM_Timeline::MakeClickableActor(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    // The argument alone isn't enough: clicks are ignored between stops only if the configuration
    // also says that a controller is used.
    const bool mayIgnoreClicks = std::ranges::find(row.args, TM_CONSTANTS::IGNORE_CLICKS_ID) != row.args.end();
    return std::make_unique<TimelineEventCLICKABLEACTOR>(First(row.actors), First(row.places),
                                                         mayIgnoreClicks && Root::tables::Config()->useController);
}

TM_Timeline::Made TM_Timeline::MakeReachTarget(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    // The last argument is the walking animation. If it is missing, the empty string makes the
    // event fall back to "walk".
    return std::make_unique<TimelineEventTRYREACHTARGET>(row.actors, row.places,
                                                         row.args.empty() ? "" : row.args.back());
}

/// Nothing in its row says who comes: whatever it is meant for, nobody does.
TM_Timeline::Made TM_Timeline::MakeOrderTable(const Root::ROOT_Timeline&, const Root::TimelineSheetData&) {
    return std::make_unique<TimelineEventORDER>(TimelineEventORDER::Row());
}

TM_Timeline::Made TM_Timeline::MakeWorker(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    return std::make_unique<TimelineEventINITPC>(First(row.actors));
}

TM_Timeline::Made TM_Timeline::MakeInventory(const Root::ROOT_Timeline& timeline,
                                             const Root::TimelineSheetData& row) {
    const int usual = Managers::BalanceManager()->GetValueInt(TM_MasterValuesNames::DEFAULT_INVENTORY_SIZE, 0);
    // Without an argument the usual size from the balance values applies, which always counts as a
    // number. So the error below is reached only with an argument present, and front() is valid
    // there.
    const auto size = row.args.empty() ? usual : engine::text::ToInteger(row.args.front());
    // This asks whether there is a number at all, not whether it is zero: a size of 0 is accepted.
    // Text that can't be read is logged, and the event is still made, with size 0.
    if (!size) timeline.LogTimelineError("INVENTORY unable to set this count", row.args.front());
    return std::make_unique<TimelineEventINVENTORY>(First(row.actors), static_cast<int>(size.value_or(0)));
}

TM_Timeline::Made TM_Timeline::MakeCritter(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    return std::make_unique<TimelineEventCRITTER>(row.actors, row.args);
}

TM_Timeline::Made TM_Timeline::MakeState(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    return std::make_unique<TimelineEventSTATE>(First(row.actors), row.args.empty() ? "" : row.args.front());
}

TM_Timeline::Made TM_Timeline::MakeStocker(const Root::ROOT_Timeline&, const Root::TimelineSheetData& row) {
    return std::make_unique<TimelineEventSTOCKER>(First(row.actors), row.args.empty() ? "" : row.args.front());
}

TM_Timeline::Made TM_Timeline::MakeEnd(const Root::ROOT_Timeline&, const Root::TimelineSheetData&) {
    return std::make_unique<TimelineEventENDLEVEL>();
}

}  // namespace TimeManagement

/*
 * Plays the floor by itself by turning what happens there into queued tasks. Events and LookAround
 * fill the lists of guests to serve, tables to clean and guests to check out; on each update
 * MakeDecisions moves them into the task queue with a priority, and InvokeTasks follows. Ordinary
 * work has priority 0, AboveAll outranks whatever is queued, and -1 is for what can wait. Started
 * makes the connections, so nothing is collected before it. Ahead of the level GoIn answers
 * notices, chooses upgrades and presses play.
 */
#include "game/timemanagement/autoplay/TM_Autoplay.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Search.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/upgrades/ROOT_PreIntroHUD.h"
#include "game/level/upgrades/ROOT_UpgradeButton.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradeNotificationPopup.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/level/upgrades/ROOT_UpgradesPopup.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/mechanics/autoplay/ROOT_AutoplayHelper.h"
#include "game/timemanagement/autoplay/FloorEyes.h"
#include "game/timemanagement/autoplay/tasks/ChoreTasks.h"
#include "game/timemanagement/autoplay/tasks/TM_ServeCustomerAutoplayTask.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/floor/things/Critter.h"
#include "game/timemanagement/floor/things/HiddenObject.h"
#include "game/timemanagement/goals/CleaningObjectives.h"
#include "game/timemanagement/goals/StageObjectives.h"
#include "game/timemanagement/goals/WorkObjectives.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/ui/TM_Utilities.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace TimeManagement {

using Root::Managers;

TM_LOCATED_AS(Autoplay, TM_Autoplay)
DESCRIBE(TM_Autoplay) {}

namespace {

Root::ROOT_Autoplay& Tasks() {
    return *Managers::Autoplay();
}

const Root::AutoplaySettings& Settings() {
    return Tasks().AutoplaySettings;
}

// The same guest or table may be reported by an event and again by LookAround, but is listed once.
// Null is passed over.
template <class T>
void AddOnce(std::vector<Ref<T>>& list, T* thing) {
    if (thing && std::ranges::find(list, Ref<T>(thing)) == list.end()) list.emplace_back(thing);
}

}  // namespace

void TM_Autoplay::Started() {
    BaseAutoplay::Started();
    Hand.Listen();
    report.Listen();
    TM_EventManager& events = *TM_Managers::EventManager();
    // Tested when the event comes and not when it is connected, since autoplay can take over in
    // the middle of a level. It passes on pointers only, so events with other arguments make the
    // test themselves.
    const auto playing = [](auto handle) {
        return [handle](auto*... what) {
            if (Root::IsPlayingByItself()) handle(what...);
        };
    };
    events.OrderActivated.Connect(this, playing([this](const TM_Order* order) { OnOrderShown(*order); }));
    events.CritterShowed.Connect(this, playing([this](Critter* critter) {
                                     if (Settings().doCritter) Start(Catch(critter));
                                 }));
    events.OrderTargetSetDirty.Connect(this, [this](const TM_OrderTarget* place, bool dirty) {
        if (Root::IsPlayingByItself()) OnOrderTargetSetDirty(*place, dirty);
    });
    events.CustomerCheckout.Connect(this, playing([this](TM_Customer* guest) { OnCustomerCheckout(guest); }));
    Managers::EventManager()->ChangeUpgradeStage.Connect(this, [](int, int stage, const std::string& itemName,
                                                                  const std::string&) {
        if (Root::IsPlayingByItself())
            Managers::DebugManager()->LogWarningAutoplay(fmt::format("Upgraded {} to {}", itemName, stage), true);
    });
}

void TM_Autoplay::OnOrderShown(const TM_Order& order) {
    AddOnce(_customersToServe, order.Customer.Get());
}

// Called for clean places too, which changes nothing. A place that a worker is already going to
// isn't listed again.
void TM_Autoplay::OnOrderTargetSetDirty(const TM_OrderTarget& place, bool dirty) {
    TM_ServicePoint* const point = place.ServicePoint();
    if (dirty && place.cleanable && point && !FloorEyes::IsPlanned(*point)) AddOnce(_tablesToClean, point);
}

void TM_Autoplay::OnCustomerCheckout(TM_Customer* customer) {
    AddOnce(_customersToCheckout, customer);
}

/// A while after play has begun, or whenever he takes over from the player.
void TM_Autoplay::OnGameplayStarted() {
    // Events from the time when the player was in charge weren't collected, so old tasks are
    // dropped and the lists are filled from the floor as it is now.
    Tasks().ForgetAllTasks();
    LookAround();
    ReportHiddenItems();
}

/// For what came before he was here, or wasn't seen to after all.
void TM_Autoplay::LookAround() {
    // Goes through the same handlers as the events, so their conditions and the check for
    // duplicates hold here as well.
    const TM_OrderManager& floor = *TM_Managers::OrderManager();
    for (const TM_Order* const order : floor.GetActiveOrders()) OnOrderShown(*order);
    for (const Ref<TM_OrderTarget>& place : floor.orderPoints)
        if (place) OnOrderTargetSetDirty(*place, place->NeedsCleaning());
    if (const TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister())
        for (const Ref<TM_Customer>& guest : desk->CustomersToCheckout()) OnCustomerCheckout(guest);
}

void TM_Autoplay::OnUpdate() {
    // The tasks made below are given the main worker, so nothing is decided without one.
    if (!TM_Managers::LevelManager()->IsDuringGameplay() || Floor::IsCovered() || !Floor::Now()->GetMainOperative())
        return;
    // During a lesson nothing is queued or begun. Events still fill the lists, which are worked
    // off afterwards.
    if (TutorialSystemPrototype::TutorialManager::IsTeaching()) return;
    report.Watch();
    // Before InvokeTasks, so that what is decided now is already in the queue when it runs.
    MakeDecisions();
    Tasks().InvokeTasks();
}

std::string TM_Autoplay::Remarks() const {
    std::string remarks = report.ToString();
    for (const std::string& tap : Hand.UnheardTaps()) remarks += "; nobody went to " + tap;
    return remarks;
}

// Decisions

void TM_Autoplay::MakeDecisions() {
    // Goes first, so that a priority raised here already counts when AboveAll is asked for new
    // tasks.
    HurryForImpatient();
    // The first kind that queues something ends the round, so the order of the calls is their
    // precedence. The other kinds get their turn on a later update.
    if (ServeCustomers() || CleanTables() || ThinkAhead() || SeeToVisitors() || CheckOutCustomers()) return;
    // True for an empty queue as well. A task of another type, for which the cast gives null,
    // counts as work for the main worker.
    const bool isOnlyForHelpers = std::ranges::all_of(Tasks().tasksQueue, [](const auto& queued) {
        const auto* const task = dynamic_cast<const TM_AutoplayTask*>(queued.first.get());
        return task && task->IsForHelper();
    });
    // The main worker has nothing queued, so whatever is still open on the floor was missed and is
    // listed again. This only fills the lists; the tasks follow on the next update. Looking
    // earlier would list guests whose service is still in the queue.
    if (isOnlyForHelpers) LookAround();
    // A helper's task in the queue is enough to put this off.
    if (Tasks().tasksQueue.empty()) UseQuietMoment();
}

/// Whoever would soon leave comes before all others.
void TM_Autoplay::HurryForImpatient() {
    for (auto& [task, priority] : Tasks().tasksQueue) {
        const auto* const service = dynamic_cast<const TM_ServeCustomerAutoplayTask*>(task.get());
        // Only a priority of 0 is raised, so it happens once for each task. If two become urgent
        // at a top priority of 0, they get 1 and then 2.
        if (service && priority == 0 && service->IsUrgent()) priority = AboveAll();
    }
}

/// Helpers begin at once: they keep nobody from other work.
void TM_Autoplay::AddTaskToQueue(const std::shared_ptr<TM_AutoplayTask>& task, int priority) {
    // Queued and displayed before a helper starts, so the task is already in the list when
    // StartTask runs.
    Tasks().tasksQueue.emplace_back(task, priority);
    CreateDisplayForTask(*task, priority);
    if (task->IsForHelper()) task->StartTask();
}

void TM_Autoplay::CreateDisplayForTask(TM_AutoplayTask& task, int priority) {
    Tasks().AddDisplay(std::make_unique<TM_AutoplayTaskDisplay>(task, priority));
}

int TM_Autoplay::AboveAll() {
    return Root::ROOT_AutoplayHelper::GetTopPriority(Tasks().tasksQueue) + 1;
}

bool TM_Autoplay::ServeCustomers() {
    // Guests may have gone since they were listed. Their references are null by now and must go
    // before the loop below dereferences them.
    std::erase(_customersToServe, nullptr);
    // When the settings block this, the list is kept and tried again on the next update.
    if (_customersToServe.empty() ||
        Tasks().IsBlockedBySettingsSideObjective<SideObjectiveCleanTableBeforeTimeout>())
        return false;
    // The list is emptied before the loop, so whatever is reported while tasks are added goes into
    // a new list and doesn't disturb the loop.
    for (const Ref<TM_Customer>& guest : std::exchange(_customersToServe, {}))
        AddTaskToQueue(std::make_shared<TM_ServeCustomerAutoplayTask>(Floor::Now()->GetMainOperative(), *guest),
                       FloorEyes::IsInHurry(*guest) ? AboveAll() : 0);
    return true;
}

/// First where somebody waits for a seat.
bool TM_Autoplay::CleanTables() {
    // As with the guests, places that are gone must be dropped before they are dereferenced.
    std::erase(_tablesToClean, nullptr);
    if (_tablesToClean.empty() || Tasks().IsBlockedBySettingsSideObjective<SideObjectiveCleanTableBeforeTimeout>())
        return false;
    // A table may belong to a helper, whose task then starts inside this loop. That is one more
    // reason to empty the list first.
    for (const Ref<TM_ServicePoint>& place : std::exchange(_tablesToClean, {}))
        AddTaskToQueue(std::make_shared<TM_CleanTableAutoplayTask>(place->WorkerFor(0), *place),
                       FloorEyes::IsCrowded() ? AboveAll() : 0);
    return true;
}

/// It is done by the time when its guest's turn comes.
bool TM_Autoplay::ThinkAhead() {
    return VisitAll(FloorEyes::WantedAhead(), AboveAll());
}

/// They don't order, but they wait all the same.
bool TM_Autoplay::SeeToVisitors() {
    return VisitAll(FloorEyes::WantedByVisitors(), AboveAll());
}

/// Those that aren't on the list yet.
bool TM_Autoplay::VisitAll(const std::vector<OperativeTarget*>& places, int priority) {
    bool isAny = false;
    for (OperativeTarget* const place : places) {
        // Compared by name, so two places with the same name count as one.
        const auto isQueued = [place](const auto& queued) {
            const auto* const task = dynamic_cast<const TM_SendOperativeAutoplayTask*>(queued.first.get());
            return task && task->targetName == place->object->Name();
        };
        if (std::ranges::any_of(Tasks().tasksQueue, isQueued)) continue;
        AddTaskToQueue(std::make_shared<TM_SendOperativeAutoplayTask>(place->WorkerFor(0), place), priority);
        isAny = true;
    }
    return isAny;
}

/// Several at once bring more: he waits for them as long as nobody minds.
bool TM_Autoplay::CheckOutCustomers() {
    using Action = TM_Customer::Action;
    TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    std::erase(_customersToCheckout, nullptr);
    if (_customersToCheckout.empty() || !desk) return false;
    const auto lines = desk->CheckoutLinesWithCustomersToCheckout();
    // One guest at or below the threshold is enough to end the waiting for all lines.
    const bool isUrgent = std::ranges::any_of(lines, [](const TM_OrderTarget* line) {
        return line->Customer->patience.Satisfaction() <= CHECKOUT_THRESHOLD;
    });
    // Nobody else will come to the desk: the others are leaving, are there already or belong to
    // the story. Without this the last guests would wait for lines that never fill.
    const bool isLast =
        std::ranges::all_of(TM_Managers::OrderManager()->customers, [](const Ref<TM_Customer>& guest) {
            return !guest || guest->CurrentAction() == Action::Checkout || guest->IsLeaving() ||
                   dynamic_cast<const TM_StoryCustomer*>(guest.Get());
        });
    // With two of three lines taken it waits, unless somebody is impatient or nobody else will
    // come. The list is kept, so the question comes up again on the next update.
    if (lines.size() != desk->CheckoutLines().size() && !isUrgent && !isLast) return false;
    AddTaskToQueue(std::make_shared<TM_CheckoutCustomersAutoplayTask>(desk->WorkerFor(0), *desk),
                   isUrgent ? AboveAll() : 0);
    // One task sees to the whole desk, so the list is done with at once, however many were on it.
    _customersToCheckout.clear();
    return true;
}

void TM_Autoplay::UseQuietMoment() {
    // Stocks are filled up when side goals are switched off, or when nothing could be queued for
    // one.
    if (!Settings().doSideObjective || !DoSideObjectiveInIdle()) RestockSomething();
}

bool TM_Autoplay::DoSideObjectiveInIdle() {
    const Root::ROOT_Objective* const goal = TM_Managers::GameplayCore()->CurrentSideObjective();
    // Hidden things are reported as found directly and not tapped with the hand. No task comes of
    // it, so the function goes on to return false and stocks are filled up all the same.
    if (dynamic_cast<const SideObjectiveHOPA*>(goal))
        for (Root::HiddenObject* const hidden : engine::FindAll<Root::HiddenObject>()) {
            if (!TM_Utilities::GetObjectIsClickable(*hidden->object)) continue;
            Managers::DebugManager()->LogWarningAutoplay("OnFindObject: " + hidden->object->Name(), true);
            hidden->OnFindObject();
        }
    if (!dynamic_cast<const SideObjectiveFillNProgressBars*>(goal)) return false;
    const auto& places = Floor::Now()->ProgressPoints;
    // Only a place that is shown, not yet full and not already on somebody's way.
    const auto open = std::ranges::find_if(places, [](const Ref<TM_ProgressPoint>& place) {
        return place && place->object->IsActive() && place->Progress() < 1 && !FloorEyes::IsPlanned(*place);
    });
    if (open == places.end()) return false;
    AddTaskToQueue(std::make_shared<TM_FillSideProgressBarsAutoplayTask>((*open)->WorkerFor(0), **open),
                   AboveAll());
    return true;
}

/// What has the least left.
void TM_Autoplay::RestockSomething() {
    // Numbers are compared and not shares: a stock with 2 of 3 left goes before one with 3 of 20.
    // Full stocks, and those that nobody can refill, are left out, and of equals the first stays.
    TM_Stocker* emptiest = nullptr;
    for (const Ref<ItemMaker>& maker : Floor::Now()->ItemMakers) {
        TM_Stocker* const stocker = maker ? maker->Stocker() : nullptr;
        if (stocker && stocker->object->IsActive() && stocker->Count() < stocker->MaxCount() &&
            (!emptiest || stocker->Count() < emptiest->Count()) && stocker->TryGetRestockingItemMaker())
            emptiest = stocker;
    }
    // At -1 it ranks below ordinary work, so a guest who is queued meanwhile at 0 goes first.
    if (emptiest)
        AddTaskToQueue(
            std::make_shared<TM_RestockStockerAutoplayTask>(Floor::Now()->GetMainOperative(), *emptiest, 1), -1);
}

/// It peeps out for a while only.
Routine TM_Autoplay::Catch(Ref<Critter> critter) {
    // The reference in the condition stays valid, as the parameter lives in the frame of the
    // routine. The animal itself may vanish, which ends the wait too and is why it is tested again
    // before each use.
    co_await Until([&critter] { return !critter || critter->Visible(); });
    if (critter) Managers::DebugManager()->LogWarningAutoplay("OnCritterClicked: " + critter->object->Name(), true);
    if (critter) co_await Hand.Tap(critter->object);
}

/// Goods that stand behind something else: players can't find them.
void TM_Autoplay::ReportHiddenItems() {
    using engine::SpriteRenderer;
    // Gathered once, since each good is compared with every picture in the scene.
    const auto pictures = engine::FindAll<SpriteRenderer>();
    for (const Item* const item : engine::FindAll<Item>()) {
        const auto* const own = item->object->Get<SpriteRenderer>();
        // Goods without a shown picture of their own can't be hidden, and the other two sorts
        // needn't be found on the floor.
        if (!own || !own->IsEnabled() || item->IsDoneOnTheSpot() || item->Type == Item::ItemType::Virtual) continue;
        const Vector3 place = item->object->transform.WorldPosition();
        for (const SpriteRenderer* const other : pictures) {
            const Vector3 otherPlace = other->object->transform.WorldPosition();
            // At the same z the one with the greater y counts as standing behind: a good at y 2 is
            // reported if a picture at y 1 overlaps it. Only the bounding areas are compared, so
            // touching corners are enough for a warning.
            if (other != own && place.z == otherPlace.z && place.y > otherPlace.y &&
                own->WorldBounds().Overlaps(other->WorldBounds()))
                Managers::DebugManager()->LogWarningAutoplay(item->object->Name() + " is hidden behind " +
                                                             other->object->Name());
        }
    }
}

// Before the level

void TM_Autoplay::OnPreLevelIntroState() {
    Start(GoIn());
}

Routine TM_Autoplay::GoIn() {
    // Looks for the room anew each time, because it may not exist yet when the routine starts.
    const auto canGoIn = [] {
        const auto* const room = engine::Find<Root::ROOT_PreIntroHUD>();
        return room && room->playButton->IsInteractable() && !Managers::UIManager()->IsCurtainActive();
    };
    co_await Until(canGoIn);
    co_await AnswerNotices();
    if (Settings().upgradeItems) co_await ChooseUpgrades();
    // Notices and upgrades may have changed the screen, so the button has to be ready once more.
    // This wait also makes sure that the room searched for below is there.
    co_await Until(canGoIn);
    engine::Find<Root::ROOT_PreIntroHUD>()->playButton->Click();
}

/// Of what was earned. They come one after another.
Routine TM_Autoplay::AnswerNotices() {
    constexpr float moment = 0.5F;
    Root::ROOT_UpgradeNotificationPopup* found = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(found)) co_return;
    // Held as a reference, so the loop below notices when the popup is destroyed during a pause.
    const Ref<Root::ROOT_UpgradeNotificationPopup> notice = found;
    co_await RealSeconds(moment);
    // The same popup shows one notice after another. The pause gives it time to bring the next one
    // or to close, before IsOpen is asked again.
    while (notice && notice->IsOpen) {
        Settings().upgradeItems ? notice->useButton->Click() : notice->Close();
        co_await RealSeconds(moment);
    }
}

/// The best stage of each thing: those that weren't earned yet only shake.
Routine TM_Autoplay::ChooseUpgrades() {
    constexpr float moment = 0.2F;
    Root::ROOT_UpgradesPopup* found = nullptr;
    Root::ROOT_UpgradesManager::Upgrades upgrades;
    // Without unlocked upgrades or without the popup there is nothing to choose, and GoIn goes on.
    if (!Root::ROOT_UpgradesManager::TryGetAllUnlockedUpgradesForCurrentLocation(upgrades) ||
        !Managers::UIManager()->TryGetUIElement(found))
        co_return;
    // Several upgrades can name the same thing, but the popup is to be opened only once for each.
    OrderedSet<std::string> names;
    for (const Root::ROOT_UpgradeData* const upgrade : upgrades)
        for (const Root::ItemUpgradeData& look : upgrade->itemUpgradeData) names.Add(look.itemName);
    const Ref<Root::ROOT_UpgradesPopup> popup = found;
    for (const std::string& name : names) {
        Item* thing = nullptr;
        // An upgrade may name something that isn't on this floor, isn't shown or can't be clicked.
        // Such names, and things that aren't stations, are skipped.
        if (!TM_Managers::GameplayCore()->TryGetItem(name, thing) || !thing->object->IsActive() ||
            !thing->object->Get<ItemMaker>() || !TM_Utilities::GetObjectIsClickable(*thing->object))
            continue;
        popup->Open(*thing->object);
        co_await RealSeconds(moment);
        // All stages are clicked in turn, so the last one that accepts its click is the one that
        // stays.
        for (const Ref<Root::ROOT_UpgradeButton>& stage : popup->UpgradeButtons) stage->UpgradeButton->Click();
        popup->Close(true);
        // Lets the popup close before it is opened for the next thing.
        co_await RealSeconds(moment);
    }
}

}  // namespace TimeManagement

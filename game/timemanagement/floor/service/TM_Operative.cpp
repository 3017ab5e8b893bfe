/*
 * Leads a worker through a queue of visits. AddTarget puts a visit into _schedule, CheckTargets
 * decides whether the next may begin, and StartNextVisit takes the front one and lets the worker
 * walk there or work from afar. The callback from FinishVisit records the success and calls
 * CheckTargets again, until the queue is empty and Idle sends the worker home or to rest. IsBusy
 * marks a visit or a way home, targetLock and isHeldUp keep the queue waiting, and currentGhost is
 * the item booked for the present visit. Init has to run first, as it reads the times used by the
 * idle and series routines.
 */
#include "game/timemanagement/floor/service/TM_Operative.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_OperativeHome.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/level/TM_LevelManager.h"

namespace TimeManagement {

using Names = TM_MasterValuesNames;

namespace {

const ItemMaker* MakerAt(const OperativeTarget* place) {
    return place ? place->object->Get<ItemMaker>() : nullptr;
}

}  // namespace

DESCRIBE(TM_Operative) {}

void TM_Operative::Init() {
    Started();  // it has just been added to somebody, and works at once
    _idleMinThreshold = Balance(Names::IDLE_MIN_TIME);
    _idleMaxThreshold = Balance(Names::IDLE_MAX_TIME);
    _seriesTimerDuration = Balance(Names::SERIES_TIMER_DURATION);
    if (movement) movement->OverrideGameplaySpeed(Balance(Names::OPERATIVE_GAMEPLAY_SPEED));
    TM_Managers::EventManager()->ServicePointDespawned.Connect(this, &TM_Operative::OnTargetServicePointDespawn);
}

Root::BubbleSpeaker* TM_Operative::BubbleSpeaker() const {
    return object->Get<Root::BubbleSpeaker>();
}

void TM_Operative::HideBubble() {
    Root::BubbleSpeaker::HideBubble(BubbleSpeaker());
}

void TM_Operative::Warn(const std::string& textId) const {
    // Without a label canvas in the scene the warning is dropped silently.
    if (auto* const labels = engine::Find<Root::ScoreLabelCanvas>())
        labels->ShowWarningLabel(BubbleSpeaker(), Root::Managers::LangManager()->Item(textId));
}

// The plan

void TM_Operative::AddTarget(OperativeTarget& tapped, AddOptions options) {
    // Keeps the place as it was tapped, even if the visit is redirected to the desk.
    initTarget = &tapped;
    OperativeTarget& target = *Redirected(tapped);
    if (IsTakenByOther(target)) return;
    Event& visit = options.addAsFirst ? _schedule.emplace_front() : _schedule.emplace_back();
    visit.operativeTarget = &target;
    target.OnTargetAdded();
    TM_Managers::EventManager()->OperativeTargetAdded.Raise(&target, this);
    visit.ghostItem = BookGhostItem(target, options.insertGhostItem);
    // Without checkTargets the visit just waits in the queue, until something else calls
    // CheckTargets.
    if (!options.checkTargets) return;
    // A worker on the way home counts as free and turns round. One in the middle of a visit gets
    // to the new one through FinishVisit.
    if (!IsBusy || IsGoingHome() || options.breakLock) CheckTargets(options.breakLock, options.ignoreLock);
    _idleRoutine.Stop();
}

/// Guests who want to pay are dealt with at the desk, unless their place takes the money.
OperativeTarget* TM_Operative::Redirected(OperativeTarget& target) const {
    const auto* const place = target.object->Get<TM_OrderTarget>();
    TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    const bool paysHere = place && place->ServicePoint() && place->ServicePoint()->TakesMoney();
    // A dirty place that can be cleaned is not redirected, even while its guest wants to pay, so a
    // tap there can still mean cleaning.
    const bool wantsToPay = place && place->Customer &&
                            place->Customer->CurrentAction() == TM_Customer::Action::Checkout &&
                            !(place->cleanable && place->IsDirty);
    return wantsToPay && !paysHere && desk && desk->operativeRole == RoleType ? desk : &target;
}

bool TM_Operative::IsTakenByOther(const OperativeTarget& target) const {
    // What blocks a place is another worker heading there now, with the role the place asks for. A
    // visit that merely waits in somebody's schedule doesn't.
    return std::ranges::any_of(Floor::Now()->operatives, [&](const Ref<TM_Operative>& other) {
        return other && other != this && other->CurrTarget() == &target && other->RoleType == target.Role();
    });
}

// The one gate between visits. breakLock opens the lock for good, while ignoreLock passes it once
// and leaves it closed, even if both are given. A call that is turned away leaves isHeldUp set, so
// that GoOn knows it has to try again.
void TM_Operative::CheckTargets(bool breakLock, bool ignoreLock, bool removeGhostItem) {
    const bool isSentAbout = CurrTarget() && IsAside();
    isHeldUp = isSentAbout || (targetLock && !ignoreLock && !breakLock);
    if (isHeldUp) return;
    if (!ignoreLock) targetLock = false;
    // Where the worker has just been refused, the other visits booked for the same place are
    // dropped as well.
    if (CurrentInteractionTarget && CurrentInteractionTarget->interactionType == InteractionType::NoNo &&
        HasTargetInSchedule(CurrentInteractionTarget))
        ClearScheduleFromCurrentTarget();
    // Cleared only now, because the step above still finds its visits by this place.
    CurrentInteractionTarget = nullptr;
    if (_schedule.empty()) return Idle("");
    // A walk to a real place goes on undisturbed; a way home may be broken off.
    if (CurrTarget() && !IsGoingHome()) return;
    // If the next visit is about the same ghost item, its bubble and booking stay.
    if (currentGhost != _schedule.front().ghostItem) {
        HideBubble();
        if (removeGhostItem) RemoveGhostItemFromCurrentEvent();
    }
    StartNextVisit();
}

// Puts the present visit back at the front with its ghost item, so it is the first to be taken up
// again. A way home isn't kept, since Idle finds it anew. IsGoingHome has to be asked before
// currTarget is cleared, because it compares the two.
void TM_Operative::PutOffVisit() {
    auto* const place = dynamic_cast<OperativeTarget*>(CurrTarget());
    if (!place) return;
    if (!IsGoingHome()) _schedule.push_front({place, currentGhost});
    currTarget = nullptr;
    CurrentInteractionTarget = nullptr;
    IsBusy = false;
}

void TM_Operative::GoOn() {
    if (!IsBusy || isHeldUp) CheckTargets();
}

void TM_Operative::StartNextVisit() {
    // A copy, as the entry is gone after pop_front.
    const Event visit = _schedule.front();
    _schedule.pop_front();
    currentGhost = visit.ghostItem;
    if (!visit.operativeTarget) return CheckTargets();  // it has been cleared away meanwhile
    OperativeTarget* const place = visit.operativeTarget->GetTarget();
    CurrentInteractionTarget = place;
    IsBusy = true;
    // The time limit for a row of equal work doesn't run while the worker is on a visit.
    StopSeriesTimer();
    GiveUpUnfitCompound(*place);
    const auto* const point = dynamic_cast<const TM_ServicePoint*>(place);
    if (!point || !point->IsServedFromAfar()) return GoTo(*place);
    // Nobody walks here, so the visits booked for this place are cleared before the work begins.
    ClearScheduleFromCurrentTarget();
    place->Interact(*this, FinishVisit());
}

/// What the worker has begun is no use at a station that doesn't go on with it.
void TM_Operative::GiveUpUnfitCompound(const OperativeTarget& place) {
    const ItemMaker* const maker = MakerAt(&place);
    // A place without an ItemMaker leaves the begun compound alone, so the worker can carry it
    // past.
    if (maker && !maker->GetRecipeForInputItem(VirtualItem())) {
        CurrentCompound.HideBubbleAndClearSelection();
        SetVirtualItem(nullptr);
    }
    CheckCompoundAgainst(currentGhost);
}

void TM_Operative::GoTo(OperativeTarget& place) {
    // The failure is settled before CheckTargets, which may start the next visit and replace
    // currentGhost and CurrentInteractionTarget.
    const auto giveUp = [this, place = Ref(&place)] {
        if (place) place->OnTargetRemoved();  // whoever waits there loses patience again
        EventFailed(true);
        CheckTargets();
    };
    // If the place has gone by the time of arrival, the worker turns to the next visit.
    WalkTo(
        &place, [this, place = Ref(&place)] { place ? place->Interact(*this, FinishVisit()) : CheckTargets(); },
        giveUp, place.useStorySpeed, "");
}

// Handed to the place as the end of its work. The Ref lets the call come to nothing if the worker
// has gone meanwhile.
TM_Operative::Action TM_Operative::FinishVisit() {
    return [self = Ref(this)] {
        if (!self) return;
        self->EventSucceded();
        self->CheckTargets();
    };
}

void TM_Operative::DeleteTargetFromSchedule(const OperativeTarget* target) {
    std::erase_if(_schedule, [target](const Event& visit) { return visit.operativeTarget == target; });
}

// CurrentInteractionTarget must be set, as the last step calls it. All visits booked for that
// place go, not just one.
void TM_Operative::ClearScheduleFromCurrentTarget() {
    if (currentGhost && HasInventoryGhostItem(currentGhost->item)) ClearGhosts();
    DeleteTargetFromSchedule(CurrentInteractionTarget);
    CurrentInteractionTarget->OnTargetRemoved();
}

bool TM_Operative::HasTargetInSchedule(const OperativeTarget* target) const {
    return CurrTarget() == target ||
           std::ranges::any_of(_schedule, [target](const Event& visit) { return visit.operativeTarget == target; });
}

// In the order in which they will be visited, the present one first and without the way home. A
// place booked twice is listed twice; cleared ones are left out.
std::vector<const OperativeTarget*> TM_Operative::PlannedPlaces() const {
    std::vector<const OperativeTarget*> places;
    if (CurrTarget() && !IsGoingHome()) places.push_back(dynamic_cast<const OperativeTarget*>(CurrTarget()));
    for (const Event& visit : _schedule) places.push_back(visit.operativeTarget);
    std::erase(places, nullptr);
    return places;
}

// A booked item that no cooker makes counts at once. Otherwise the first cooker with a recipe for
// it decides, and it counts only when that one is Done or BeforeBurned.
bool TM_Operative::IsGettingItem(const Item* item) const {
    if (!HasInventoryGhostItem(item)) return false;
    for (const Ref<ItemCooker>& cooker : Floor::Now()->ItemCookers)
        if (cooker && cooker->GetRecipeForOutputItem(item, false))
            return cooker->CurrentState() == ItemCooker::State::Done ||
                   cooker->CurrentState() == ItemCooker::State::BeforeBurned;
    return true;
}

bool TM_Operative::IsGonnaUseItemElsewhere(const Item* item, const OperativeTarget* checkTarget) const {
    const auto uses = [item](const OperativeTarget* place) {
        const ItemMaker* const maker = MakerAt(place);
        return maker && maker->GetRecipeForInputItem(item);
    };
    // checkTarget is left out of the present visit alone; a later visit to it still counts as a
    // use.
    return (CurrentInteractionTarget != checkTarget && uses(CurrentInteractionTarget)) ||
           std::ranges::any_of(_schedule, [&](const Event& visit) { return uses(visit.operativeTarget); });
}

bool TM_Operative::HasItemInSchedule(const Item* item) const {
    const auto makes = [item](const OperativeTarget* place) {
        const ItemMaker* const maker = MakerAt(place);
        return maker && maker->GetRecipeForOutputItem(item, false);
    };
    // With no current target the answer is no, even if a queued visit would make the item.
    return CurrTarget() &&
           (makes(CurrentInteractionTarget) ||
            std::ranges::any_of(_schedule, [&](const Event& visit) { return makes(visit.operativeTarget); }));
}

/// The place where it was going is gone.
void TM_Operative::OnTargetServicePointDespawn(TM_ServicePoint* servicePoint) {
    if (CurrTarget() != servicePoint) return;
    // Cleared first, because CheckTargets would otherwise take the worker to be still walking
    // there and return. Visits further back need no care here: StartNextVisit skips those whose
    // place is gone.
    currTarget = nullptr;
    CheckTargets();
}

// Rest

void TM_Operative::Idle(const std::string& ambientAnimationName) {
    // Arriving home calls CheckTargets, which comes back here with an empty queue; the nodes are
    // then equal, and the worker rests instead of setting out again.
    OperativeTarget* const home = Home();
    if (home && home->node != Current() && NextNode())
        GoHome(*home);
    else
        Rest(home, ambientAnimationName);
}

/// None for the main worker, and for one who is in the middle of something. Who has several stays where they are.
OperativeTarget* TM_Operative::Home() const {
    if (RoleType == Role::Main || VirtualItem()) return nullptr;
    const bool isThere = _home && _home->node == Current() && _home->object->IsActive();
    return isThere ? _home.Get() : Floor::Now()->GetHomeForRole(RoleType);
}

/// Where no way leads there, it rests on the spot. Who is called turns round.
void TM_Operative::GoHome(OperativeTarget& home) {
    IsBusy = true;
    // Set before the walk, since IsGoingHome recognises the way home by comparing the target with
    // it.
    _home = home;
    WalkTo(
        &home, [this] { CheckTargets(); }, [this] { _schedule.empty() ? Rest(nullptr, "") : CheckTargets(); },
        false, "");
}

bool TM_Operative::IsGoingHome() const {
    // Without the first test, having neither a target nor a home would pass for going home.
    return CurrTarget() && CurrTarget() == _home;
}

// The home's own animation comes first, then a seat, then the usual ambient one. OperativeIdle is
// raised in each case, after IsBusy has been cleared.
void TM_Operative::Rest(OperativeTarget* home, const std::string& ambientAnimationName) {
    IsBusy = false;
    bool fidgets = !ignoreIdleAnimation;
    if (home && !home->interactionAnimation.empty()) {
        home->PlayInteractionAnimation(*this, home->interactionAnimation);
    } else if (home && home->TrySittingDown(*this)) {
        // Somebody seated doesn't fidget, as the idle sequence would play over the sitting.
        fidgets = false;
    } else if (!std::exchange(IgnoreNextAmbient, false)) {
        // IgnoreNextAmbient is used up by the test, so it leaves out one ambient animation and the
        // next plays again.
        const bool carries = actor && !actor->ambientServingTrayAnimation.empty() && InventoryCount() > 0;
        ROOT_PathWalker::Idle(carries ? actor->ambientServingTrayAnimation : ambientAnimationName);
    }
    // Stopped before a new one may start, so two never run side by side.
    _idleRoutine.Stop();
    if (fidgets && Root::PlayedContent::Now().IsPlayingGameplay()) Start(IdleRoutine(), _idleRoutine);
    TM_Managers::EventManager()->OperativeIdle.Raise(this);
}

/// Now and then something small, at a time by chance.
Routine TM_Operative::IdleRoutine() {
    // Equal limits switch the fidgeting off.
    if (_idleMinThreshold == _idleMaxThreshold) co_return;
    while (actor) {
        co_await Seconds(engine::Random::Shared().Between(_idleMinThreshold, _idleMaxThreshold));
        // Read after the wait, as the tray may have been filled or emptied meanwhile.
        const bool carries = InventoryCount() > 0;
        const auto choose = [carries](const std::string& carrying, const char* usual) {
            return carries && !carrying.empty() ? carrying : std::string(usual);
        };
        Root::ROOT_Actor::Animations sequence{choose(actor->idleServingTrayAnimation, "idle"),
                                              choose(actor->ambientServingTrayAnimation, "ambient")};
        // The next wait begins after the time the sequence takes, so one doesn't cut into another.
        co_await Seconds(actor->PlaySequence(sequence, true));
    }
}

// Throws the whole plan away, unlike PutOffVisit, which keeps the present visit. The blinking of
// the current place and of the queued ones has to end here, since nobody will come to them.
void TM_Operative::Halt() {
    if (Root::ROOT_PathTarget* const place = CurrTarget()) place->StopBlinking();
    ROOT_PathWalker::Halt();
    for (const Event& visit : std::exchange(_schedule, {}))
        if (visit.operativeTarget) visit.operativeTarget->StopBlinking();
    _idleRoutine.Stop();
    IsBusy = isHeldUp = false;
    OperativeTarget* const home = Home();
    // It sits down only if it already stands at home; no walk is started from here.
    if (home && home->node == Current() && home->TrySittingDown(*this)) return;
    if (actor) actor->PlayAnimation(Root::ROOT_Actor::SkeletonType::Default, "ambient", false, false);
}

/// Somebody has to serve.
bool TM_Operative::MayLeave() const {
    return !TM_Managers::LevelManager()->IsDuringGameplay();
}

void TM_Operative::PutOffWay() {
    _idleRoutine.Stop();
    // Somebody already sent aside has put the visit off before; the present target is then no
    // visit to keep.
    if (!IsAside()) PutOffVisit();
    ROOT_PathWalker::PutOffWay();
}

/// With nothing planned it stays where it was sent, and does what it does there.
void TM_Operative::TakeUpWay() {
    if (!CurrTarget() && (isHeldUp || !_schedule.empty())) GoOn();
}

Routine TM_Operative::NoRoutine() {
    if (actor) actor->PlayAnimation(Root::ROOT_Actor::SkeletonType::Default, "no", true, false);
    co_await Seconds(Balance(Names::WORK_TIME));
}

// The same work several times in a row

void TM_Operative::CheckInteractionSeries(InteractionType type) {
    // Another type of work ends the row. CheckSeriesBonus compares with the type stored here, so
    // this has to be called first.
    if (std::exchange(_lastInteractionType, type) != type) ResetSeriesCounters();
}

void TM_Operative::CheckSeriesBonus(InteractionType type) {
    const bool isCounted = type == InteractionType::Service || type == InteractionType::Cleaning;
    if (!isCounted || type != _lastInteractionType) return;
    ++seriesLength;
    if (seriesLength > 1) {
        // The first piece of work earns nothing. With a base of 10 and an increment of 5, the
        // second gives 15 and the third 10 + 5 * 2 = 20; a fraction is cut off.
        const float score = Balance(Names::IN_A_ROW_BONUS_BASE) +
                            Balance(Names::IN_A_ROW_BONUS_INCREMENT) * static_cast<float>(seriesLength - 1);
        TM_Managers::GameplayCore()->EarnBonus(
            BonusType::InARow, engine::Format(Root::Managers::LangManager()->Item("bonus_in_a_row"), seriesLength),
            static_cast<std::uint32_t>(score), 1, object, Root::tables::Config()->InRowComboExtraOffset());
    }
    // The row can lapse only while nothing is queued. StartNextVisit stops the timer again, so a
    // visit added in time carries the row on.
    if (_schedule.empty()) StartSeriesTimer();
    TM_Managers::EventManager()->InteractionSeries.Raise(type, seriesLength);
}

void TM_Operative::ResetSeriesCounters() {
    seriesLength = 0;
}

void TM_Operative::StartSeriesTimer() {
    Start(SeriesTimerRoutine(), _seriesTimer);
}

Routine TM_Operative::SeriesTimerRoutine() {
    co_await Seconds(_seriesTimerDuration);
    ResetSeriesCounters();
}

}  // namespace TimeManagement

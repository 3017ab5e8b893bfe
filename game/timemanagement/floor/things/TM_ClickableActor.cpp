/*
 * Leads somebody along a list of stops to a last target, and home again when tapped.
 * TryReachTarget starts WalkTo, whose arrival callback runs Arrive; that plays the animations,
 * waits and calls TryReachTarget for the next stop, until the last target sets _targetReached and
 * ends the chain. _currentTargetIndex carries the progress between these steps, and _arrival holds
 * the running wait so that a tap can stop it. Init empties Targets and AssociatedActors, so they
 * have to be filled after it.
 */
#include "game/timemanagement/floor/things/TM_ClickableActor.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timeline/walking/ROOT_PathWalker.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/ui/selection/SelectableStation.h"

namespace TimeManagement {

DESCRIBE(TM_ClickableActor) {}

/// As large as somebody looks.
void TM_ClickableActor::Init(Root::ROOT_PathTarget* home, bool ignoreClicksBetweenStops) {
    _home = home;
    _ignoreClicksBetweenStops = ignoreClicksBetweenStops;
    _currentTargetIndex = 0;
    _targetReached = false;  // they may have been there before
    Targets.clear();
    AssociatedActors.clear();
    const auto* const figure = object->GetBelow<engine::Figure>();
    if (!figure) return;
    const engine::Rect bounds = figure->WorldBounds();
    const Vector2 scale = object->transform.WorldScale();
    auto& area = object->Add<engine::BoxCollider>();
    // World bounds are divided by the world scale to get the collider's own size; abs covers a
    // mirrored figure, so a width of 200 at scale -2 gives 100.
    area.size = {bounds.Width() / std::abs(scale.x), bounds.Height() / std::abs(scale.y)};
    area.offset = {0, area.size.y / 2};
}

void TM_ClickableActor::OnClick() {
    if (_targetReached || (_ignoreClicksBetweenStops && _isWalking)) return;
    // An arrival still waiting would call TryReachTarget when its delay is over and lead them away
    // from home again. With the index at 0 the next try begins at the first stop.
    _arrival.Stop();
    _currentTargetIndex = 0;
    WalkTo(_home, "");
}

void TM_ClickableActor::TryReachTarget() {
    if (_currentTargetIndex < Targets.size()) WalkTo(Targets[_currentTargetIndex], WalkAnimationName);
}

void TM_ClickableActor::WalkTo(Root::ROOT_PathTarget* target, const std::string& animation) {
    Root::BubbleSpeaker::HideBubble(object->Get<Root::BubbleSpeaker>());
    // The station must be freed before they leave, as LetPlayersReachIt overwrites _station at the
    // next stop.
    ReleaseStation();
    auto* const walker = object->Get<Root::ROOT_PathWalker>();
    if (!walker || !target) return Root::Report::Warning("{0} doesn't know where to go", object->Name());
    walker->PutOffWay();
    _isWalking = true;
    // The target may be gone by the time they arrive, so the callback keeps a Ref and tests it
    // before Arrive dereferences it.
    const Ref<Root::ROOT_PathTarget> goal(target);
    walker->WalkAside(
        target,
        [this, goal] {
            if (goal) Root::GameplayRoutines::TryStartGameplayCoroutine(*this, Arrive(goal), _arrival);
        },
        [this] { _isWalking = false; }, false, animation);
}

Routine TM_ClickableActor::Arrive(Ref<Root::ROOT_PathTarget> target) {
    _isWalking = false;
    PlayAt(*target);
    if (auto* const walker = object->Get<Root::ROOT_PathWalker>()) walker->TakeUpWay();
    // The last target ends the journey: no bubble, no wait and no next walk.
    if (!Targets.empty() && target == Targets.back()) {
        _targetReached = true;
        TM_Managers::EventManager()->OnClickableActorReachedTarget(this, target);
        co_return;
    }
    LetPlayersReachIt(*target);
    auto* const speaker = object->Get<Root::BubbleSpeaker>();
    if (speaker && target != _home) {
        // Home is no stop and leaves the index alone. With targets A and B, the bubble at A moves
        // it from 0 to 1, so the next walk goes to B.
        ++_currentTargetIndex;
        GuestBubbles::Show({.BubbleSpeaker = speaker, .Argument = Ref<Sprite>(GuestBubbles::ExclamationMark())});
    }
    co_await Seconds(Balance(TM_MasterValuesNames::SIMPLE_SERVICE_RENEW_DELAY));
    const Root::ROOT_Timeline* const script = Root::PlayedContent::Now().CurrentTimeline();
    if (!script || !script->AllEventsFinished) TryReachTarget();
}

/// What people do where it has come to, and what those do who look on.
void TM_ClickableActor::PlayAt(const Root::ROOT_PathTarget& target) const {
    std::string own = TM_CONSTANTS::ANIMATION_AMBIENT;
    std::string others = own;
    if (const auto* const place = target.object->Get<TM_OrderTarget>()) {
        own = place->consumeAnimation;
        others = place->storyCustomerNotServedAnimation;
    } else if (const auto* const station = target.object->Get<OperativeTarget>()) {
        // A station names only what the visitor does; the onlookers keep the ambient animation.
        own = station->interactionAnimation;
    }
    if (own.empty()) own = TM_CONSTANTS::ANIMATION_AMBIENT;
    bool flip = false;
    const auto skeleton = Root::ROOT_Actor::DirectionToSkeletonType(target.workDirection, flip);
    if (auto* const actor = object->Get<Root::ROOT_Actor>()) actor->PlayAnimation(skeleton, own, true, flip);
    for (const Ref<Root::ROOT_Actor>& other : AssociatedActors)
        if (other) other->PlayAnimation(others, true);
}

void TM_ClickableActor::LetPlayersReachIt(const Root::ROOT_PathTarget& target) {
    _station = target.object->Get<Root::SelectableStation>();
    if (_station) _station->SetOverrideGameObject(object);
}

void TM_ClickableActor::ReleaseStation() {
    if (_station) _station->ResetOverrideGameObject();
    _station = nullptr;
}

}  // namespace TimeManagement

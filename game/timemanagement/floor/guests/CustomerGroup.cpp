/*
 * Plays one animation for a guest and its followers, with the ending that fits the guest's mood.
 * Callers pass a bare name; PrepareAnimationFromMood adds the ending, and LastPlayedAnimationName
 * keeps what the group returns to after an interlude or a change of mood. For consuming,
 * GetConsumeAnimations first fills two queues from an order, and GroupConsume then draws from
 * them, guest first and followers in turn. The rest moves the company: followers get up from their
 * places, walk to targets and are destroyed together with the guest.
 */
#include "game/timemanagement/floor/guests/CustomerGroup.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {
namespace {

/// Takes the next one out; none when there is nothing more.
std::string Next(std::deque<std::string>& names) {
    // An empty string stands for an empty queue, so callers test the result instead of the queue.
    if (names.empty()) return {};
    std::string next = std::move(names.front());
    names.pop_front();
    return next;
}

std::string UsualConsumeAnimation(Item::ItemType type) {
    if (type == Item::ItemType::Drink) return TM_CONSTANTS::ANIMATION_DRINK;
    if (type == Item::ItemType::Text) return TM_CONSTANTS::ANIMATION_READ;
    return TM_CONSTANTS::ANIMATION_EAT;
}

// Covers both a missing follower and one without an actor, so callers need to test only the
// result.
Root::ROOT_Actor* ActorOf(const Ref<Follower>& follower) {
    return follower ? follower->object->Get<Root::ROOT_Actor>() : nullptr;
}

}  // namespace

DESCRIBE(CustomerGroup) {
    FIELDS(mood, LastPlayedAnimationName);
}

// The mood's number is the index into endings, so the two must keep the same order. Everything
// from the first underscore on is replaced, which lets a name that already has an ending go
// through again: "eat_happy" with Angry gives "eat_angry", and with Neutral plain "eat". A name
// with an underscore of its own is cut there too; hardcodedMood is the way round that.
std::string CustomerGroup::PrepareAnimationFromMood(const std::string& animationName, Mood mood) {
    static constexpr const char* endings[] = {"_happy", "", "_annoyed", "_angry"};
    if (animationName.empty()) return {};
    return animationName.substr(0, animationName.find('_')) + endings[static_cast<int>(mood)];
}

void CustomerGroup::GroupPlayAnimation(const std::string& animationName, Playing how) {
    // Stored as it was passed, before the mood is added, so a later replay takes the mood of that
    // moment. This comes before the test for an empty name: an empty one plays nothing but still
    // replaces what was remembered.
    if (how.setLastPlayedAnimation) LastPlayedAnimationName = animationName;
    if (animationName.empty()) return;
    const std::string name = how.hardcodedMood ? animationName : PrepareAnimationFromMood(animationName, mood);
    if (actor) actor->PlayAnimation(name, true);
    for (const Ref<Follower>& follower : Followers) {
        Root::ROOT_Actor* const other = ActorOf(follower);
        if (!other) continue;
        if (how.followersWaitForStopWalking)
            other->PlayAnimationAfterMovement(name, true);
        else
            other->PlayAnimation(name, true);
    }
}

// If something else was remembered during the interlude, the names differ and that newer animation
// is played instead of the earlier one.
void CustomerGroup::GoOnAfter(const std::string& interlude, const std::string& before) {
    if (LastPlayedAnimationName == interlude) LastPlayedAnimationName = before;
    PlayLastPlayedAnimation();
}

/// Company does what the guest does already.
void CustomerGroup::PlayAnimationForWalker(const std::string& animationName, const Root::ROOT_PathWalker& walker) {
    // Only the guest itself changes LastPlayedAnimationName; a follower who sits down leaves it
    // alone.
    const std::string name = PrepareAnimationFromMood(animationName, mood);
    if (&walker == this) {
        LastPlayedAnimationName = animationName;
        if (actor) actor->PlayAnimation(name, true);
        return;
    }
    // A guest who is still walking shows a walk, which somebody seated must not copy. In that
    // case, or without an actor for the guest, the follower plays the requested animation in the
    // guest's mood.
    const bool isGuestThere = actor && !(movement && movement->IsMoving());
    if (walker.Actor()) walker.Actor()->PlayAnimation(isGuestThere ? actor->CurrentAnimationName() : name, true);
}

// The mood is stored even without an actor, and then nothing is replayed. Otherwise each one's
// current animation gets the new ending, so a follower who does something different from the guest
// goes on with it.
void CustomerGroup::UpdateAnimationWithMood(Mood newMood) {
    mood = newMood;
    if (!actor) return;
    // This name may still carry the old mood's ending, which does no harm because
    // PrepareAnimationFromMood cuts it off at the next replay.
    LastPlayedAnimationName = actor->CurrentAnimationName();
    const auto change = [newMood](Root::ROOT_Actor* who) {
        const std::string name = who ? PrepareAnimationFromMood(who->CurrentAnimationName(), newMood) : "";
        if (!name.empty()) who->PlayAnimation(name, true);
    };
    change(actor);
    for (const Ref<Follower>& follower : Followers) change(ActorOf(follower));
}

// Eating, drinking, reading

void CustomerGroup::GetConsumeAnimations(const TM_Order* order) {
    // The usual animations of an earlier order are dropped even when there is no new order.
    _consumeAnimations.clear();
    if (!order) return;
    for (const Ref<Item>& item : order->itemsLeft) {
        if (item->consumeAnimation.empty())
            _consumeAnimations.push_back(UsualConsumeAnimation(item->Type));
        else
            _priorityConsumeAnimations.push_back(item->consumeAnimation);
    }
}

// A good's own animation wins over the place's, and the place's over the usual one for the type;
// eating is the last resort. For a drink and a text without animations of their own, at a place
// without one, the guest drinks, the first follower reads and a second follower eats, as the queue
// is empty by then.
std::string CustomerGroup::NextConsumeAnimation(const std::string& animationOfPlace) {
    if (std::string own = Next(_priorityConsumeAnimations); !own.empty()) return own;
    if (!animationOfPlace.empty()) return animationOfPlace;
    const std::string usual = Next(_consumeAnimations);
    return usual.empty() ? TM_CONSTANTS::ANIMATION_EAT : usual;
}

void CustomerGroup::GroupConsume(const std::string& consumeAnimation) {
    // The place's animation is remembered, not the one drawn from the queues, and it may be empty.
    // The names drawn below are played as they are, without a mood ending.
    LastPlayedAnimationName = consumeAnimation;
    if (actor) actor->PlayAnimation(NextConsumeAnimation(consumeAnimation), true);
    for (const Ref<Follower>& follower : Followers)
        if (Root::ROOT_Actor* const other = ActorOf(follower))
            other->PlayAnimation(NextConsumeAnimation(consumeAnimation), true);
}

// The company

void CustomerGroup::Destroyed() {
    for (const Ref<Follower>& follower : Followers)
        if (follower) follower->object->Destroy();
}

void CustomerGroup::FollowersRelease() {
    for (const Ref<Follower>& follower : Followers) {
        // The follower's link to its place is cleared before StandUp runs, so it no longer counts
        // as seated there.
        const Ref<TM_OrderTarget> place = follower ? std::exchange(follower->orderTarget, nullptr) : nullptr;
        if (!place) return;
        place->StandUp(*follower);
        // The queue moves up only once the last follower has stood up, and not at a place that is
        // to stay occupied.
        if (follower == Followers.back() && !place->stayOccupied) place->CallCustomerFromQueue();
    }
}

void CustomerGroup::SendFollowers(const Targets& targets, const std::string& walkAnimation,
                                  const OnArrival& onArrival) const {
    // Besides having nowhere to go, an empty list would make size() - 1 below wrap round to a huge
    // index.
    if (targets.empty()) return;
    for (std::size_t i = 0; i < Followers.size(); ++i) {
        if (!Followers[i]) continue;
        // With three followers and two targets the indices are 0, 1 and 1.
        Root::ROOT_PathTarget* const target = targets[std::min(i, targets.size() - 1)];
        // The callback can run long after this call, so it holds its own copies and checks that
        // follower and target are both still there. It must not refer to the loop's variables.
        const auto arrive = [follower = Followers[i], target = Ref(target), onArrival] {
            if (follower && target) onArrival(*follower, *target);
        };
        Followers[i]->WalkTo(target, arrive, arrive, false, walkAnimation);
    }
}

void CustomerGroup::FollowersWalkTo(const std::vector<Ref<Root::ROOT_PathTarget>>& pathTargets,
                                    const std::string& onSuccessAnimationName) const {
    const Targets targets(pathTargets.begin(), pathTargets.end());
    SendFollowers(targets, "", [onSuccessAnimationName](const Follower& follower, Root::ROOT_PathTarget&) {
        Root::ROOT_Actor* const who = follower.Actor();
        // Idle comes first, so the follower has stopped walking even when there is no animation to
        // play on arrival.
        if (who) who->Idle("");
        if (who && !onSuccessAnimationName.empty()) who->PlayAnimation(onSuccessAnimationName, true);
    });
}

}  // namespace TimeManagement

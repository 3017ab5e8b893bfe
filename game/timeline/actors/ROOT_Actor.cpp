/*
 * Plays a figure's animations and changes its drawing, skin and held things to suit them. A text
 * is read by ActorAnimation::Of, may change skeleton and skin, is looked up in the current drawing
 * and ends in Show, which starts it and tells the event manager. PlaySequence plans its steps
 * beforehand, and the figure's ended signal, connected in Init, brings in one after the other.
 * Which animation a name leads to depends on currentSkeleton and animationAttachments. Init has to
 * come first, as it fills currentSkeleton and registers the actor with the stage. OnLateUpdate
 * drives the walking.
 */
#include "game/timeline/actors/ROOT_Actor.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/DebugReports.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_ClipSet.h"
#include "game/timeline/Stage.h"
#include "game/timeline/actors/ActorAnimation.h"
#include "game/timeline/actors/ROOT_ActorStateManager.h"
#include "game/timeline/actors/ROOT_SpeechVisualizer.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {
namespace {

constexpr const char* outlineSuffix = "_outline";

}  // namespace

DESCRIBE(ROOT_Actor) {
    FIELDS(IdleAnimationText, idleHurtAnimationText, UseHurtIdleAnimation, walkServingTrayAnimation,
           ambientServingTrayAnimation, idleServingTrayAnimation, defaultSkeleton, skeletonS, skeletonN, skeletonE,
           skeletonSit, skeletonBoat, skeletonAnimation, sitLegs, CurrentAnimation, missingAnimation);
}

void ROOT_Actor::Init(const std::string& initAnimationName, const std::string& initGenericName) {
    if (!initGenericName.empty()) WearWhatIsNoted(initGenericName);
    // A second call ends here: it may change what is worn, but neither connects the signal again
    // nor restarts an animation.
    if (initialized) return;
    if (!skeletonAnimation) skeletonAnimation = object->Get<engine::Figure>();
    if (skeletonAnimation) {
        SetSkeleton(SkeletonType::Default, false);
        currentSkeleton = skeletonAnimation->File();
        // Leaving here keeps initialized false, so the actor stays unknown to the stage and a
        // later Init tries again.
        if (!currentSkeleton)
            return Report::InspectorError("Actor: " + object->Name() + " has no Skeleton Data Asset assigned");
        skeletonAnimation->ended.Connect(this, &ROOT_Actor::PlayNextOfSequence);
    }
    if (sitLegs) sitLegs->SetEnabled(false);
    if (auto* const clips = object->Get<ROOT_ClipSet>()) clips->Init();
    initialized = true;
    if (const Ref<Stage> stage = Stage::Now()) stage->ActorNamesValidate(*this);
    PlayAnimation(initAnimationName.empty() ? IdleAnimationText : initAnimationName, true);
}

// Drawings

ROOT_Actor::SkeletonType ROOT_Actor::DirectionToSkeletonType(Direction direction, bool& flip) {
    // West is drawn as east and mirrored: W gives E with flip, SE gives E without. None becomes S
    // here, while the overload without flip makes it Default.
    flip = ShouldFlipSkin(direction);
    return direction == Direction::None ? SkeletonType::S : DirectionToSkeletonType(direction);
}

ROOT_Actor::SkeletonType ROOT_Actor::DirectionToSkeletonType(Direction direction) {
    switch (direction) {
        case Direction::None: return SkeletonType::Default;
        case Direction::N: return SkeletonType::N;
        case Direction::S: return SkeletonType::S;
        default: return SkeletonType::E;
    }
}

bool ROOT_Actor::ShouldFlipSkin(Direction direction) {
    return direction == Direction::SW || direction == Direction::W || direction == Direction::NW;
}

const ROOT_Actor::Skeleton& ROOT_Actor::GetSkeletonDataAsset(SkeletonType type) const {
    switch (type) {
        case SkeletonType::S: return skeletonS;
        case SkeletonType::E: return skeletonE;
        case SkeletonType::N: return skeletonN;
        case SkeletonType::Sit: return skeletonSit;
        case SkeletonType::Boat: return skeletonBoat;
        case SkeletonType::Default: break;
    }
    return defaultSkeleton;
}

ROOT_Actor::SkeletonType ROOT_Actor::GetCurrentSkeletonType() const {
    using enum SkeletonType;
    // One drawing may serve several types, and then the first in this order is the answer. Default
    // is left for a drawing that none of them has.
    for (const SkeletonType type : {Boat, Sit, S, E, N})
        if (currentSkeleton == GetSkeletonDataAsset(type)) return type;
    return Default;
}

/// "n", "e", "s", "w", "sit" or "boat"; anything else is the default.
ROOT_Actor::SkeletonType ROOT_Actor::SkeletonTypeFromName(const std::string& name, bool& flip) {
    using enum SkeletonType;
    const std::string wanted = engine::text::Lower(name);
    // Flip is set here but not cleared, so a caller's own wish to mirror survives names such as
    // "e".
    if (wanted == "w") flip = true;
    if (wanted == "e" || wanted == "w") return E;
    return wanted == "n" ? N : wanted == "s" ? S : wanted == "sit" ? Sit : wanted == "boat" ? Boat : Default;
}

void ROOT_Actor::SetSkeleton(const std::string& name, bool flip) {
    const SkeletonType type = SkeletonTypeFromName(name, flip);
    SetSkeleton(type, flip);
}

void ROOT_Actor::SetSkeleton(SkeletonType type, bool flip) {
    if (!skeletonAnimation) return;
    const Vector2 scale = object->transform.Scale();
    // A negative x scale is what mirrors the actor: at -1 with flip false it has to turn.
    const bool turns = flip != scale.x < 0;
    if (type == GetCurrentSkeletonType() && !turns) return;
    if (sitLegs) sitLegs->SetEnabled(type == SkeletonType::Sit);
    const Skeleton& skeleton = GetSkeletonDataAsset(type);
    // Two types with the same drawing need no change, and what is playing goes on.
    if (skeleton == currentSkeleton && !turns) return;
    // Without a drawing for the type the actor keeps the old one and its old direction. During
    // loading or reloading this is expected and goes unreported.
    if (!skeleton) {
        const GameFlow* const game = Managers::Flow();
        const DebugReports* const tools = Managers::Reports();
        const bool isExpected = (game && game->IsLoadingScene) || (tools && tools->IsReloading);
        if (!isExpected)
            Report::InspectorError(object->Name() + " has missing skeletonDataAsset for SkeletonType." +
                                   std::string(engine::NameOf(type)));
        return;
    }
    currentSkeleton = skeleton;
    // The absolute value keeps the size and makes repeated flips harmless: 0.8 becomes -0.8, and
    // -0.8 stays -0.8.
    object->transform.SetScale({flip ? -std::abs(scale.x) : std::abs(scale.x), scale.y});
    // A mere turn leaves the file alone.
    if (skeletonAnimation->File() != skeleton) skeletonAnimation->SetFile(skeleton);
}

void ROOT_Actor::SetSkin(const std::string& skinName) {
    if (!skeletonAnimation || !currentSkeleton) return;
    // Skins belong to a drawing, so the name is checked against the current one. The result is
    // remembered because Show puts it on again with each animation it starts.
    skin = currentSkeleton->skins.Contains(skinName) ? skinName : "default";
    skeletonAnimation->SetSkin(skin);
}

// Animations

/// The animation as it looks with what the actor wears.
ROOT_Actor::Found ROOT_Actor::Find(const Skeleton& skeleton, const std::string& name) const {
    if (!skeleton) {
        Report::InspectorWarning(
            "Animation {0} could not be launched on {1}! "
            "SkeletonAnimationDataAsset for this type of {2} is missing",
            name, object->Name(), engine::NameOf(GetCurrentSkeletonType()));
        return {};
    }
    const engine::FigureAnimation* found = skeleton->animations.Find(name);
    if (!found) return {};
    Found answer{name, found->length};
    // Names grow by one worn thing at a time, as far as the figure has them. With "hat" and
    // "tray", "walk" becomes "walk_hat" and then "walk_hat_tray"; if there is no "walk_hat",
    // "walk_tray" is tried.
    for (const std::string& worn : animationAttachments) {
        std::string dressed = answer.name + "_" + worn;
        if (const engine::FigureAnimation* const variant = skeleton->animations.Find(dressed))
            answer = {std::move(dressed), variant->length};
    }
    return answer;
}

/// Whoever can't walk with a tray simply walks, and so does who can't run.
ROOT_Actor::Found ROOT_Actor::FindLike(const Skeleton& skeleton, const std::string& name) const {
    Found found = Find(skeleton, name);
    // "walk_tray" is cut to "walk". A name without an underscore is simply looked up a second
    // time.
    if (found.name.empty()) found = Find(skeleton, name.substr(0, name.find('_')));
    return found.name.empty() && name == "run" ? Find(skeleton, "walk") : found;
}

bool ROOT_Actor::Knows(const std::string& animation) const {
    const ActorAnimation& wanted = ActorAnimation::Of(animation);
    // With no name, no figure or an Animator there is nothing to compare with, and the answer is
    // yes.
    if (wanted.name.empty() || !skeletonAnimation || object->Get<Animator>()) return true;
    bool flip = false;
    const Skeleton& named = GetSkeletonDataAsset(SkeletonTypeFromName(wanted.skeleton, flip));
    // A type without a drawing falls back to the current one, just as SetSkeleton would keep it.
    return !FindLike(named ? named : currentSkeleton, wanted.name).name.empty();
}

float ROOT_Actor::GetAnimationDuration(const std::string& animationName) const {
    // Takes the bare name, without brackets, and looks in the present drawing alone. Unlike
    // PlayAnimation it doesn't settle for a similar animation.
    return Find(currentSkeleton, animationName).length;
}

std::string ROOT_Actor::CurrentAnimationName() const {
    return skeletonAnimation ? skeletonAnimation->Current() : std::string();
}

void ROOT_Actor::PlayAnimation(SkeletonType type, const std::string& animation, bool loop, bool flip,
                               float timescale, bool force) {
    // A skeleton named in the text wins over the type given here, and the call below sets it.
    if (ActorAnimation::Of(animation).skeleton.empty()) SetSkeleton(type, flip);
    PlayAnimation(animation, loop, timescale, force);
}

void ROOT_Actor::PlayAnimation(const std::string& animation, bool loop, float timescale, bool force,
                               float alteredDuration) {
    // Animations played during a walk leave the one waiting for its end alone. Once the actor
    // stands, whatever is played replaces it.
    if (movement && !movement->IsMoving()) afterMovement.Stop();
    if (!skeletonAnimation) return;
    CurrentAnimation = animation;
    // Otherwise the ended signal would go on with steps of the sequence that this animation
    // interrupts.
    sequence.clear();
    const ActorAnimation& wanted = ActorAnimation::Of(animation);
    // The skeleton comes before the skin and the search, since both look into the current drawing.
    if (!wanted.skeleton.empty()) SetSkeleton(wanted.skeleton, wanted.flip);
    if (!wanted.skin.empty()) SetSkin(wanted.skin);
    const Found found = FindLike(currentSkeleton, wanted.name);
    if (found.name.empty()) return ReportMissing(wanted.name);

    const SkeletonType type = GetCurrentSkeletonType();
    // The same animation runs on instead of starting over, unless forced or on another type of
    // drawing. The type is compared with the one Show noted, because SetSkeleton may have changed
    // it just now. Turning from east to west keeps the type and so doesn't restart.
    if (force || found.name != skeletonAnimation->Current() || type != previousSkeletonType)
        Show(wanted, found.name, loop && wanted.loops);
    // Stretches or squeezes it to the wanted time: an animation of 2 seconds with alteredDuration
    // 4 runs at half the timescale.
    if (alteredDuration > 0) timescale *= found.length / alteredDuration;
    SetCurrentAnimationTimescale(timescale);
}

/// From its beginning, with what the actor wears and holds.
void ROOT_Actor::Show(const ActorAnimation& wanted, const std::string& name, bool loop) {
    previousSkeletonType = GetCurrentSkeletonType();
    // The skin goes on first, then what the text puts into a slot, then what is worn, so that the
    // later ones lie over the earlier.
    skeletonAnimation->SetSkin(skin);
    if (!wanted.slot.empty() && !wanted.attachment.empty()) {
        if (!HasAttachment(wanted.slot, wanted.attachment))
            Report::Log("Missing attachment - {0}: {1} for {2}", object->Name(), wanted.attachment, wanted.slot);
        ShowAttachment(wanted.slot, wanted.attachment);
        // Slots may have a twin for the outline: "hand-right_outline" gets "hammer_outline". If
        // the figure has none, nothing happens.
        ShowAttachment(wanted.slot + outlineSuffix, wanted.attachment + outlineSuffix);
    }
    SetAttachments();
    // Has to be read before Play replaces it. Listeners then hear of the end before the beginning,
    // with the new animation already set.
    const std::string before = skeletonAnimation->Current();
    skeletonAnimation->Play(name, loop);
    ROOT_EventManager* const events = Managers::EventManager();
    if (events && !before.empty()) events->OnAnimationEnded(this, before);
    if (events) events->OnAnimationStarted(this, name);
}

void ROOT_Actor::ReportMissing(const std::string& name) {
    missingAnimation = name;
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnAnimationMissing(this, name);
    Report::Log("Missing animation - " + object->Name() + ": " + name);
}

void ROOT_Actor::SetCurrentAnimationTimescale(float timescale) {
    // During a pause the speed is put aside for OnResume; setting it on the figure would make it
    // move again.
    if (speedBeforePause)
        speedBeforePause = timescale;
    else if (skeletonAnimation)
        skeletonAnimation->speed = timescale;
}

void ROOT_Actor::PlayAnimationAfterMovement(const std::string& animation, bool loop, float timescale, bool force,
                                            float alteredDuration) {
    // Of several that wait for the same walk the last one is played.
    afterMovement.Stop();
    Start(PlayOnceStanding(animation, loop, timescale, force, alteredDuration), afterMovement);
}

// The text is taken by value, as the routine may go on over many frames after the caller's string
// is gone.
Routine ROOT_Actor::PlayOnceStanding(std::string animation, bool loop, float timescale, bool force,
                                     float alteredDuration) {
    while (movement && movement->IsMoving()) co_await NextFrame();
    PlayAnimation(animation, loop, timescale, force, alteredDuration);
}

float ROOT_Actor::PlaySequence(Animations& animations, bool loopLastAnimation) {
    // The caller's list is emptied, whether or not anything can be played.
    const Animations wanted = std::exchange(animations, {});
    if (wanted.empty()) return 0;
    // An Animator gets the last animation alone, as a trigger, and its duration isn't known here:
    // the answer is 0.
    if (auto* const animator = object->Get<Animator>()) {
        animator->SetTrigger(wanted.back());
        if (ROOT_AudioManager* const audio = Managers::AudioManager())
            audio->OnPlayAnimationSound(wanted.back(), object);
        return 0;
    }
    if (!skeletonAnimation) {
        Report::InspectorWarning("Actor " + object->Name() +
                                 " has neither Animator nor SkeletonAnimation component");
        return 0;
    }
    CurrentAnimation = wanted.front();
    sequence.clear();
    float duration = 0;
    for (const std::string& text : wanted) {
        Step step = Plan(ActorAnimation::Of(text));
        // Steps for which even the replacement is missing are left out and add no time.
        if (step.name.empty()) continue;
        // Addresses are compared, not texts: in "wave", "idle", "wave" the first "wave" must not
        // loop, or the sequence would stay there.
        step.loops = loopLastAnimation && &text == &wanted.back() && step.wanted->loops;
        // A looping last step counts once: 1.5 and 2 seconds give 3.5.
        duration += step.length;
        sequence.push_back(std::move(step));
    }
    PlayNextOfSequence();
    return duration;
}

/// What the figure doesn't have is replaced by "ambient".
ROOT_Actor::Step ROOT_Actor::Plan(const ActorAnimation& wanted) {
    Step step{.wanted = &wanted, .flip = wanted.flip};
    // A step that names no skeleton goes back to the default drawing, whereas PlayAnimation would
    // stay with the current one.
    step.skeleton = SkeletonTypeFromName(wanted.skeleton, step.flip);
    const Skeleton& named = GetSkeletonDataAsset(step.skeleton);
    const Skeleton& skeleton = named ? named : currentSkeleton;
    Found found = Find(skeleton, wanted.name);
    if (found.name.empty()) {
        ReportMissing(wanted.name);
        // If "ambient" is missing too, the name stays empty and PlaySequence drops the step.
        found = Find(skeleton, "ambient");
    } else {
        missingAnimation.clear();
    }
    step.name = found.name;
    step.length = found.length;
    return step;
}

void ROOT_Actor::PlayNextOfSequence() {
    if (sequence.empty()) return;
    // The step is taken out before Show, whose listeners may start another animation and clear the
    // sequence. Its wanted part points to what ActorAnimation keeps, so it outlasts that.
    const Step next = std::move(sequence.front());
    sequence.pop_front();
    SetSkeleton(next.skeleton, next.flip);
    if (!next.wanted->skin.empty()) SetSkin(next.wanted->skin);
    Show(*next.wanted, next.name, next.loops);
    SetCurrentAnimationTimescale(1);
}

void ROOT_Actor::Idle(const std::string& idleAmbientAnimationName) {
    const std::string& own = UseHurtIdleAnimation ? idleHurtAnimationText : IdleAnimationText;
    const std::string& name = idleAmbientAnimationName.empty() ? own : idleAmbientAnimationName;
    const ROOT_PathTarget* const place = pathWalker ? pathWalker->PreviousTarget() : nullptr;
    // After a place that asks for it the actor idles facing the way it worked there; a work
    // direction of W gives the east drawing, mirrored. Elsewhere it turns to the default drawing.
    if (!place || !place->idleInWorkDirection) return PlayAnimation(SkeletonType::Default, name, true, false);
    bool flip = false;
    const SkeletonType type = DirectionToSkeletonType(place->workDirection, flip);
    PlayAnimation(type, name, true, flip);
}

void ROOT_Actor::ClearAnimation() {
    // Forced, so that the idle animation starts from its beginning even if it is playing already.
    if (skeletonAnimation) PlayAnimation(SkeletonType::Default, IdleAnimationText, true, false, 1, true);
}

// What it wears and holds

void ROOT_Actor::ToggleAnimationAttachment(const std::string& attachment) {
    // What was worn is taken off and the work is done; otherwise it is added.
    if (std::erase(animationAttachments, attachment)) return;
    animationAttachments.push_back(attachment);
    // Find joins the names in this order, so the figure's animations must list worn things
    // alphabetically, however they were put on.
    std::ranges::sort(animationAttachments);
}

/// In place of what was noted when it came the last time.
void ROOT_Actor::WearWhatIsNoted(const std::string& genericName) {
    const std::string noted = Managers::ActorStateManager()->GetActorsAnimationAttachment(genericName);
    // Toggling the same thing again would take it off.
    if (noted == notedAttachment) return;
    // The old one is toggled off and the new one on: after "hat", a noted "tray" removes "hat" and
    // adds "tray". Empty names stand for nothing noted.
    for (const std::string& changed : {std::exchange(notedAttachment, noted), noted})
        if (!changed.empty()) ToggleAnimationAttachment(changed);
}

void ROOT_Actor::SetAttachments() {
    for (const std::string& worn : animationAttachments) {
        // A worn thing names both the slot and the skin in which its look is found.
        ShowAttachment(worn, worn);
        ShowAttachment(worn + outlineSuffix, worn + outlineSuffix);
    }
}

/// From the figure's file: { "skins": { "hammer": { "hand-right": "people/hammer" } } }
const Ref<Sprite>* ROOT_Actor::FindAttachment(const std::string& slot, const std::string& attachment) const {
    const auto* const looks = currentSkeleton ? currentSkeleton->skins.Find(attachment) : nullptr;
    return looks ? looks->Find(slot) : nullptr;
}

bool ROOT_Actor::HasAttachment(const std::string& slot, const std::string& attachment) const {
    return FindAttachment(slot, attachment);
}

void ROOT_Actor::ShowAttachment(const std::string& slot, const std::string& attachment) {
    const Ref<Sprite>* const look = FindAttachment(slot, attachment);
    // Without such a look the slot keeps what it shows.
    if (look && skeletonAnimation) skeletonAnimation->Attach(slot, *look);
}

void ROOT_Actor::EnableSitLegs(const Vector3& seatPosition) {
    if (!sitLegs) return;
    sitLegs->SetEnabled(true);
    engine::Transform& legs = sitLegs->object->transform;
    // The legs stay where they are and take over just the depth of the seat.
    legs.SetWorldPosition({Vector2(legs.WorldPosition()), seatPosition.z});
}

Ref<Sprite> ROOT_Actor::GetSpeechVisualsSprite(const std::string& speechVisualsName) const {
    const auto* const visualizer = object->Get<ROOT_SpeechVisualizer>();
    return visualizer ? visualizer->GetSpeechVisualSprite(speechVisualsName) : nullptr;
}

// The frame

void ROOT_Actor::OnLateUpdate() {
    if (!movement) movement = object->Get<ROOT_Movement>();
    // The frame is noted and compared in one step, so a second call within the same frame does
    // nothing.
    if (std::exchange(latestFrame, engine::Time::Frame()) == engine::Time::Frame()) return;
    // An inactive walker holds back the movement too.
    if (!movement || (pathWalker && !pathWalker->IsActive)) return;
    if (pathWalker) pathWalker->OnUpdate();
    if (movement) movement->OnUpdate();  // whoever has just left has none any more
}

void ROOT_Actor::OnPause() {
    // A second pause would save the speed 0, and the actor would stay frozen after resuming.
    if (!skeletonAnimation || speedBeforePause) return;
    speedBeforePause = std::exchange(skeletonAnimation->speed, 0.0F);
}

void ROOT_Actor::OnResume() {
    if (!speedBeforePause) return;
    const float speed = *speedBeforePause;
    // Has to be cleared first, or SetCurrentAnimationTimescale would put the speed aside again
    // instead of setting it.
    speedBeforePause.reset();
    SetCurrentAnimationTimescale(speed);
}

ROOT_Movement* ROOT_Actor::Movement() const {
    // The member is filled by the first OnLateUpdate; until then the object is asked.
    return movement ? movement.Get() : object->Get<ROOT_Movement>();
}

ROOT_PathWalker* ROOT_Actor::PathWalker() const {
    return pathWalker;
}

void ROOT_Actor::SetPathWalker(ROOT_PathWalker* walker) {
    pathWalker = walker;
}

BubbleSpeaker* ROOT_Actor::Speaker() const {
    return object->Get<BubbleSpeaker>();
}

}  // namespace Root

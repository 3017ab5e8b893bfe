/*
 * Walks an actor through the legs of its script, then seats it, plays its emotes and shows its
 * bubble. WalkOn takes one leg at a time and is called again when the actor gets there; with no
 * legs left it calls OnArrival. From then on OnUpdate counts the time, asks for the bubble and
 * decides when the event is over. GoOn and Skip cut the way short with the help of lastPlace.
 * DESPAWN uses the same walk, but finishes at once and destroys its actor on arrival.
 */
#include "game/timeline/events/TimelineEventACT.h"

#include "engine/base/Enum.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/Stage.h"
#include "game/timeline/TimelineParams.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timeline/walking/ROOT_PathWalker.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

// textParams reads the member, as acted has been moved from by then. That works because script is
// declared before textParams in the class.
TimelineEventACT::TimelineEventACT(Script acted)
    : script(std::move(acted)), textParams(GetTimelineParams(script.textModifier, "")) {
    // Kept apart because WalkOn empties the legs, while GoOn and Skip still need to know where the
    // way ends.
    if (!script.legs.empty()) lastPlace = script.legs.back().place;
}

bool TimelineEventACT::TryPrepareForPlay() {
    actor = FindSpawnedActor(script.actor);
    if (actor) CheckScript();
    return actor;
}

// Mends the script as well as complaining: an unknown movement animation becomes "walk" and an
// unknown picture is removed. Unknown emotes are only reported.
void TimelineEventACT::CheckScript() {
    for (Leg& leg : script.legs) {
        CheckPlace(leg.place);
        if (!CheckAnimation(*actor, leg.movementAnimation)) leg.movementAnimation = "walk";
    }
    for (const std::string& emote : script.emotes) CheckAnimation(*actor, emote);
    const std::string* const picture = textParams.Find(CONSTANTS::SPEECH_VISUALS_ID);
    if (picture && !actor->GetSpeechVisualsSprite(*picture)) {
        LogTimelineError(script.actor + " has no such picture to speak with", *picture, Name);
        textParams.Remove(CONSTANTS::SPEECH_VISUALS_ID);
    }
    // Has to come after the check of the picture. A "Thought" whose picture was just removed loses
    // its kind here too, and is shown as a Simple bubble.
    const std::string* const kind = textParams.Find(CONSTANTS::BUBBLE_ID);
    if (!kind || *kind != "Thought" || textParams.Contains(CONSTANTS::SPEECH_VISUALS_ID)) return;
    LogTimelineError("Such a bubble has no room for words, only for a picture", *kind, Name);
    textParams.Remove(CONSTANTS::BUBBLE_ID);
}

void TimelineEventACT::Play() {
    actor->missingAnimation.clear();
    WalkOn();
}

// The way

void TimelineEventACT::WalkOn() {
    if (!actor || script.legs.empty()) return OnArrival();
    // Taken off the list before it is walked, so that the next WalkOn finds the leg after it.
    const Leg leg = std::move(script.legs.front());
    script.legs.pop_front();
    auto* const movement = actor->object->Get<ROOT_Movement>();
    // Set after the leg was removed, so it is true only if another one follows.
    if (movement) movement->goesOn = !script.legs.empty();
    ROOT_PathTarget* const target = leg.place.Target();
    ROOT_MovementGraphNode* const node = target ? target->node.Get() : nullptr;
    ROOT_PathWalker* const walker =
        node || actor->object->Get<ROOT_PathWalker>() ? &TimelinePlace::WalkerOf(*actor) : nullptr;
    // The counterpart is TakeUpWay in End.
    if (walker) walker->PutOffWay();
    if (!node || !movement) {
        if (walker) walker->SetNodes(nullptr, nullptr);
        return WalkStraight(leg.place.InWorld(), leg.movementAnimation);
    }
    // The walker may go on from where it is only if its next node has the same parent as the node
    // of the target.
    const bool knowsWay = walker->NextNode() && walker->NextNode()->object->Parent() == node->object->Parent();
    if (!knowsWay) {
        movement->Stop();  // it may still follow another row
        walker->SetNodes(nullptr, nullptr);
    }
    const Ref<TimelineEventACT> self(this);  // it may be gone by then, while its actor still walks
    walker->WalkAside(
        target,
        [self] {
            if (self) self->WalkOn();
        },
        [self, place = leg.place.InWorld(), animation = leg.movementAnimation] {
            // The leg is a local of WalkOn and may be gone by now, hence the copies of place and
            // animation.
            if (self) self->WalkStraight(place, animation);
        },
        true, leg.movementAnimation);
}

void TimelineEventACT::WalkStraight(const Vector3& target, const std::string& animation) {
    // Compared with a squared distance, so it stands for 0.00001 units: a way of 0.000003 by
    // 0.000004 gives 2.5e-11 and counts as arrived. Depth isn't measured, but it is set.
    constexpr float isThere = 1e-10F;
    const Vector3 way = target - actor->object->transform.WorldPosition();
    auto* const movement = actor->object->Get<ROOT_Movement>();
    if (!movement || way.x * way.x + way.y * way.y < isThere) {
        actor->object->transform.SetWorldPosition(target);
        return WalkOn();
    }
    movement->Stop();
    const Ref<TimelineEventACT> self(this);
    movement->GoTo(
        target,
        [self] {
            if (self) self->WalkOn();
        },
        true, animation);
}

// Without an actor this is false, so OnUpdate then treats the way as lost.
bool TimelineEventACT::IsOnTheWay() const {
    const auto* const walker = actor ? actor->object->Get<ROOT_PathWalker>() : nullptr;
    const auto* const movement = actor ? actor->object->Get<ROOT_Movement>() : nullptr;
    return (walker && walker->CurrTarget()) || (movement && movement->IsMoving());
}

/// Somebody else has sent it elsewhere, or away. What it has to say it says there, and the script goes on.
void TimelineEventACT::OnWayLost() {
    // Without legs and last place, nothing later pulls the actor back to where the script wanted
    // it.
    script.legs.clear();
    lastPlace = {};
    script.text.empty() || !actor ? End() : OnArrival();
}

void TimelineEventACT::OnArrival() {
    lastPlace.Seat(*actor);
    PlayEmotes();
    // Must follow PlayEmotes, which sets emotesDuration. With -1 and emotes of 2.5 seconds the
    // event lasts 2.5; without emotes it lasts 0, and ends right here if there is no text.
    if (script.duration < 0) script.duration = emotesDuration;
    hasArrived = true;
    if (script.duration <= 0 && script.text.empty()) End();
}

void TimelineEventACT::PlayEmotes() {
    if (script.emotes.empty()) return actor->Idle("");
    emotesDuration = actor->PlaySequence(script.emotes, true);
}

// What is said

void TimelineEventACT::OnUpdate() {
    if (!Started || Finished) return;
    if (!hasArrived) {
        if (!IsOnTheWay()) OnWayLost();
        return;
    }
    const bool isWaiting = !UpdateBubble();
    const bool isOver = timer >= script.duration;
    // A line without this parameter ignores the duration and stays until its bubble is closed.
    const bool closesItself = script.text.empty() || textParams.Contains(CONSTANTS::AUTOCLOSE_BUBBLE_ID);
    if (closesItself && isOver) {
        HideBubble();
        End();
    } else if (!script.text.empty() && !isWaiting && !isBubbleVisible) {
        // The bubble was asked for and is no longer there: it was closed, or couldn't be shown.
        End();
    }
    // Counted last, so the first update after arrival sees 0.
    timer += engine::Time::Delta();
}

/// False while there is nothing to be said yet.
bool TimelineEventACT::UpdateBubble() {
    if (isSaid) return true;
    if (textParams.Contains(CONSTANTS::BUBBLE_AFTER_ANIMATION) && timer < emotesDuration) return false;
    // A picture is enough for a bubble. Without text it closes by itself when the duration is
    // over.
    if (script.text.empty() && !textParams.Contains(CONSTANTS::SPEECH_VISUALS_ID)) return false;
    // Visible is set before there is a bubble; otherwise OnUpdate would take it for closed in this
    // same frame and end the event.
    isSaid = isBubbleVisible = true;
    Timeline->Start(ShowBubbleInNextFrame(), pendingBubble);
    return true;
}

Routine TimelineEventACT::ShowBubbleInNextFrame() {
    co_await NextFrame();
    ROOT_UIManager* const ui = Managers::UIManager();
    BubbleCanvas* const canvas = ui ? ui->BubbleCanvas() : nullptr;
    // A frame has passed, so everything is looked at again. Clearing the flag lets OnUpdate end
    // the event instead of waiting for a bubble that won't come.
    if (Finished || !actor || !canvas) {
        isBubbleVisible = false;
        co_return;
    }
    const auto param = [this](const char* key) {
        const std::string* const value = textParams.Find(key);
        return value ? *value : std::string();
    };
    // Only the letters W and N count, large or small: "nw" sets both flags, and a text with
    // neither sets none.
    const std::string direction = param(CONSTANTS::DIRECTION_ID);
    BubbleContent said = (*Managers::LangManager())[script.text];
    if (const std::string picture = param(CONSTANTS::SPEECH_VISUALS_ID); !picture.empty())
        said = actor->GetSpeechVisualsSprite(picture);
    BubbleSpeaker* const speaker = actor->Speaker();
    if (speaker) speaker->ResetBubblePoint();
    const Ref<TimelineEventACT> self(this);
    bubble = canvas->ShowStoryBubble(
        speaker, std::move(said),
        engine::EnumFrom<BubbleType>(param(CONSTANTS::BUBBLE_ID)).value_or(BubbleType::Simple),
        engine::EnumFrom<TipType>(param(CONSTANTS::BUBBLE_TIP_ID)).value_or(TipType::Simple),
        direction.find_first_of("Ww") != std::string::npos, direction.find_first_of("Nn") != std::string::npos,
        [self] {
            if (self) self->isBubbleVisible = false;
        });
}

void TimelineEventACT::HideBubble() {
    // Emptied before Hide, so a second call finds nothing to hide.
    if (Bubble* const shown = std::exchange(bubble, nullptr)) shown->Hide();
}

// The end

/// Who is to say something does so at the end of the way, and not before the line could be seen is it over.
void TimelineEventACT::GoOn() {
    if (bubble && bubble->IsOpening()) return;
    HideBubble();
    // With nothing to say the whole step is skipped. With text, an actor still on the way is put
    // at its end and speaks there.
    if (script.text.empty()) return Skip();
    if (hasArrived || !actor) return;
    PutAtLastPlace();
    OnArrival();
}

/// With and without whom it would have got there on foot.
void TimelineEventACT::PutAtLastPlace() {
    auto* const movement = actor->object->Get<ROOT_Movement>();
    if (movement) movement->Stop();
    script.legs.clear();
    if (hasArrived || lastPlace.name.empty()) return;
    const engine::Transform& present = actor->object->transform;
    // A copy, since present refers to the live transform and Put changes it. From 1 to 4 along x,
    // TakeAlong is given 3.
    const Vector3 start = present.WorldPosition();
    lastPlace.Put(*actor);
    if (!movement) return;
    ROOT_Movement::Detach(*movement);
    movement->TakeAlong(present.WorldPosition() - start);
}

void TimelineEventACT::Skip() {
    Started = true;
    pendingBubble.Stop();
    isBubbleVisible = false;
    // The event may be skipped before it was played, so the actor is looked up here; one known
    // already is kept if the lookup fails.
    if (ROOT_Actor* const found = FindSpawnedActor(script.actor)) actor = found;
    if (!actor) return Finish();
    PutAtLastPlace();
    // Only the last emote shows in the end: of "wave", "bow", "sit" just "sit" is played. After
    // arrival they have been started already and aren't repeated.
    if (script.emotes.size() > 1) script.emotes = {script.emotes.back()};
    if (!hasArrived) PlayEmotes();
    lastPlace.Seat(*actor);
    End();
}

/// Whoever has something else to do goes on with that.
void TimelineEventACT::End() {
    Finish();
    if (auto* const walker = actor ? actor->object->Get<ROOT_PathWalker>() : nullptr) walker->TakeUpWay();
}

void TimelineEventACT::OnDestroy() {
    pendingBubble.Stop();
    HideBubble();
}

// DESPAWN

bool TimelineEventDESPAWN::TryPrepareForPlay() {
    if (!TimelineEventACT::TryPrepareForPlay()) return false;
    const auto* const walker = actor->object->Get<ROOT_PathWalker>();
    if (!walker || walker->MayLeave()) return true;
    LogTimelineError("Who serves can't leave while the level is played", script.actor, Name);
    // OnUpdate and OnDestroy act only on an actor that is set, so this keeps them from removing
    // one who has to stay.
    actor = nullptr;
    return false;
}

void TimelineEventDESPAWN::Play() {
    FreeName();
    actor->object->SetName("ToDespawn");
    WalkOn();
    // The script doesn't wait for the walk; OnUpdate below follows the actor after this.
    Finish();
}

/// Somebody else of this name may come while this one is still on the way out.
void TimelineEventDESPAWN::FreeName() {
    const bool isKnown = Stage::Now()->LetGo(script.actor, *actor);
    // Runs again on arrival. The name is erased only if the stage has let go of this very actor,
    // as a newcomer may bear it by then.
    if (isKnown && Timeline) std::erase(Timeline->SpawnedActors, script.actor);
}

void TimelineEventDESPAWN::OnUpdate() {
    // Finished isn't asked here, because Play sets it while the actor is still walking.
    if (!Started || !actor) return;
    actor->OnLateUpdate();  // the stage no longer moves it
    if (!IsOnTheWay()) OnArrival();
}

void TimelineEventDESPAWN::Skip() {
    Started = true;
    if (!actor) actor = FindSpawnedActor(script.actor);
    if (actor) OnArrival();
    Finish();
}

void TimelineEventDESPAWN::OnArrival() {
    // Called from WalkOn, OnUpdate, Skip and OnDestroy, so the actor may be gone already.
    if (!actor) return;
    FreeName();
    actor->object->Destroy();
}

void TimelineEventDESPAWN::OnDestroy() {
    TimelineEventACT::OnDestroy();
    // An event that never started leaves its actor alone.
    if (Started) OnArrival();
}

}  // namespace Root

/*
 * Carries one lesson from its trigger to its end. Init keeps the row and starts listening; when
 * the event comes and the conditions hold, HandleAction hands the lesson to the manager, which
 * creates `lesson` and later calls Activate. That lights the objects, shows the words and arranges
 * what will end it. FinishCurrentEvent closes the lesson and reports it as done, while
 * CloseTutorial alone takes it back without counting it.
 */
#include "game/tutorial/ROOT_Tutorial.h"

#include <algorithm>
#include <utility>

#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/level/ROOT_HintManager.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialSpeech.h"
#include "game/ui/widgets/Button.h"

namespace Root {

bool ROOT_Tutorial::CanBeShown() {
    // With nothing to light, this is true, so a lesson of mere words passes. Screen elements must
    // be fully in view; for other objects it is enough to be active.
    return std::ranges::all_of(data.ObjectsToSpotlight, [this](const TutorialObjectToSpotlight& wanted) {
        const Object* const thing = GetObjectToSelect(wanted.ObjectToSelect);
        return thing && thing->IsActive() && (!thing->transform.IsRect() || IsFullyOnScreen(*thing));
    });
}

bool ROOT_Tutorial::IsCovered() {
    return Lesson::IsBelowOthers() &&
           std::ranges::any_of(data.ObjectsToSpotlight, [this](const TutorialObjectToSpotlight& wanted) {
               const Object* const thing = GetObjectToSelect(wanted.ObjectToSelect);
               return thing && Lesson::IsCovered(*thing);
           });
}

bool ROOT_Tutorial::HasLostItsObject() const {
    return std::ranges::any_of(objectsToSelect, [](const Ref<Object>& one) { return !one || !one->IsActive(); });
}

// Its moment

void ROOT_Tutorial::Init(TutorialData newData, ROOT_TutorialTriggerEvent::Listen listen) {
    data = std::move(newData);
    // The trigger keeps a pointer to `data`, so the row has to be in place before this and the
    // lesson must not move afterwards.
    trigger.Init(
        listen, data, [this] { HandleAction(); }, AssignObject());
    Refresh();
}

float ROOT_Tutorial::TriggerDelay() const {
    return engine::text::ToFloat(data.TriggerParam("delay")).value_or(0);
}

void ROOT_Tutorial::Refresh() {
    // A pending late start and a shown lesson both go before it listens again. A lesson already
    // seen stays deaf.
    later.Stop();
    lesson.reset();
    UnsubscribeFromEvents();
    if (!ROOT_TutorialManager::IsSeen(*this)) trigger.AssignEvent();
}

bool ROOT_Tutorial::MayBegin() const {
    return !ROOT_TutorialManager::IsSeen(*this) && std::ranges::all_of(data.Conditions, &TutorialCondition::Check);
}

void ROOT_Tutorial::HandleAction() {
    if (MayBegin()) Managers::TutorialManager()->OnActivateTutorialEvent(*this);
}

// Its beginning

/// The light comes first: the words look for room beside it.
void ROOT_Tutorial::Activate() {
    DisableHintAndSetTime();
    objectsToSelect = LightObjects();
    SetTutorialBubbles();
    // Finishing resets `lesson` and counts as done, so nothing below may run after it.
    if (objectsToSelect.empty() && !lesson->Speaks()) return FinishCurrentEvent();  // nobody would see anything
    if (objectsToSelect.empty() || HasAction(SKIP_CLICK_ACTION)) return InitiateClickToContinueTutorial();
    // Goes over a copy, because finishing the lesson clears objectsToSelect.
    for (const Ref<Object>& object : std::vector(objectsToSelect)) HandleObjectAction(*object);
}

void ROOT_Tutorial::DisableHintAndSetTime() const {
    if (ROOT_HintManager* const hints = Managers::HintManager()) hints->DisableCurrentHint();
    Lesson::StopTime(HasAction(BLOCK_TIMELINE_ACTION));
}

void ROOT_Tutorial::SetTutorialBubbles() {
    for (const TutorialBubble& said : data.Bubbles) lesson->Keep(TutorialSpeech::Say(said));
}

std::vector<Ref<Object>> ROOT_Tutorial::LightObjects() {
    std::vector<Ref<Object>> found;
    for (const TutorialObjectToSpotlight& wanted : data.ObjectsToSpotlight) {
        Object* const object = GetObjectToSelect(wanted.ObjectToSelect);
        if (!object) {
            Report::Error("Couldn't find object on the scene by the name - {0}", wanted.ObjectToSelect);
            continue;
        }
        // Kept even when it gets no light, so that its use can still end the lesson.
        found.emplace_back(object);
        if (HasAction(NO_POINTER_ACTION)) continue;
        // A radius of 120 in the row is taken as it is; 0 gives the default, 300 unless a kind
        // overrides it.
        Light(*object, {wanted.SpotlightXOffset, wanted.SpotlightYOffset},
              wanted.SpotlightsRadius > 0 ? wanted.SpotlightsRadius : DefaultSpotlightRadius());
    }
    if (!found.empty()) LightMore();
    return found;
}

void ROOT_Tutorial::Light(Object& object, Vector2 offset, float radius) {
    Lesson::Light(object, {.size = {radius, radius}, .offset = offset});
}

Object* ROOT_Tutorial::GetObjectToSelect(const std::string& name) {
    return engine::FindObject(name);
}

void ROOT_Tutorial::HandleObjectAction(Object& object) {
    const auto finish = [this] { FinishCurrentEvent(); };
    // If the use of this object can't be awaited, a tap anywhere ends the lesson instead.
    if (!lesson->AwaitUse(object, finish, HasAction(DOUBLE_CLICK_ACTION))) InitiateClickToContinueTutorial();
}

void ROOT_Tutorial::InitiateClickToContinueTutorial() {
    lesson->AwaitTap([this] { FinishCurrentEvent(); });
}

// Its end

void ROOT_Tutorial::FinishCurrentEvent() {
    // The event comes last: by then the manager has no current lesson, so a lesson that starts on
    // this event isn't refused because of this one.
    UnsubscribeFromEvents();
    CloseTutorial();
    BlockAfterwards();
    Managers::EventManager()->OnTutorialEventFinished(this);
}

void ROOT_Tutorial::BlockAfterwards() const {
    // If a row asks for both, the settings win and no hold is started here.
    if (HasAction(ALLOW_ONLY_SETTINGS_AFTER_TUTORIAL))
        ROOT_TutorialManager::AllowOnlySettings();
    else if (HasAction(BLOCK_MOVEMENT_ACTION))
        Managers::TutorialManager()->HoldUntilNext();
}

void ROOT_Tutorial::CloseTutorial() {
    lesson.reset();
    objectsToSelect.clear();
    Managers::TutorialManager()->TutorialClosed(*this);
}

}  // namespace Root

/*
 * Carries out what a tutorial phase does when it begins or ends: stopping game time, speech
 * bubbles, spotlights, a moving hand, or a jump to another package. Simple actions work in Invoke,
 * which the inherited Run calls once before it finishes. The two that can end the present package,
 * starting another one and the skip question, override Run instead and wait inside it. Things to
 * point at are looked up by name at the moment the action runs.
 */
#include "game/tutorial/packages/TutorialActionSO.h"

#include <memory>
#include <optional>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/tutorial/Lesson.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/TutorialSpeech.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/ui/ROOT_UIManager.h"

namespace TutorialSystemPrototype {

using Root::Managers;

DESCRIBE(TutorialActionSO) {}
DESCRIBE(PauseGameSO) {
    FIELDS(toggle);
}
DESCRIBE(StartTutorialPackageSO) {
    FIELDS(tutorialPackage);
}
DESCRIBE(ShowBubbleSO) {
    FIELDS(bubbleMessageLangKey, bubbleSpeakerID, characterSprite);
}
DESCRIBE(ShowSkipTutorialBubble) {}
DESCRIBE(BaseShowSpotlightSO) {
    FIELDS(searchLightType, adjustSpotlightSizeToTarget, usePulseAnimation);
}
DESCRIBE(SearchlightSettings) {
    FIELDS(objectTargetName, parentObjectTargetName, positionOffset, size);
}
DESCRIBE(ShowSpotlightSO) {
    FIELDS(searchlights);
}
DESCRIBE(ShowTutorialCursorSO) {
    FIELDS(cursorSprite, targetObjectsData, loopMovement);
}

void PauseGameSO::Invoke() const {
    Root::Lesson::StopTime(toggle);
}

// Without a package it finishes at once and the phase goes on. With one, the wait after
// StartTutorial keeps the routine from finishing, so the old phase can't take its next step in the
// meantime.
Routine StartTutorialPackageSO::Run() const {
    if (!tutorialPackage) co_return;
    TutorialManager::Instance()->StartTutorial(*tutorialPackage);
    co_await NextFrame();  // which doesn't come: this routine is over with its package
}

// Words

void ShowBubbleSO::Invoke() const {
    TutorialManager::Instance()->Lesson().Keep(
        Root::TutorialSpeech::Say(bubbleSpeakerID, bubbleMessageLangKey, characterSprite));
}

/// Without anybody to ask, the answer is no.
Routine ShowSkipTutorialBubble::Run() const {
    Root::BubbleSpeaker* const speaker = Root::TutorialSpeech::FindSpeaker(bubbleSpeakerID);
    if (!speaker) co_return;
    const std::string& question = bubbleMessageLangKey.empty() ? "tutorial_if_show_question" : bubbleMessageLangKey;
    // Shared with both button callbacks, which may be kept longer than this routine lives. Empty
    // means that nobody has answered yet, which is different from a no.
    const auto answer = std::make_shared<std::optional<bool>>();
    const Ref<Root::Bubble> bubble = Managers::UIManager()->UITutorialBubbleCanvas()->ShowTutorialQuestion(
        Managers::LangManager()->Item(question), [answer] { *answer = true; }, [answer] { *answer = false; },
        speaker, Root::BubbleType::TutorialQuestionNoTip);
    TutorialManager::Instance()->Lesson().Keep(bubble);
    // A bubble that is gone or hidden ends the wait too, or the phase would hang forever. The
    // answer is still empty then and counts as a no below.
    co_await Until([answer, bubble] { return answer->has_value() || !bubble || !bubble->IsActive(); });
    if (bubble) bubble->Hide();
    if (!answer->value_or(false)) co_return;
    TutorialManager::Instance()->SkipAllTutorialPhases();
    co_await NextFrame();  // which doesn't come: this routine is over with its package
}

// Light

void BaseShowSpotlightSO::Light(Object& target, float size, Vector2 offset) const {
    const Root::ROOT_Spotlight* const spotlight = Managers::TutorialManager()->SpotlightObject;
    const bool isFitted = spotlight && adjustSpotlightSizeToTarget && target.transform.IsRect();
    const auto* const canvas = isFitted ? spotlight->object->GetAbove<engine::Canvas>() : nullptr;
    // World size divided by units per pixel: bounds of 4 by 2 at 0.01 units per pixel give 400 by
    // 200. Without a fit the light is as wide as it is high, so a size of 300 gives 300 by 300.
    const Vector2 fitted =
        canvas ? target.transform.WorldBounds().Size() / canvas->UnitsPerPixel() : Vector2{size, size};
    Root::Lesson::Light(target, {searchLightType, fitted, offset, usePulseAnimation});
}

/// Up to one that is missing: what follows would lead elsewhere without it.
void ShowSpotlightSO::Invoke() const {
    // If the second of three targets is missing, the first stays lit and the third isn't tried.
    for (const SearchlightSettings& one : searchlights) {
        Object* const target = TutorialHelper::FindTarget(one);
        if (!target) return;
        Light(*target, one.size, one.positionOffset);
    }
}

void ShowTutorialCursorSO::Invoke() const {
    std::vector<Ref<Object>> targets;
    // Here a missing target is only left out, and the others keep their order: A, missing, C
    // becomes A, C.
    for (const TutorialObjectTargetData& one : targetObjectsData)
        if (Object* const target = TutorialHelper::FindTarget(one)) targets.emplace_back(target);
    TutorialManager::Instance()->Lesson().ShowWay(std::move(targets), cursorSprite, loopMovement);
}

}  // namespace TutorialSystemPrototype

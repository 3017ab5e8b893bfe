/*
 * Asks a yes-or-no question in a bubble and keeps the reply as the level's ShowTutorial flag. Both
 * buttons lead through Answer to Finish, which reads the flag back and skips the lesson's rows
 * unless it is set. A bubble that doesn't come up counts as a no.
 */
#include "game/tutorial/scripts/TimelineEventTUTORIAL.h"

#include <utility>

#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/genre/ILevelManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

/// Who plays by itself needs no lessons.
bool TimelineEventTUTORIAL::TryPrepareForPlay() {
    return !IsPlayingByItself();
}

void TimelineEventTUTORIAL::Play() {
    // The Ref guards against a click that comes after the event is gone, and Finished against a
    // second reply.
    const auto answer = [self = Ref(this)](bool show) {
        if (self && !self->Finished) self->Answer(show);
    };
    _bubble = Managers::UIManager()->UITutorialBubbleCanvas()->ShowTutorialQuestion(
        Managers::LangManager()->Item(_text.empty() ? "tutorial_show_question" : _text), [answer] { answer(true); },
        [answer] { answer(false); }, _speaker.Find(),
        _speaker.hasTip ? BubbleType::TutorialQuestion : BubbleType::TutorialQuestionNoTip);
    if (!_bubble) Answer(false);
}

void TimelineEventTUTORIAL::Answer(bool show) {
    if (auto* const level = Mechanics::ILevelManager::Now()) level->SetShowTutorial(show);
    Finish();
}

void TimelineEventTUTORIAL::Finish() {
    HideBubble();
    // A repeated Finish must not skip further rows.
    if (std::exchange(Finished, true)) return;
    const auto* const level = Mechanics::ILevelManager::Now();
    // Without a level there is no flag to read, so the rows are skipped too.
    if (Timeline && !(level && level->ShowTutorial())) Timeline->TutorialSkip(skipLines);
}

void TimelineEventTUTORIAL::PlayEmpty() {
    HideBubble();
    Started = Finished = true;
}

void TimelineEventTUTORIAL::HideBubble() {
    // Cleared before Hide, so that a call back into here finds nothing left to hide.
    if (const Ref<Bubble> bubble = std::exchange(_bubble, nullptr)) bubble->Hide();
}

}  // namespace Root

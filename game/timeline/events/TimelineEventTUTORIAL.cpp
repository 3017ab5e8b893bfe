/*
 * Asks the player whether to show a lesson, and plays the hints that the lesson is made of. Two
 * keywords turn sheet rows into these events. The question stores its answer in the level manager,
 * and Finish reads it back from there to decide whether the timeline skips the lesson's rows. A
 * hint restricts input, and may light an object, show a bubble and change the time scale; Clear
 * takes all of that back, whether the hint finishes or is destroyed.
 */
#include "game/timeline/events/TimelineEventTUTORIAL.h"

#include <utility>

#include "engine/base/Text.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/TimelineEventFactory.h"
#include "game/timeline/TimelineParams.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_Spotlight.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ContinuePopup.h"

namespace Root {
namespace {

// Gives null for an empty name and for a name that no object carries; the callers hand that on to
// the bubble canvas as it is.
BubbleSpeaker* Find(const TutorialSpeaker& speaker) {
    const Object* const object = speaker.name.empty() ? nullptr : engine::FindObject(speaker.name);
    return object ? object->Get<BubbleSpeaker>() : nullptr;
}

template <class List>
std::string First(const List& words) {
    // A row may leave a column empty, and front() on an empty list is undefined.
    return words.empty() ? "" : words.front();
}

const TimelineKeyword tutorial("TUTORIAL", [](TimelineEventFactory&, TimelineSheetData& row) {
    // A missing argument, or one that does not read as a number, gives 0 rows to skip.
    const auto rows = static_cast<int>(engine::text::ToInteger(First(row.args)).value_or(0));
    return TimelineEventFactory::Made(new TimelineEventTUTORIAL(First(row.actors), row.text, rows));
});
const TimelineKeyword hint("TUTORIAL_HINT", [](TimelineEventFactory&, TimelineSheetData& row) {
    // The braces fill Hint by position, so their order must stay that of its fields: speaker,
    // place, text, arg.
    return TimelineEventFactory::Made(
        new TimelineEventTUTORIALHINT({First(row.actors), First(row.places), row.text, First(row.args)}));
});

}  // namespace

TutorialSpeaker::TutorialSpeaker(const std::string& actor) {
    // The part before the brackets is stored under "name", so "heroine(dtp)" gives the name
    // "heroine" and a bubble without a tip.
    const TimelineParams params = GetTimelineParams(actor, "name");
    name = params.At("name");
    hasTip = !params.Contains(CONSTANTS::DONT_USE_BUBBLE_TIP_ID);
}

// The question

/// Who plays by itself needs no lessons.
bool TimelineEventTUTORIAL::TryPrepareForPlay() {
    return !IsPlayingByItself();
}

void TimelineEventTUTORIAL::Play() {
    // Both answers come back through lambdas that hold this event, so the bubble is hidden when
    // the event is destroyed.
    _bubble = Managers::UIManager()->UITutorialBubbleCanvas()->ShowTutorialQuestion(
        Managers::LangManager()->Item(_text.empty() ? "tutorial_show_question" : _text), [this] { Answer(true); },
        [this] { Answer(false); }, Find(_speaker),
        _speaker.hasTip ? BubbleType::TutorialQuestion : BubbleType::TutorialQuestionNoTip);
    // Without a bubble nobody could answer and the script would wait on, so this counts as a no.
    if (!_bubble) Answer(false);
}

void TimelineEventTUTORIAL::Answer(bool show) {
    // The answer must be stored before Finish, which reads it back from the same level manager.
    // Without a level manager it is lost, and Finish takes that for a no.
    if (auto* const level = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::LevelManager))
        level->SetShowTutorial(show);
    Finish();
}

void TimelineEventTUTORIAL::Finish() {
    HideBubble();
    // A second call stops here, so the rows are skipped once at most.
    if (std::exchange(Finished, true)) return;
    const auto* const level = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::LevelManager);
    // After a no with skipLines 3, the timeline is told to skip 3 rows; after a yes it goes on
    // with the lesson. Called without Answer, this goes by the choice that the level already
    // holds.
    if (Timeline && !(level && level->ShowTutorial())) Timeline->TutorialSkip(skipLines);
}

// Sets the flags itself instead of calling Finish, so no rows are skipped and the level's choice
// stays as it was.
void TimelineEventTUTORIAL::PlayEmpty() {
    HideBubble();
    Started = Finished = true;
}

void TimelineEventTUTORIAL::HideBubble() {
    // The field is emptied before Hide runs, so a repeated call finds nothing to hide.
    if (const Ref<Bubble> bubble = std::exchange(_bubble, nullptr)) bubble->Hide();
}

// The hint

TimelineEventTUTORIALHINT::TimelineEventTUTORIALHINT(const Hint& hint)
    : _speaker(hint.speaker), _hintText(hint.text) {
    const TimelineParams place = GetTimelineParams(hint.place, "name");
    const std::string* const arrow = place.Find(CONSTANTS::ARROW_POINT_ID);
    if (arrow) _arrowTargetName = *arrow;
    // From "samovar(apt=SamovarTop)" the player must use samovar while SamovarTop is pointed at.
    // With "pointerOnly" the first name stays empty, which makes Play wait for a tap instead.
    if (GetTimelineParams(hint.arg, "arg").At("arg") != "pointerOnly") _hintedObjectName = place.At("name");
}

void TimelineEventTUTORIALHINT::Play() {
    // Set before anything else, since Clear does nothing without it.
    _isShown = true;
    Object* const used = _hintedObjectName.empty() ? nullptr : engine::FindObject(_hintedObjectName);
    // A name that was given but not found is logged, and the hint then falls back to the popup, so
    // the player is not stuck.
    if (!used && !_hintedObjectName.empty()) LogTimelineError("There is no such object", _hintedObjectName, Name);
    if (!used) Managers::UIManager()->OpenPopup<ROOT_TutorialContinuePopup>();
    Managers::InputManager()->SetTutorialBlocker(*this, used);
    if (Object* const target = _arrowTargetName.empty() ? nullptr : engine::FindObject(_arrowTargetName))
        Say(*target);
}

void TimelineEventTUTORIALHINT::Say(Object& target) {
    if (ROOT_Spotlight* const spotlight = Managers::TutorialManager()->SpotlightObject)
        spotlight->Light(target, {});
    // Without text the light stands alone, and the time scale stays untouched.
    if (_hintText.empty()) return;
    _bubble = Managers::UIManager()->UITutorialBubbleCanvas()->ShowTutorialBubble(
        Find(_speaker), Managers::LangManager()->Item(_hintText),
        _speaker.hasTip ? BubbleType::Simple : BubbleType::SimpleNoTip, nullptr);
    Managers::TimeManager()->TimeScaleTutorial(true);
}

void TimelineEventTUTORIALHINT::Finish() {
    Clear();
    Finished = true;
}

void TimelineEventTUTORIALHINT::OnDestroy() {
    if (Managers::UIManager()) Clear();  // the whole game may be leaving
}

void TimelineEventTUTORIALHINT::Clear() {
    // Lets one call through after each Play. OnDestroy after Finish thus leaves alone the blockers
    // and time scale that a later hint may have set.
    if (!std::exchange(_isShown, false)) return;
    if (const Ref<Bubble> bubble = std::exchange(_bubble, nullptr)) bubble->Hide();
    ROOT_TutorialContinuePopup* popup = nullptr;
    if (Managers::UIManager()->TryGetUIElement(popup) && popup->IsOpen) popup->Close();
    if (ROOT_Spotlight* const spotlight = Managers::TutorialManager()->SpotlightObject) spotlight->PutOut();
    Managers::InputManager()->ClearTutorialBlockers();
    Managers::TimeManager()->TimeScaleTutorial(false);
}

}  // namespace Root

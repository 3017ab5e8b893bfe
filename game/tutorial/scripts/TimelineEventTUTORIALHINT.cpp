/*
 * Plays one hint of a script. The constructor sorts the row into names, Play lights the arrow's
 * target and says the text beside it, and Await connects what ends the hint. Bubble and
 * connections are tied to one Lesson, which Finish and OnDestroy drop. Without an arrow's target
 * nothing is said, but the hint still waits.
 */
#include "game/tutorial/scripts/TimelineEventTUTORIALHINT.h"

#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/TimelineParams.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/tutorial/Lesson.h"
#include "game/tutorial/LessonBlocker.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

TimelineEventTUTORIALHINT::TimelineEventTUTORIALHINT(const Hint& hint)
    : _speaker(hint.speaker), _hintText(hint.text) {
    const TimelineParams place = GetTimelineParams(hint.place, "name");
    const std::string* const arrow = place.Find(CONSTANTS::ARROW_POINT_ID);
    if (arrow) _arrowTargetName = *arrow;
    // With "pointerOnly" the name stays empty, and Await then takes a tap anywhere.
    if (GetTimelineParams(hint.arg, "arg").At("arg") != "pointerOnly") _hintedObjectName = place.At("name");
}

// Defined here because unique_ptr needs the complete Lesson to delete it.
TimelineEventTUTORIALHINT::~TimelineEventTUTORIALHINT() = default;

void TimelineEventTUTORIALHINT::Play() {
    _lesson = std::make_unique<Lesson>();
    if (Object* const target = Find(_arrowTargetName)) Say(*target);
    Await();
}

Object* TimelineEventTUTORIALHINT::Find(const std::string& name) const {
    Object* const found = name.empty() ? nullptr : engine::FindObject(name);
    // An empty name means that nothing was asked for, which is no error. Only a name that leads
    // nowhere is logged; both give null.
    if (!found && !name.empty()) LogTimelineError("There is no such object", name, Name);
    return found;
}

void TimelineEventTUTORIALHINT::Say(Object& target) {
    Lesson::Light(target);
    // Without a text the target is only lit: no bubble, and StopTime isn't reached.
    if (_hintText.empty()) return;
    _lesson->Keep(Managers::UIManager()->UITutorialBubbleCanvas()->ShowTutorialBubble(
        _speaker.Find(), Managers::LangManager()->Item(_hintText),
        _speaker.hasTip ? BubbleType::Simple : BubbleType::SimpleNoTip, nullptr));
    Lesson::StopTime(true);
}

/// For what nobody can use, a tap anywhere will do too.
void TimelineEventTUTORIALHINT::Await() {
    const auto finish = [this] { Finish(); };
    // Declining ends the hint in every case, whatever else it waits for below.
    Managers::TutorialManager()->Declined.Connect(_lesson.get(), finish);
    Object* const used = Find(_hintedObjectName);
    if (!used) return _lesson->AwaitTap(finish);
    // If AwaitUse can't wait for the object, a click on the blocker's button ends the hint
    // instead, or the script would be stuck.
    if (!_lesson->AwaitUse(*used, finish)) LessonBlocker()->Button()->clicked.Connect(_lesson.get(), finish);
}

void TimelineEventTUTORIALHINT::Finish() {
    _lesson.reset();
    Finished = true;
}

void TimelineEventTUTORIALHINT::OnDestroy() {
    _lesson.reset();
}

}  // namespace Root

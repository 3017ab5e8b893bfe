/*
 * Turns what a phase asks of the player into a running task: a tap anywhere, a tap on a thing, a
 * hold, a double tap, or a move on the board. Begin looks up the target, checks that it has the
 * needed part, and returns a Task that calls done when the player has managed it. The Task is the
 * owner's handle: destroying it stops the timer of a hold and gives board things back to the hand.
 * While it lives, IsLost tells whether it can still be done.
 */
#include "game/tutorial/packages/TutorialPhaseTypeSO.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/ITutorialManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/mechanics/board/ClickableNode.h"
#include "game/mechanics/board/ManagedMove.h"
#include "game/tutorial/Lesson.h"
#include "game/tutorial/LessonBlocker.h"
#include "game/tutorial/packages/TutorialHelper.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace TutorialSystemPrototype {

using Root::ActionButtonEventType;
using Root::Managers;
using Root::Report;
using Task = TutorialPhaseTypeSO::Task;

DESCRIBE(TutorialPhaseTypeSO) {}
DESCRIBE(ClickToContinueSO) {}
DESCRIBE(ClickObjectToContinueSO) {
    FIELDS(objectTargetName, parentObjectTargetName);
}
DESCRIBE(HoldObjectToContinueSO) {
    FIELDS(holdTime);
}
DESCRIBE(DoubleClickObjectOnBoardToContinueSO) {}
DESCRIBE(MoveObjectOnBoardToContinueSO) {
    FIELDS(targetPosition);
}

namespace {

// None when the current genre has no tutorial manager or that one has no board hand; the board
// tasks don't begin then.
Mechanics::IBoardHand* Hand() {
    auto* const genre = Root::MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::TutorialManager);
    return genre ? genre->BoardHand() : nullptr;
}

/// None, after a report, for an object without one.
template <class Part>
Part* PartOf(const Object* target) {
    // A null target passes through without a second report, as Target has already made one.
    Part* const part = target ? target->Get<Part>() : nullptr;
    if (target && !part)
        Report::Error("Could not find component: {0} in GameObject: {1}!", Part::ClassType().Name(),
                      target->Name());
    return part;
}

// A press starts the timer, a release stops it, and done is called when it runs out. Each press
// begins from zero: with 2 seconds asked for, 1.5 seconds, a release and another press need the
// full 2 again.
class Hold : public Task {
public:
    Hold(Root::ROOT_ClickCallback& area, float seconds, const TutorialPhaseTypeSO::Done& done) : Task(area.object) {
        Root::LessonBlocker()->LetThrough(area);
        area.AddAction(ActionButtonEventType::ButtonDown, this, [this, area = Ref(area), seconds, done] {
            // A further press while the timer runs doesn't start it anew.
            if (!timer.IsRunning()) timer = Extensions::DelayedInvoke(*area, seconds, done);
        });
        area.AddAction(ActionButtonEventType::ButtonUp, this, [this] { timer.Stop(); });
    }
    // Without this a press under way could still call done after the task has gone.
    ~Hold() override { timer.Stop(); }

private:
    Running timer;
};

// Puts the things under the lesson's control on the board and ends the phase when one of them is
// double tapped. Needs at least one target, since the first is selected without a check; Begin
// sees to that.
class DoubleClick : public Task {
public:
    DoubleClick(Mechanics::IBoardHand& hand, const std::vector<Ref<Object>>& targets,
                const TutorialPhaseTypeSO::Done& done)
        : Task(targets), hand(hand) {
        // The press of a key goes to the first one.
        Managers::InputManager()->SetSelectableObject(targets.front()->Get<Root::SelectableObject>());
        for (const Ref<Object>& target : targets) {
            auto& thing = target->Need<Mechanics::ClickableNode>();
            things.emplace_back(thing);
            Root::LessonBlocker()->LetThrough(*thing.clickCallback);
            hand.SetManaged(thing, true);
            thing.TutorialPointerDoubleClick.Connect(this, [&thing, done] {
                // The thing does its own work first, and only then may the phase end.
                thing.OnPointerDoubleClick();
                done();
            });
            // Two taps are two, however slowly they come, as on the board without a lesson.
            thing.TutorialPointerUp.Connect(this, [&thing, taps = 0]() mutable {
                // Each thing has its own count, so one tap on each of two things isn't enough.
                // Comparing with exactly 2 keeps a third tap from raising it again.
                if (++taps == 2) thing.TutorialPointerDoubleClick.Raise();
            });
        }
    }
    ~DoubleClick() override {
        // The hand or a thing may have gone before the task, so both are checked before control is
        // given back.
        for (const Ref<Mechanics::ClickableNode>& thing : things)
            if (hand && thing) hand->SetManaged(*thing, false);
    }

private:
    Ref<Mechanics::IBoardHand> hand;
    std::vector<Ref<Mechanics::ClickableNode>> things;
};

// Leaves the carrying to a ManagedMove that lives exactly as long as the task.
class Move : public Task {
public:
    Move(Mechanics::IBoardHand& hand, Mechanics::ClickableNode& thing, const Mechanics::Cell& target,
         const TutorialPhaseTypeSO::Done& done)
        : Task(thing.object), move(hand, thing, target, done) {}

private:
    Mechanics::ManagedMove move;
};

}  // namespace

// Has to be asked repeatedly, as it remembers whether anything was ever in sight. A thing that is
// hidden at first isn't lost; once it has been shown and hidden again, it is. Of several, one in
// sight is enough. A task without things, such as a tap anywhere, is never lost.
bool Task::IsLost() {
    const bool isInSight =
        std::ranges::any_of(things, [](const Ref<Object>& one) { return one && one->IsActive(); });
    wasInSight |= isInSight;
    return !things.empty() && !isInSight && (wasInSight || std::ranges::all_of(things, &Ref<Object>::IsLost));
}

std::unique_ptr<Task> ClickToContinueSO::Begin(Root::Lesson& lesson, const Done& done) const {
    lesson.AwaitTap(done);
    return std::make_unique<Task>();
}

const Object* ClickObjectToContinueSO::Thing() const {
    // Looks without a report, since a thing that isn't there yet is a normal answer here; Target
    // is for when it has to be there.
    return TutorialHelper::Look({objectTargetName, parentObjectTargetName});
}

Object* ClickObjectToContinueSO::Target() const {
    return TutorialHelper::FindTarget({objectTargetName, parentObjectTargetName});
}

std::unique_ptr<Task> ClickObjectToContinueSO::Begin(Root::Lesson& lesson, const Done& done) const {
    Object* const target = Target();
    if (!target) return nullptr;
    // The task remembers the target so that IsLost can follow it.
    if (lesson.AwaitUse(*target, done)) return std::make_unique<Task>(target);
    Report::Error("Nobody can tap {0}", target->Name());
    return nullptr;
}

std::unique_ptr<Task> HoldObjectToContinueSO::Begin(Root::Lesson&, const Done& done) const {
    auto* const area = PartOf<Root::ROOT_ClickCallback>(Target());
    return area ? std::make_unique<Hold>(*area, holdTime, done) : nullptr;
}

std::unique_ptr<Task> DoubleClickObjectOnBoardToContinueSO::Begin(Root::Lesson&, const Done& done) const {
    std::vector<Ref<Object>> things;
    // Targets without a ClickableNode are reported and dropped, and the task begins with the rest,
    // as one is enough.
    for (Object* const target : Targets())
        if (PartOf<Mechanics::ClickableNode>(target)) things.emplace_back(target);
    return !things.empty() && Hand() ? std::make_unique<DoubleClick>(*Hand(), things, done) : nullptr;
}

std::unique_ptr<Task> MoveObjectOnBoardToContinueSO::Begin(Root::Lesson&, const Done& done) const {
    auto* const thing = PartOf<Mechanics::ClickableNode>(Target());
    // The cast cuts off fractions: 3.0 and 1.9 give column 3, row 1.
    const Mechanics::Cell target{static_cast<int>(targetPosition.x), static_cast<int>(targetPosition.y)};
    return thing && Hand() ? std::make_unique<Move>(*Hand(), *thing, target, done) : nullptr;
}

}  // namespace TutorialSystemPrototype

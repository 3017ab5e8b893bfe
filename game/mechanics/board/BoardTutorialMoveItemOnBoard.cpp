/*
 * Runs a lesson in which one thing is carried to a given cell. Init reads the cell from the
 * tutorial's two actions, and LightMore lights what lies there. The first ClickableNode that
 * reaches HandleObjectAction starts a ManagedMove, which finishes the event when it is done and
 * lives until CloseTutorial.
 */
#include "game/mechanics/board/BoardTutorialMoveItemOnBoard.h"

#include <utility>

#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/mechanics/board/ClickableNode.h"

namespace Mechanics {

void BoardTutorialMoveItemOnBoard::Init(Root::TutorialData newData,
                                        Root::ROOT_TutorialTriggerEvent::Listen listen) {
    const auto number = [&newData](std::size_t index) {
        // Text that can't be read as a whole number counts as 0: "x" and "3" give column 0, row 3.
        return static_cast<int>(engine::text::ToInteger(newData.Actions[index]).value_or(0));
    };
    if (newData.Actions.size() == 2)
        targetIndex = {number(0), number(1)};
    else
        Root::Report::Error("Tutorial {0}: There is no target index in tutorial actions!", newData.ID);
    // Comes last because newData is moved away here, and the lambda above reads it by reference.
    ROOT_Tutorial::Init(std::move(newData), listen);
}

void BoardTutorialMoveItemOnBoard::LightMore() {
    if (Object* const target = hand->ThingAt(targetIndex)) Light(*target, {}, DefaultSpotlightRadius());
}

void BoardTutorialMoveItemOnBoard::HandleObjectAction(Object& object) {
    if (move) return;  // the first one is carried; the others wait for it
    auto* const thing = object.Get<ClickableNode>();
    if (!thing) return ROOT_Tutorial::HandleObjectAction(object);
    Object* const target = hand->ThingAt(targetIndex);
    if (!target) return InitiateClickToContinueTutorial();  // it can't be carried to where there is no cell
    move = std::make_unique<ManagedMove>(*hand, *thing, targetIndex, [this] { FinishCurrentEvent(); });
    lesson->ShowWay({object, *target}, nullptr, true);
}

void BoardTutorialMoveItemOnBoard::CloseTutorial() {
    move.reset();
    ROOT_Tutorial::CloseTutorial();
}

}  // namespace Mechanics

/*
 * Enters the genre's tutorial manager in the shared model and gives the plain answers: no lesson
 * for any id, and an object's action decided by the awaited use's own click.
 */
#include "game/mechanics/BaseTutorialManager.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/tutorial/AwaitedUse.h"
#include "game/tutorial/ROOT_Tutorial.h"

namespace Mechanics {

DESCRIBE(BaseTutorialManager) {}

void BaseTutorialManager::Started() {
    Model().TutorialManager = this;
}

std::shared_ptr<Root::ROOT_Tutorial> BaseTutorialManager::GetTutorialInstanceByID(std::string_view) {
    return nullptr;
}

bool BaseTutorialManager::HandleObjectAction(const Root::AwaitedUse& use) {
    return use.AwaitClick();
}

}  // namespace Mechanics

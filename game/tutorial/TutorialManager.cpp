#include "game/tutorial/TutorialManager.h"

#include "engine/data/Describe.h"

namespace TutorialSystemPrototype {

DESCRIBE(TutorialManager) {
    FIELDS(TutorialActive);
}

}  // namespace TutorialSystemPrototype

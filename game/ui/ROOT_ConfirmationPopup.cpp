#include "game/ui/ROOT_ConfirmationPopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_ConfirmationPopup) {}

}  // namespace Root

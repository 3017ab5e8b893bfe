#include "game/ui/ROOT_SettingsPopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_SettingsPopup) {}

}  // namespace Root

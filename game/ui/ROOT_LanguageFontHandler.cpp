#include "game/ui/ROOT_LanguageFontHandler.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_LanguageFontHandler) {}

}  // namespace Root

#include "game/data/ROOT_LangManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(LangManager, ROOT_LangManager)
DESCRIBE(ROOT_LangManager) {}

void ROOT_LangManager::ChangeLanguage(CONSTANTS::SupportedLanguages, CONSTANTS::SupportedLanguages) {
    isReloadingLanguage = false;
}

}  // namespace Root

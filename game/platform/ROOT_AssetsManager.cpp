#include "game/platform/ROOT_AssetsManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/data/LanguageConfig.h"

namespace Root {

LOCATED_AS(AssetsManager, ROOT_AssetsManager)
DESCRIBE(ROOT_AssetsManager) {}

engine::Routine ROOT_AssetsManager::PrepareAssetsForContent(std::string) {
    co_return;
}

engine::Routine ROOT_AssetsManager::LoadLanguageFont(CONSTANTS::SupportedLanguages language,
                                                     std::function<void(const std::string& font)> setFont) {
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    const LanguageConfig* const languages = configs ? configs->LanguageConfig.Get() : nullptr;
    setFont(languages ? languages->GetFontNameByLanguage(language) : "");
    co_return;
}

}  // namespace Root

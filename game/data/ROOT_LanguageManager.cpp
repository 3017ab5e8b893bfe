/*
 * Takes the language from the saved preference at the start and listens for changes from then on.
 * Each change restarts a routine that loads the font, announces that the language's assets are
 * there and then lets the registered handlers change their fonts. Init() has to run before changes
 * are noticed, and before handlers register, since it empties their list.
 */
#include "game/data/ROOT_LanguageManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/storage/Preferences.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/ui/ROOT_LanguageFontHandler.h"

namespace Root {

LOCATED_AS(LanguageManager, ROOT_LanguageManager)
DESCRIBE(ROOT_LanguageManager) {
    FIELDS(LanguageFont, Initialized);
}

void ROOT_LanguageManager::Init() {
    fontHandlers.clear();
    CONSTANTS::SET_LANGUAGE(FUNCTIONS::GetLanguageByName(engine::Preferences::GetText(CONSTANTS::LANGUAGE_KEY)));
    Managers::EventManager()->LanguageChanged.Connect(this, &ROOT_LanguageManager::OnLanguageChanged);
    Initialized = true;
}

void ROOT_LanguageManager::RegisterFontHandler(ROOT_LanguageFontHandler* handler) {
    const Ref<ROOT_LanguageFontHandler> known = handler;
    // A handler that registers twice is kept once, so it changes its font once per language.
    if (std::ranges::find(fontHandlers, known) == fontHandlers.end()) fontHandlers.push_back(known);
}

void ROOT_LanguageManager::OnLanguageChanged(CONSTANTS::SupportedLanguages,
                                             CONSTANTS::SupportedLanguages newLanguage) {
    // Ends the loading for an earlier choice, which could otherwise set its font after the newer
    // one.
    loading.Stop();
    Start(LoadAssets(newLanguage), loading);
}

Routine ROOT_LanguageManager::LoadAssets(CONSTANTS::SupportedLanguages language) {
    if (ROOT_AssetsManager* const assets = Managers::AssetsManager())
        co_await assets->LoadLanguageFont(language, [this](const std::string& font) { LanguageFont = font; });
    co_await NextFrame();
    Managers::EventManager()->OnLanguageAssetsLoaded();
    co_await NextFrame();
    std::erase(fontHandlers, nullptr);
    const auto handlers = fontHandlers;  // a text may be made meanwhile
    // Handlers that are gone were dropped above, but another may go while this loop runs, so each
    // is tested again.
    for (const Ref<ROOT_LanguageFontHandler>& handler : handlers)
        if (handler) handler->ChangeFont(language);
}

}  // namespace Root

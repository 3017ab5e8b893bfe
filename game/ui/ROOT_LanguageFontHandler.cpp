/*
 * Sets font, size and style of one text when the language changes, or the defaults of all text
 * blocks when no text stands beside it. On first being enabled it waits for the language manager,
 * remembers how the text looked, and registers itself there. A skinable text takes precedence and
 * is left to its skin.
 */
#include "game/ui/ROOT_LanguageFontHandler.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/TextBlock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LanguageManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_LanguageFontHandler::FontSizeOverride) {
    FIELDS(language, fontSize, isBold, isItalic);
}
DESCRIBE(ROOT_LanguageFontHandler) {
    FIELDS(fontSizes, usualFont);
}

void ROOT_LanguageFontHandler::Enabled() {
    if (!isInitialized) Start(Init());
}

/// The language manager forgets whoever was there before it.
Routine ROOT_LanguageFontHandler::Init() {
    const auto isReady = [] { return Managers::LanguageManager() && Managers::LanguageManager()->Initialized; };
    if (!isReady()) co_await Until(isReady);
    isInitialized = true;
    skinableText = object->Get<SkinableText>();
    text = object->Get<engine::Text>();
    // This must be remembered before the first ChangeFont overwrites it, since it is the fallback
    // for languages without an entry.
    if (text) {
        original = {.fontSize = text->size, .isBold = text->bold, .isItalic = text->italic};
        originalFont = text->font;
    }
    Managers::LanguageManager()->RegisterFontHandler(this);
    const ROOT_LangManager* const texts = Managers::LangManager();
    const bool areOnTheirWay = texts && texts->isReloadingLanguage;
    if (!areOnTheirWay) ChangeFont(CONSTANTS::LANGUAGE());
}

void ROOT_LanguageFontHandler::ChangeFont(CONSTANTS::SupportedLanguages language) {
    const std::string& own = Managers::LanguageManager()->LanguageFont;
    if (skinableText) return skinableText->UIGameSkin();
    if (!text)
        return engine::TextBlock::SetDefaults(own.empty() ? usualFont : own, FUNCTIONS::GetLanguageName(language));
    // The first entry for a language wins. A text of size 40 with one entry, en at 32, gets 32 in
    // en and 40 again in the others.
    const auto found = std::ranges::find(fontSizes, language, &FontSizeOverride::language);
    const FontSizeOverride& wanted = found == fontSizes.end() ? original : *found;
    text->font = own.empty() ? originalFont : own;
    text->size = wanted.fontSize;
    text->bold = wanted.isBold;
    text->italic = wanted.isItalic;
}

}  // namespace Root

/*
 * Keeps an image's sprite in step with the current language. On creation it subscribes to language
 * changes, remembers the sprite that the image started with, warns about gaps in its set-up and
 * applies the current language once. Later changes go straight to the swap, and a language without
 * a usable entry gets the remembered sprite.
 */
#include "game/ui/widgets/ROOT_LanguageSpriteSwapper.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(ROOT_LanguageSpriteSwapper::LanguageSprite) {
    FIELDS(language, sprite);
}
DESCRIBE(ROOT_LanguageSpriteSwapper) {
    FIELDS(languageSprites);
}

void ROOT_LanguageSpriteSwapper::Created() {
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->LanguageChanged.Connect(this, [this](auto, auto newLanguage) { SwapSprite(newLanguage); });
    imageToChange = object->Get<engine::Image>();
    // Must be read before the first swap, which overwrites the image's sprite and would leave no
    // way back to the original.
    if (imageToChange) defaultSprite = imageToChange->sprite;
    Validate();
    // The subscription alone would leave the picture as it is until the next change of language.
    SwapSprite(CONSTANTS::LANGUAGE());
}

void ROOT_LanguageSpriteSwapper::Validate() const {
    const std::string& name = object->Name();
    const auto warn = [](const std::string& message) { Report::InspectorWarning(message); };
    if (!defaultSprite)
        warn("object " + name +
             " has missing default sprite for LanguageSpriteSwapper. Check Image component. (Sprite assignment)");
    if (languageSprites.empty())
        warn(
            "object " + name +
            " has languageSpriteSwapper component, but it's languageSprites list is empty. Remove component or add "
            "language Sprites to swap.");
    for (auto one = languageSprites.begin(); one != languageSprites.end(); ++one) {
        const std::string language(engine::NameOf(one->language));
        // Finds the first entry for this language, so an entry that isn't its own first match is a
        // repeat: with en at 0 and 2, the one at 2 finds 0 and is reported.
        const auto first = std::ranges::find(languageSprites, one->language, &LanguageSprite::language);
        if (!one->sprite)
            warn("object " + name + " has missing language sprite for language " + language +
                 ". Check LanguageSpriteSwapper component.");
        else if (first != one)
            warn("object " + name + " has assigned multiple graphics for " + language +
                 " language in sprite swapper. Only first assignment will be used.");
    }
}

void ROOT_LanguageSpriteSwapper::SwapSprite(CONSTANTS::SupportedLanguages language) {
    if (!imageToChange) return;
    // Entries without a sprite are passed over here, so an empty entry leads to a later one for
    // the same language or else to the default.
    const auto found = std::ranges::find_if(
        languageSprites, [language](const LanguageSprite& one) { return one.language == language && one.sprite; });
    imageToChange->sprite = found == languageSprites.end() ? defaultSprite : found->sprite;
}

}  // namespace Root

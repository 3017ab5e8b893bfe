/*
 * Replaces an id found in a text component by the language manager's text for it, and remembers
 * both. Update takes whatever differs from the last result for a new id, while a change of
 * language translates the remembered id again. Both ways end in Translate, whose flag chooses
 * between the remembered id and the text as it stands.
 */
#include "game/ui/Translator.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(Translator) {
    FIELDS(type);
}

void Translator::Created() {
    text = object->Get<engine::Text>();
    ROOT_EventManager* const events = Managers::EventManager();
    if (!events) return;
    events->LanguageChanged.Connect(this, [this](auto oldLanguage, auto newLanguage) {
        // Code may have written another id while the text was hidden.
        const bool isNew = type == Type::Dynamic && CheckIfTextWasModified();
        if (oldLanguage != newLanguage) Translate(!isNew);
    });
}

void Translator::Enabled() {
    // Translates at once where it can, instead of leaving the id visible until the next Update.
    Update();
}

void Translator::Update() {
    if (type == Type::Static && isTranslated) return;
    const ROOT_UIManager* const ui = Managers::UIManager();
    // Until the UI manager is initialized the id stays in the text, and later frames try again.
    if (ui && ui->Initialized && CheckIfTextWasModified()) Translate(false);
}

void Translator::Translate(bool usePreviousText) {
    if (!text) return;
    // Once translated, the text holds a result and no id, so a repeated translation must start
    // from the remembered one.
    const std::string id = usePreviousText && isTranslated ? lastTranslatedText : text->Get();
    if (!id.empty()) {
        lastTranslatedText = id;
        lastTranslationResult = Managers::LangManager()->Item(id);
        text->Set(lastTranslationResult);
    }
    isTranslated = true;
}

bool Translator::CheckIfTextWasModified() const {
    // Its own result counts as unmodified; otherwise each Update would look that up as if it were
    // an id.
    return text && text->Get() != lastTranslationResult;
}

}  // namespace Root

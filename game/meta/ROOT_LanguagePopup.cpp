/*
 * Builds a button for each language on offer, and carries out a choice as a routine that keeps the
 * popup open until the texts are reloaded. isChangingLanguage is the lock that the steps share:
 * while it is set, further clicks and Close do nothing. Open and Close also take the input view
 * and give it back.
 */
#include "game/meta/ROOT_LanguagePopup.h"

#include "engine/base/Enum.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_LangManager.h"
#include "game/platform/ROOT_InputManager.h"

namespace Root {

using Language = CONSTANTS::SupportedLanguages;

DESCRIBE(ROOT_LanguagePopup) {
    FIELDS(languageButton, languageButtonsParent);
}

void ROOT_LanguagePopup::Init() {
    std::vector<Language> offered = Managers::ConfigManager()->LanguageConfig->supportedLanguages;
    // An empty list in the config means every language of the enum.
    if (offered.empty())
        for (const std::string_view name : engine::EnumNames<Language>())
            offered.push_back(*engine::EnumFrom<Language>(name));
    // Children that are there already are kept, so a second Init doesn't double the buttons.
    if (languageButtonsParent->Children().empty())
        for (const Language language : offered) CreateButtonForLanguage(language);
    ROOT_Popup::Init();
}

void ROOT_LanguagePopup::CreateButtonForLanguage(Language language) {
    engine::Button& button = *languageButton.Copy(languageButtonsParent);
    // Names the object and is set as its text: en gives "lng_en".
    const std::string id = "lng_" + std::string(engine::NameOf(language));
    button.object->SetName(id);
    button.object->GetBelow<engine::Text>()->Set(id);
    button.clicked.Connect(this, [this, language] {
        if (!isChangingLanguage && language != CONSTANTS::LANGUAGE()) Start(ChangeLanguage(language));
    });
}

engine::Routine ROOT_LanguagePopup::ChangeLanguage(Language language) {
    isChangingLanguage = true;
    CONSTANTS::SET_LANGUAGE(language);
    co_await engine::Until([] { return !Managers::LangManager()->isReloadingLanguage; });
    co_await engine::RealSeconds(0.5F);  // to see the texts change
    // Has to be cleared before Close, which returns at once while it is set.
    isChangingLanguage = false;
    Close();
}

void ROOT_LanguagePopup::Open() {
    if (Managers::LangManager()->isReloadingLanguage) return;
    isChangingLanguage = false;  // a change ends with the popup, also when that was closed at once
    ROOT_Popup::Open();
    Managers::InputManager()->SetView(*this);
}

void ROOT_LanguagePopup::Close() {
    if (isChangingLanguage) return;
    ROOT_Popup::Close();
    Managers::InputManager()->ReturnToPreviousView(*this);
}

}  // namespace Root

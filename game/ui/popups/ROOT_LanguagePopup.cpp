/*
 * Builds one button for each language on offer and switches the game to the one picked. A click
 * starts ChangeLanguage, which sets the language, waits for the texts to reload and then closes
 * the popup. newLanguage holds the latest pick, and isChangingLanguage blocks both a second change
 * and Close until the first is done.
 */
#include "game/ui/popups/ROOT_LanguagePopup.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"

namespace Root {

DESCRIBE(ROOT_LanguagePopup) {
    NEEDS(languageButton, languageButtonsParent);
    FIELDS(selectableSlider);
}

void ROOT_LanguagePopup::Init() {
    const LanguageConfig* const config = Managers::ConfigManager()->LanguageConfig;
    std::vector<Language> offered = config ? config->supportedLanguages : std::vector<Language>();
    // Without a configured list, every language of the enum is offered.
    if (offered.empty())
        for (const std::string_view name : engine::EnumNames<Language>())
            offered.push_back(*engine::EnumFrom<Language>(name));
    for (const Language language : offered)
        if (std::ranges::find(checkmarks, language, [](const auto& one) { return one.first; }) == checkmarks.end())
            CreateButtonForLanguage(language);
    ROOT_Popup::Init();
}

void ROOT_LanguagePopup::CreateButtonForLanguage(Language language) {
    if (!languageButton) return;
    engine::Button& button = *languageButton.Copy(languageButtonsParent);
    const std::string id = "lng_" + std::string(engine::NameOf(language));
    button.object->SetName(id);
    // The text gets an id, not a name: Language::en gives "lng_en".
    if (engine::Text* const text = button.object->GetBelow<engine::Text>()) text->Set(id);
    checkmarks.emplace_back(language, button.object->FindBelow("Checkmark"));
    button.clicked.Connect(this, [this, language] {
        // Remembered even during a change. If A is being loaded and B is picked, A finishes, the
        // popup closes, and OnClose then sets B.
        newLanguage = language;
        if (!isChangingLanguage && language != CONSTANTS::LANGUAGE()) Start(ChangeLanguage());
    });
}

Routine ROOT_LanguagePopup::ChangeLanguage() {
    isChangingLanguage = true;
    CONSTANTS::SET_LANGUAGE(newLanguage);
    ShowChoice();
    co_await Until([] { return !Managers::LangManager()->isReloadingLanguage; });
    co_await RealSeconds(0.5F);  // to see the texts change
    // Cleared before Close, which does nothing while it is set.
    isChangingLanguage = false;
    Close();
}

void ROOT_LanguagePopup::ShowChoice() const {
    for (const auto& [language, mark] : checkmarks)
        if (mark) mark->SetActive(language == CONSTANTS::LANGUAGE());
}

void ROOT_LanguagePopup::Open() {
    if (Managers::LangManager()->isReloadingLanguage) return;
    isChangingLanguage = false;  // a change ends with the popup, also when that was closed at once
    // Starts from the current language, so that leaving without a pick gives OnClose nothing to
    // change.
    newLanguage = CONSTANTS::LANGUAGE();
    ROOT_Popup::Open();
    ShowChoice();
    // The sizes compared below are only right once the new layout has been worked out.
    engine::LayoutNow(*object);
    const float room = languageButtonsParent->Parent()->transform.Size().y;
    selectableSlider->object->SetActive(languageButtonsParent->transform.Size().y > room);
    selectableSlider->Set(1);
}

void ROOT_LanguagePopup::Close() {
    if (!isChangingLanguage) ROOT_Popup::Close();
}

/// One more may have been picked while a change was under way.
void ROOT_LanguagePopup::OnClose() {
    if (newLanguage != CONSTANTS::LANGUAGE()) CONSTANTS::SET_LANGUAGE(newLanguage);
}

}  // namespace Root

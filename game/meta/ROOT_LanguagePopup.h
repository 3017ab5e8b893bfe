#pragma once

#include "engine/scene/Template.h"
#include "game/core/CONSTANTS.h"
#include "game/ui/ROOT_Popup.h"

namespace Root {

/// Lists the languages by their own names. The screens below follow the choice at once.
class ROOT_LanguagePopup : public ROOT_Popup {
    DESCRIBED(ROOT_LanguagePopup, ROOT_Popup)
public:
    engine::Template<engine::Button> languageButton;  ///< with a text below it
    engine::Ref<engine::Object> languageButtonsParent;

    void Init() override;
    void Open() override;
    using ROOT_Popup::Close;
    void Close() override;  ///< not while the texts are on their way

private:
    void CreateButtonForLanguage(CONSTANTS::SupportedLanguages language);
    engine::Routine ChangeLanguage(CONSTANTS::SupportedLanguages language);

    bool isChangingLanguage = false;
};

}  // namespace Root

#pragma once

#include <utility>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class ScrollBar;
}  // namespace engine

namespace Root {

/// Lists the languages by their own names. The screens below follow the choice at once.
class ROOT_LanguagePopup : public ROOT_Popup {
    DESCRIBED(ROOT_LanguagePopup, ROOT_Popup)
public:
    Template<engine::Button> languageButton;  ///< with a text below it, and a "Checkmark"
    Ref<Object> languageButtonsParent;
    Ref<engine::ScrollBar> selectableSlider;  ///< hidden when all of them are seen

    void Init() override;
    void Open() override;
    using ROOT_Popup::Close;
    void Close() override;  ///< not while the texts are on their way

protected:
    void OnClose() override;

private:
    using Language = CONSTANTS::SupportedLanguages;

    void CreateButtonForLanguage(Language language);
    Routine ChangeLanguage();
    void ShowChoice() const;

    std::vector<std::pair<Language, Ref<Object>>> checkmarks;
    Language newLanguage = Language::en;  ///< the latest that was picked
    bool isChangingLanguage = false;
};

}  // namespace Root

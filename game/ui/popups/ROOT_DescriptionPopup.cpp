#include "game/ui/popups/ROOT_DescriptionPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_InputManager.h"

namespace Root {

DESCRIBE(ROOT_DescriptionPopup) {
    FIELDS(titleText, descriptionText);
}

void ROOT_DescriptionPopup::Open(const std::string& title, const std::string& description) {
    Open();
    titleText->Set(title);
    descriptionText->Set(description);
    Managers::InputManager()->SetView(*this);
}

void ROOT_DescriptionPopup::Close() {
    ROOT_Popup::Close();
    ResetSelectableObjectsForController();
}

}  // namespace Root

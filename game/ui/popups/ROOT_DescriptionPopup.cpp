/*
 * Opens with a given title and text, and resets the selectable objects for the controller whenever
 * Close is called, even if it wasn't open.
 */
#include "game/ui/popups/ROOT_DescriptionPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(ROOT_DescriptionPopup) {
    FIELDS(titleText, descriptionText);
}

void ROOT_DescriptionPopup::Open(const std::string& title, const std::string& description) {
    Open();
    titleText->Set(title);
    descriptionText->Set(description);
}

void ROOT_DescriptionPopup::Close() {
    ROOT_Popup::Close();
    ResetSelectableObjectsForController();
}

}  // namespace Root

/*
 * Shows a save trouble in the confirmation popup. Tell starts a routine on the host, which waits
 * until a menu is readable and the popup is free, then fills it with the translated texts.
 */
#include "game/profile/SaveTroubles.h"

#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {
namespace {

/// None while a scene is told, or another question is open.
ROOT_ConfirmationPopup* FreePopup() {
    const ROOT_UIManager* const ui = Managers::UIManager();
    ROOT_ConfirmationPopup* popup = nullptr;
    const bool isReadable = ui && ui->CurrentMenu && !ui->IsCurtainActive() && Managers::LangManager() &&
                            !PlayedContent::Now().IsPlayingCutscene();
    return isReadable && ui->TryGetUIElement(popup) && !popup->IsOpen ? popup : nullptr;
}

Routine TellWhenReadable(std::string textId) {
    // FreePopup finds a popup only if the language manager exists too, so both can be dereferenced
    // after the wait.
    co_await Until([] { return FreePopup() != nullptr; });
    const ROOT_LangManager& texts = *Managers::LangManager();
    FreePopup()->OpenMessage(texts["error_generic_title"], texts[textId]);
}

}  // namespace

void SaveTroubles::Tell(const std::string& textId) {
    Component* const host = Managers::Host();
    // The host is checked first: without one the id isn't remembered, and a later call can still
    // tell it.
    if (host && told.insert(textId).second) host->Start(TellWhenReadable(textId));
}

}  // namespace Root

/*
 * Fills the popup with a text, an icon and a store id, and opens the store's page when its button
 * is clicked. The data comes from the caller or, through OpenConfigured, from the main
 * configuration.
 */
#include "game/publisher/ROOT_PreviousGameInfoPopup.h"

#include "engine/app/App.h"
#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/PreviouslyGameData.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"

namespace Root {

DESCRIBE(ROOT_PreviousGameInfoPopup) {
    NEEDS(descriptionText, chapterIcon, actionButton, contentLayoutRectTransform);
    FIELDS(storeAddress);
    CALLS(OpenConfigured);
}

void ROOT_PreviousGameInfoPopup::Started() {
    ROOT_Popup::Started();
    actionButton->clicked.Connect(this, &ROOT_PreviousGameInfoPopup::OnActionButtonClick);
}

void ROOT_PreviousGameInfoPopup::Open(const std::string& storeId, const std::string& descriptionId, Sprite* icon) {
    descriptionText->Set(Managers::LangManager()->Item(descriptionId));
    chapterIcon->sprite = icon;
    // Kept for the click, which comes later and brings no id of its own.
    _storeGameID = storeId;
    contentLayoutRectTransform->transform.SetPosition(Vector2{0, -1000});  // it begins at its top
    // The overload without parameters, from the base class. It comes last, so the popup opens with
    // its content already in place.
    Open();
}

void ROOT_PreviousGameInfoPopup::OpenConfigured() {
    // Without a configured game nothing opens.
    if (const PreviouslyGameData* const game = tables::Config()->previouslyOnGame)
        Open(game->androidGameStoreID, game->displayDescription, game->icon);
}

void ROOT_PreviousGameInfoPopup::OnActionButtonClick() {
    engine::App::OpenAddress(engine::Format(storeAddress, _storeGameID));
}

}  // namespace Root

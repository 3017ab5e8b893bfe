/*
 * Joins the parts of the display beside the board and passes its buttons on to the managers.
 * InitStartUI comes first: it collects the side goals in a list that the later methods walk
 * through, and connects the buttons. At each start of gameplay UpdateHudOnGameplayStart renews
 * what depends on the level, among it whether there is a shop.
 */
#include "game/merge/ui/MRG_HUD.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/merge/board/MRG_HintManager.h"
#include "game/merge/board/MRG_SoftFailManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/ui/MRG_CoinCounter.h"
#include "game/merge/ui/MRG_DiaryButton.h"
#include "game/merge/ui/MRG_DiaryPopup.h"
#include "game/merge/ui/MRG_HudObjective.h"
#include "game/merge/ui/MRG_ObjectiveDescription.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_HUD) {
    NEEDS(levelId, hintButton, shopButton, settingsButton, itemDescription, mainHudObjective, mainObjectiveCrown);
    NEEDS(sideHudObjective1, sideHudObjective2, sideHudObjective3, objectiveDescription, diaryButton, coinCounter);
}

void MRG_HUD::InitStartUI() {
    // Assigned and not appended, so a second call still leaves three.
    sideObjectives = {sideHudObjective1, sideHudObjective2, sideHudObjective3};
    itemDescription->Init();
    mainHudObjective->Init();
    for (const Ref<MRG_HudObjective>& side : sideObjectives) side->Init();
    objectiveDescription->Init();
    const auto listen = [this](engine::Button& button, void (MRG_HUD::*operation)()) {
        // A button that kept its old connection would do its work twice per click after a second
        // InitStartUI.
        button.clicked.DisconnectAll();
        button.clicked.Connect(this, operation);
    };
    listen(*settingsButton, &MRG_HUD::OpenSideMenu);
    listen(*diaryButton->DiaryButton, &MRG_HUD::OpenDiary);
    listen(*hintButton, &MRG_HUD::ShowHint);
    listen(*shopButton, &MRG_HUD::OnShopButtonClick);
    coinCounter->Init();
    RefreshLevelId();
}

void MRG_HUD::Show() {
    ROOT_HUD::Show();
    // The goals are put on the HUD again whenever it is shown, as the menu has more than one
    // layout.
    MRG_Managers::ObjectivesManager()->ShowOnHUD();
}

/// Its size goes by its own anchors.
void MRG_HUD::OnGameplayStart() {
    OriginalWidth = OriginalHeight = 0;
}

// Comes after InitStartUI and may run again for each level. What was described in the level before
// is dropped by passing no item.
void MRG_HUD::UpdateHudOnGameplayStart() {
    coinCounter->Init();
    RefreshLevelId();
    itemDescription->ResetDescription(nullptr);
    InitShopButton();
}

void MRG_HUD::RefreshLevelId() {
    SetLevelLabel(levelId);
}

void MRG_HUD::InitShopButton() {
    // Asked once per start and kept, so the button's visibility and the click go by the same
    // answer. Until then the shop counts as empty and a click on it does nothing.
    isShopEmpty = MRG_LevelManager::IsShopEmpty();
    shopButton->object->SetActive(!isShopEmpty);
}

void MRG_HUD::ResetInitialObjectives() {
    mainObjectiveCrown->object->SetActive(false);
    // Only the background is switched off; the side goal itself stays as it is.
    for (const Ref<MRG_HudObjective>& side : sideObjectives) side->SkinableButton()->background->SetEnabled(false);
}

// Before InitStartUI the list of side goals is empty, and they would stay in view. The description
// goes too, since it belongs to one of the goals.
void MRG_HUD::HideAllObjectives() {
    mainHudObjective->object->SetActive(false);
    for (const Ref<MRG_HudObjective>& side : sideObjectives) side->object->SetActive(false);
    objectiveDescription->HidePanel();
}

void MRG_HUD::HandleDiaryButtonNotification(bool isActive) {
    Root::ROOT_NotificationHandler::HandleNotification(*diaryButton->object, diaryButton->DiaryButtonNotification,
                                                       isActive);
}

// Buttons

void MRG_HUD::OpenSideMenu() {
    Managers::UIManager()->OpenPopup<Root::ROOT_SettingsPopup>();
}
void MRG_HUD::OpenDiary() {
    // There may be no diary popup, and then the click has no effect.
    if (MRG_DiaryPopup* const diary = MRG_Managers::UIManager()->DiaryPopup()) diary->Open();
}
void MRG_HUD::ShowHint() {
    MRG_Managers::HintManager()->ShowHintOnDemand();
}
void MRG_HUD::OnShopButtonClick() {
    if (!isShopEmpty) MRG_Managers::SoftFailManager()->ShowMergeItemsShop();
}

}  // namespace Merge

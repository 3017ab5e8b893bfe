/*
 * Builds the panel of stages for a tapped thing of the room and stores the stage that the player
 * picks. Open clears what an earlier thing left, takes the use count from the genre's upgrades
 * part, sorts the configured stages and makes a button for each. A button click compares that
 * count with the cost in the genre's table before it hands the choice to ROOT_UpgradesManager.
 * Clear ends a showing, whether it comes from an instant close, from OnPopupClosed or from the
 * next Open.
 */
#include "game/level/upgrades/ROOT_UpgradesPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/IUpgradesManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/level/upgrades/ROOT_UpgradeButton.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradeTypeDescription.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/ROOT_SlidingHeader.h"

namespace Root {

// What stands under NEEDS is used below without a null check, while itemCategory is tested first.
DESCRIBE(ROOT_UpgradesPopup) {
    NEEDS(upgradesParent, upgradeButtonPrefab, rectTransform);
    FIELDS(itemCategory, upgradeTypeDescriptionPrefab, ClickedItem);
}

namespace {

// Looked up anew at each call, since the genre can change. It can be null, which Clear allows for.
Mechanics::IUpgradesManager* GenreUpgrades() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::UpgradesManager);
}

}  // namespace

// The panel can pass from one thing straight to the next without being closed, so Clear comes
// before the new state is set. It would otherwise wipe ClickedItem and stop the new animation.
// With no upgrades configured for the name, the method ends early: the panel is open, but without
// buttons.
void ROOT_UpgradesPopup::Open(Object& clickedItem) {
    ROOT_Popup::Open();
    Clear();
    ClickedItem = &clickedItem;
    itemUsageCount = GenreUpgrades()->GetUsageCountForItem(clickedItem);
    for (Object* const item : GenreUpgrades()->AnimateCurrentUpgradeItemsByClickedItem(clickedItem))
        currentUpgradeItems.emplace_back(item);

    ROOT_UpgradesManager::Upgrades found;
    if (!ROOT_UpgradesManager::TryGetItemUpgradesDataByItemName(clickedItem.Name(), found)) return;
    stages.assign(found.begin(), found.end());
    // The buttons are added in this order, so they run from the lowest stage up, and front() below
    // is the lowest one. Entries with the same stage keep the order of the configuration.
    std::ranges::stable_sort(stages, {},
                             [](const Ref<ROOT_UpgradeData>& stage) { return stage->UpgradeStageFromId(); });
    // AddButton and SetPopupDescription both read this id, so it has to be set before them.
    upgradeIdWithoutStage = stages.front()->UpgradeIdWithoutStage();

    SetPopupPosition();
    for (const Ref<ROOT_UpgradeData>& stage : stages) AddButton(*stage);
    SetPopupDescription();
    RefreshButtons();
    if (currentUpgradeButton)
        Managers::InputManager()->SetSelectableObject(currentUpgradeButton->object->Get<SelectableObject>());
}

// An animated close keeps the buttons in place while the panel goes; OnPopupClosed clears them
// then.
void ROOT_UpgradesPopup::Close(bool instant) {
    ROOT_Popup::Close(instant);
    if (instant) Clear();
}

void ROOT_UpgradesPopup::OnPopupClosed() {
    ROOT_Popup::OnPopupClosed();
    Clear();
    Managers::PlayerProfile()->Save();  // the level may be long
}

// While closed, the offset is just kept, and the next Open applies it. SetPopupPosition reads its
// x alone.
void ROOT_UpgradesPopup::SetPopupPositionOffset(float x, float y) {
    popupPositionOffset = {x, y};
    if (IsOpen) SetPopupPosition();
}

/// On the other side of the screen than the thing.
void ROOT_UpgradesPopup::SetPopupPosition() {
    if (!ClickedItem) return;
    constexpr float edge = 91.5F;
    const engine::Camera& camera = *ROOT_CameraManager::MainCamera();
    const bool isOnTheRight = camera.WorldToViewport(ClickedItem->transform.WorldPosition()).x > 0.5F;
    engine::Transform& panel = rectTransform->transform;
    const float width = rectTransform->Parent()->transform.Size().x;
    const float half = panel.Size().x / 2;
    // With a parent 1920 wide, a panel 600 wide and no offset, a thing on the right puts the panel
    // at 300 + 91.5 = 391.5, and one on the left at 1920 - 300 - 91.5 = 1528.5.
    const float x =
        isOnTheRight ? half - popupPositionOffset.x + edge : width - half + popupPositionOffset.x - edge;
    panel.SetAnchoredPosition({x, panel.AnchoredPosition().y});
}

// A stage without a row in the table still gets its button, with a cost of 0 and no type icon.
void ROOT_UpgradesPopup::AddButton(ROOT_UpgradeData& stage) {
    ROOT_UpgradeButton* const button = upgradeButtonPrefab.Copy(upgradesParent);
    if (!button) return;
    const std::string id = stage.upgradeId;
    const ROOT_UpgradesSheetData* const row = ROOT_UpgradesManager::GetItemUpgradesSheetDataByUpgradeId(id);
    button->object->SetName(id);
    button->Show(stage.visibleSprite, Managers::LangManager()->Item(id));
    // The handler keeps its own copy of the id and a Ref to the button, as both locals are gone by
    // the time of the click.
    button->UpgradeButton->clicked.Connect(
        this, [this, id, clicked = Ref(button)] { OnUpgradeButtonClick(id, *clicked); });
    UpgradeButtons.emplace_back(button);

    // The profile knows the chosen stage under the id without a stage, so at most the buttons of
    // that one stage are marked.
    const bool isChosen =
        Managers::PlayerProfile()->GetUpgradeStageForUpgradeId(upgradeIdWithoutStage) == stage.UpgradeStageFromId();
    button->SetAsCurrent(isChosen);
    if (isChosen) currentUpgradeButton = button;
    button->ShowUses(itemUsageCount, row ? row->cost : 0);
    if (row) button->SetUpgradeTypeIcon(row->upgradeType);
}

// Adds one line per kind of upgrade, not per stage: if stages 1 and 2 share a type and stage 3 has
// another, two lines appear. Stage 0 is skipped because it changes nothing and needs no row. Ids
// without a row are gathered, so that one report names them together.
void ROOT_UpgradesPopup::SetPopupDescription() {
    if (itemCategory)
        itemCategory->Set(
            Managers::LangManager()->Item(ROOT_UpgradesManager::GetItemCategoryByUpgradeId(upgradeIdWithoutStage)));
    std::string missing;
    std::vector<std::string> shown;
    for (const Ref<ROOT_UpgradeData>& stage : stages) {
        if (stage->UpgradeStageFromId() == 0) continue;
        const ROOT_UpgradesSheetData* const row =
            ROOT_UpgradesManager::GetItemUpgradesSheetDataByUpgradeId(stage->upgradeId);
        if (!row) {
            missing += "<b>" + stage->upgradeId + ", </b>";
            continue;
        }
        const bool isNew = std::ranges::find(shown, row->upgradeType) == shown.end();
        if (!slidingHeader || !isNew) continue;
        shown.push_back(row->upgradeType);
        if (ROOT_UpgradeTypeDescription* const line = upgradeTypeDescriptionPrefab.Copy(object)) {
            line->Show(row->upgradeType);
            slidingHeader->AddContent(*line->object);
        }
    }
    if (!missing.empty())
        Report::SheetError("Upgrades Sheet", "There is no sheets upgrades set for upgrades: " + missing);
}

void ROOT_UpgradesPopup::OnUpgradeButtonClick(const std::string& upgradeId, ROOT_UpgradeButton& button) {
    const int stage = ROOT_UpgradesManager::GetUpgradeStageByUpgradeId(upgradeId);
    const ROOT_UpgradesSheetData* const row = ROOT_UpgradesManager::GetItemUpgradesSheetDataByUpgradeId(upgradeId);
    // Stage 0 can be taken back at any time. A higher one needs a row and enough uses: at a cost
    // of 30, 29 uses shake the button and 30 choose the stage.
    if (stage > 0 && (!row || itemUsageCount < row->cost)) return button.ShakeButton();
    // The old mark goes before the new one is set. The other way round, a click on the button
    // already chosen would leave it unmarked.
    if (currentUpgradeButton) currentUpgradeButton->SetAsCurrent(false);
    currentUpgradeButton = &button;
    button.SetAsCurrent(true);

    // The choice goes out with the tapped thing's name alone, while MarkAsSeen gets the names of
    // all the animated things that still exist.
    ROOT_UpgradesManager::ChooseStage(upgradeIdWithoutStage, stage, {ClickedItem->Name()}, upgradeId);
    std::vector<std::string> names;
    for (const Ref<Object>& item : currentUpgradeItems)
        if (item) names.push_back(item->Name());
    Managers::UpgradesManager()->MarkAsSeen(upgradeIdWithoutStage, names);
}

// Both lists are emptied by exchange before their objects are touched, so a call that comes back
// here finds nothing left to do. Things that are already gone are skipped.
void ROOT_UpgradesPopup::Clear() {
    ClickedItem = nullptr;
    stages.clear();
    for (const Ref<ROOT_UpgradeButton>& button : std::exchange(UpgradeButtons, {}))
        if (button) button->object->Destroy();
    std::vector<Object*> blinking;
    for (const Ref<Object>& item : std::exchange(currentUpgradeItems, {}))
        if (item) blinking.push_back(item);
    if (GenreUpgrades()) GenreUpgrades()->StopAnimateCurrentUpgradeItems(blinking);
}

}  // namespace Root

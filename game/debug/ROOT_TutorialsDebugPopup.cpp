/*
 * Shows a button for each tutorial package and lets a click flip whether the selected player has
 * completed it. The packages are read once in Build, and the buttons are kept by package id so
 * that their colours can be worked out from the profile again. A change goes to the profile first,
 * then RefreshPackages is called, and the colours follow last.
 */
#include "game/debug/ROOT_TutorialsDebugPopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/packages/TutorialPackageSO.h"

namespace Root {

using TutorialSystemPrototype::TutorialManager;

DESCRIBE(ROOT_TutorialsDebugPopup) {
    NEEDS(tutorialsButtonsContainer, finishAllButton, resetAllButton);
    FIELDS(_unlockedColor, _lockedColor);
}

void ROOT_TutorialsDebugPopup::Build() {
    finishAllButton->clicked.Connect(this, &ROOT_TutorialsDebugPopup::OnClickFinishAllButton);
    resetAllButton->clicked.Connect(this, &ROOT_TutorialsDebugPopup::OnClickResetAllButton);
    // The list has to be filled first, since the buttons are made by walking it.
    _tutorialPackages = TutorialManager::Instance()->TutorialPackages();
    CreateAchievementsButtons();
}

void ROOT_TutorialsDebugPopup::CreateAchievementsButtons() {
    for (const Ref<TutorialPackageSO>& package : _tutorialPackages) {
        const std::string id = package->TutorialPackageID();
        engine::Button* const button = Managers::DebugManager()->CreateDebugButton(
            tutorialsButtonsContainer, id,
            [this, package](engine::Button& clicked) { OnClickTutorialButton(clicked, *package); });
        if (!button) continue;
        button->object->SetName(id + "_button");
        // Ids are expected to differ: a second package with the same id would take over this
        // entry, and ColorButtons would reach only its button.
        _tutorialsButtons[id] = button;
    }
}

void ROOT_TutorialsDebugPopup::ColorButtons() {
    for (const auto& [id, button] : _tutorialsButtons)
        ColorButton(button, Managers::PlayerProfile()->CheckTutorialPackageCompleted(id));
}

void ROOT_TutorialsDebugPopup::ColorButton(engine::Button* button, bool unlocked) const {
    if (button) ChangeColor(*button, unlocked ? _unlockedColor : _lockedColor);
}

void ROOT_TutorialsDebugPopup::OnClickTutorialButton(engine::Button& button, const TutorialPackageSO& package) {
    ROOT_PlayerProfile& player = *Managers::PlayerProfile();
    const std::string id = package.TutorialPackageID();
    // Read before the change, because its opposite is the new state: a package not completed is
    // added and its button gets the unlocked colour.
    const bool completed = player.CheckTutorialPackageCompleted(id);
    completed ? player.RemoveTutorialPackageData(id) : player.AddTutorialPackageData(id);
    TutorialManager::Instance()->RefreshPackages();
    ColorButton(&button, !completed);
}

void ROOT_TutorialsDebugPopup::OnClickFinishAllButton() {
    for (const Ref<TutorialPackageSO>& package : _tutorialPackages)
        Managers::PlayerProfile()->AddTutorialPackageData(package->TutorialPackageID());
    TutorialManager::Instance()->RefreshPackages();
    ColorButtons();
}

void ROOT_TutorialsDebugPopup::OnClickResetAllButton() {
    // Empties the slot's whole record at once, including ids that have no button here.
    Managers::PlayerProfile()->SelectedSlot().completedTutorialPackages.Clear();
    TutorialManager::Instance()->RefreshPackages();
    ColorButtons();
}

}  // namespace Root

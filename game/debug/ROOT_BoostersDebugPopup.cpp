/*
 * Builds a window where a tester picks one booster, or all, and then changes its count by fixed
 * steps or sets it. The select buttons only store the choice; the others go through ChangeBy or
 * SetTo to DoActionForSelected, which applies an action to whatever is chosen. The counts
 * themselves live in the boosters manager, and Refresh reads them back after each press. For all
 * boosters there is no single count, so a running sum of the changes is shown instead.
 */
#include "game/debug/ROOT_BoostersDebugPopup.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/profile/ROOT_BoostersManager.h"

namespace Root {

DESCRIBE(ROOT_BoostersDebugPopup) {
    NEEDS(boostersConfig, boosterSelectButtonsPanel, addButtonsPanel);
    FIELDS(changeAmounts, currentAmountText, notSelectedColor, selectedColor);
}

// Its buttons

void ROOT_BoostersDebugPopup::Build() {
    InitBoostersButtons();
    InitChangeButtons();
    InitResetButton();
}

void ROOT_BoostersDebugPopup::InitBoostersButtons() {
    // The null booster is what Select takes as the sign for all. Empty entries of the config are
    // skipped below, so they can't be mistaken for it.
    CreateSelectButton("All", nullptr);
    for (BoosterConfig* const booster : boostersConfig->boostersConfigs)
        if (booster) CreateChangeBoosterButton(*booster);
}

engine::Button* ROOT_BoostersDebugPopup::CreateChangeBoosterButton(BoosterConfig& booster) {
    return CreateSelectButton(booster.id, &booster);
}

engine::Button* ROOT_BoostersDebugPopup::CreateSelectButton(const std::string& label, BoosterConfig* booster) {
    engine::Button* const button = Managers::DebugManager()->CreateDebugButton(
        boosterSelectButtonsPanel, label,
        [this, booster = Ref(booster)](engine::Button& clicked) { Select(clicked, booster); });
    // Starts in the resting colour, as nothing is selected until the first press.
    if (button) ChangeColor(*button, notSelectedColor);
    return button;
}

void ROOT_BoostersDebugPopup::InitChangeButtons() {
    // A 5 is labelled "+5" and a -5 "-5", as the number brings its own minus; a 0 stays "0".
    for (const int amount : changeAmounts)
        Managers::DebugManager()->CreateDebugButton(addButtonsPanel,
                                                    engine::Format(amount > 0 ? "+{0}" : "{0}", amount),
                                                    [this, amount](engine::Button&) { ChangeBy(amount); });
}

void ROOT_BoostersDebugPopup::InitResetButton() {
    const ROOT_DebugManager& tools = *Managers::DebugManager();
    // SetTo takes a function and not a number, because the initial value differs from booster to
    // booster.
    tools.CreateDebugButton(addButtonsPanel, "Set to initial", [this](engine::Button&) {
        SetTo([](const BoosterConfig& booster) { return booster.initialValue; });
    });
    tools.CreateDebugButton(addButtonsPanel, "Set to 0",
                            [this](engine::Button&) { SetTo([](const BoosterConfig&) { return 0; }); });
}

// What is selected

void ROOT_BoostersDebugPopup::Select(engine::Button& button, BoosterConfig* booster) {
    // The old button is reset before the new one is coloured, so pressing the same button twice
    // leaves it marked.
    if (_selectedBoosterButton) ChangeColor(*_selectedBoosterButton, notSelectedColor);
    ChangeColor(button, selectedColor);
    _selectedBoosterButton = button;
    _selectedBooster = booster;
    _allBoostersSelected = !booster;
    // Pressing "All" again starts the sum anew.
    if (_allBoostersSelected) _allBoostersChange = 0;
    Refresh();
}

void ROOT_BoostersDebugPopup::ChangeBy(int amount) {
    DoActionForSelected(
        [amount](BoosterConfig& booster) { ROOT_BoostersManager::Instance->AddToBoosterCount(&booster, amount); });
    // Counts the step once, however many boosters got it: +5 for three boosters shows a change of
    // 5, not 15.
    if (_allBoostersSelected) _allBoostersChange += amount;
    Refresh();
}

void ROOT_BoostersDebugPopup::SetTo(const std::function<int(const BoosterConfig&)>& amount) {
    DoActionForSelected([&amount](BoosterConfig& booster) {
        ROOT_BoostersManager::Instance->SetBoosterCount(&booster, amount(booster));
    });
    // After a set, the earlier steps no longer say anything about the counts.
    if (_allBoostersSelected) _allBoostersChange = 0;
    Refresh();
}

// Does nothing without a manager, or before anything is selected.
void ROOT_BoostersDebugPopup::DoActionForSelected(const BoosterAction& action) {
    if (!ROOT_BoostersManager::Instance) return;
    if (_allBoostersSelected) return DoActionForAllBoosters(action);
    if (_selectedBooster) action(*_selectedBooster);
}

void ROOT_BoostersDebugPopup::DoActionForAllBoosters(const BoosterAction& action) {
    for (BoosterConfig* const booster : boostersConfig->boostersConfigs)
        if (booster) action(*booster);
}

// What it tells

void ROOT_BoostersDebugPopup::Refresh() {
    ROOT_BoostersManager* const boosters = ROOT_BoostersManager::Instance;
    // Asked first, because the selected booster is null both when all are chosen and when none is.
    if (_allBoostersSelected)
        SetAmountText(engine::Format("All boosters selected. Change: {0}", _allBoostersChange));
    else if (_selectedBooster)
        SetAmountText(boosters ? boosters->GetBoosterCount(_selectedBooster) : 0);
    else
        SetAmountText("Not selected");
}

void ROOT_BoostersDebugPopup::SetAmountText(const std::string& text) {
    if (currentAmountText) currentAmountText->Set(text);
}

void ROOT_BoostersDebugPopup::SetAmountText(int amount) {
    // Needs a selected booster; Refresh calls it only in the branch that has checked for one.
    SetAmountText(engine::Format("Booster: {0} Current amount: {1}", _selectedBooster->id, amount));
}

}  // namespace Root

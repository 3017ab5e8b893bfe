/*
 * Fits the goals of a level to widgets beside the board, and offers the HUD's buttons to players
 * without a pointer. Goals either fill the HUD's own widgets, or come with a panel of the level
 * that is moved into the HUD and later returned to its old parent, place and scale. Both ways
 * start by hiding what was shown before. SetObjectiveCompleted then finds the widget by its
 * objective, in whichever set is in use.
 */
#include "game/match3/ui/M3_HUD.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/genre/ILevelManager.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectiveTurnLimit.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/ui/M3_GoalUI.h"
#include "game/match3/ui/M3_TurnLimitObjectiveUI.h"
#include "game/match3/ui/boosters/M3_BoosterSwappingPanel.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesPanel.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

using Root::Managers;
using Root::ROOT_ObjectivesUI;

DESCRIBE(M3_HUD) {
    FIELDS(hintButton, boosters, defaultObjectivesUI, defaultObjectivesPanel, sideObjectiveUI,
           boosterSwappingPanel);
}

namespace {

/// The moves that are left have a widget of their own.
bool IsFor(const ROOT_ObjectivesUI* widget, const M3_Objective* objective) {
    // Both flags are false for an ordinary widget and an ordinary goal, which makes them a match
    // too. The cast also accepts a null widget, which the return then rejects.
    const bool showsMoves = dynamic_cast<const M3_TurnLimitObjectiveUI*>(widget);
    const bool areMoves = dynamic_cast<const M3_ObjectiveTurnLimit*>(objective);
    return widget && showsMoves == areMoves;
}

void ShowGoal(ROOT_ObjectivesUI& widget, M3_Objective& objective) {
    widget.object->SetActive(true);
    widget.Init(&objective);
    const auto* const goal = dynamic_cast<const M3_GoalUI*>(&widget);
    if (goal && goal->crown) goal->crown->SetActive(objective.IsSideGoal());
}

}  // namespace

/// Its size goes by its own anchors.
void M3_HUD::Init() {
    ROOT_HUD::Init();
    OriginalWidth = OriginalHeight = 0;
    if (defaultObjectivesPanel) placeOfObjectives = defaultObjectivesPanel->transform.AnchoredPosition();
}

void M3_HUD::Started() {
    ROOT_HUD::Started();
    if (!hintButton) return;
    hintButton->clicked.Connect(this, [] {
        M3_HintManager& hints = *M3_Managers::HintManager();
        // Depending on the config the button switches the hints for possible moves on and off, or
        // points out one random move.
        const bool showsAll = M3_MainConfig::Current()->hintAllPossibleMoves;
        showsAll ? hints.TryToggleOnDemandHints() : hints.HintRandomPotentialMove();
    });
}

void M3_HUD::Show() {
    ROOT_HUD::Show();
    // A HUD that is first shown during play offers its buttons here; OnGameplayStart does so for
    // one that is already there when play begins.
    if (Root::PlayedContent::Now().GameplayIsActive) OfferButtons();
    M3_Managers::ObjectivesManager()->ShowOnHUD();
}

void M3_HUD::Clear() {
    // The level's panel has to leave the HUD before the base clears it.
    ReturnCustomPanel();
    ROOT_HUD::Clear();
}

// Buttons

void M3_HUD::OnGameplayStart() {
    OfferButtons();
}

/// To players without a pointer, in this order.
void M3_HUD::OfferButtons() const {
    Root::ROOT_IngameMenu* const screen = Root::ROOT_IngameMenu::Now();
    const auto* const level = Mechanics::ILevelManager::Now();
    if (!screen || !level) return;
    const bool isPlayed = Root::PlayedContent::Now().GameplayIsActive && !level->MinigameNested();
    std::vector<engine::Button*> buttons;
    if (boosters) buttons = boosters->GetAllBelow<engine::Button>();
    // The hint button comes first, then the boosters, then the menu button. A missing hint button
    // goes in as null and is skipped in the loop.
    buttons.insert(buttons.begin(), hintButton);
    buttons.push_back(menuButton);
    for (const engine::Button* const button : buttons) {
        auto* const selectable = button ? button->object->Get<Root::SelectableObject>() : nullptr;
        if (!selectable) continue;
        // Taking a button out before adding it avoids a second slot and puts the buttons back in
        // the order of the list. When the level isn't played, or a minigame runs inside it, they
        // are just taken out.
        screen->RemoveSlotFromView(*selectable);
        if (isPlayed) screen->AddSlotToView(*selectable);
    }
}

// Goals

void M3_HUD::HideGoals() {
    ReturnCustomPanel();
    for (const Ref<ROOT_ObjectivesUI>& widget : defaultObjectivesUI)
        if (widget) widget->object->SetActive(false);
    if (sideObjectiveUI) sideObjectiveUI->object->SetActive(false);
}

void M3_HUD::InitObjectivesUI(const std::vector<M3_Objective*>& objectives) {
    HideGoals();
    if (Root::IsGameForTwo()) return;  // they are each other's goal
    if (defaultObjectivesPanel) defaultObjectivesPanel->SetActive(true);
    if (M3_Managers::LevelManager()->IsDuel()) {
        // A duel shows the first objective alone, in the side widget; further ones get no widget.
        if (sideObjectiveUI && !objectives.empty()) ShowGoal(*sideObjectiveUI, *objectives.front());
        return;
    }
    // A copy, from which used widgets are struck. With widgets goal, goal, moves and objectives A,
    // turn limit, B, A takes the first, the turn limit the third and B the second. An objective
    // that finds no free widget of its kind is not shown.
    Widgets free = defaultObjectivesUI;
    for (M3_Objective* const objective : objectives) {
        const auto own = std::ranges::find_if(free, [&](const auto& widget) { return IsFor(widget, objective); });
        if (own == free.end()) continue;
        ShowGoal(**own, *objective);
        free.erase(own);
    }
}

void M3_HUD::InitObjectivesUI(Root::ROOT_ObjectivesPanel& panel) {
    // This also sends a former custom panel home, which must happen before its record is
    // overwritten below.
    HideGoals();
    if (Root::IsGameForTwo()) return panel.object->SetActive(false);
    engine::Transform& place = panel.object->transform;
    // Parent, place and scale have to be noted before the panel is moved, since ReturnCustomPanel
    // restores them from here. Without a default panel it stays where it is, but is still
    // recorded.
    customObjectivesPanelData = {panel, panel.object->Parent(), place.AnchoredPosition(), place.Scale()};
    if (defaultObjectivesPanel) {
        const engine::Transform& own = defaultObjectivesPanel->transform;
        defaultObjectivesPanel->SetActive(false);
        panel.object->SetParent(defaultObjectivesPanel->Parent(), engine::Keep::Local);
        place.SetAnchoredPosition(placeOfObjectives);
        place.SetScale(own.Scale());
    }
    panel.object->SetActive(true);
    panel.Init();
}

void M3_HUD::ReturnCustomPanel() {
    // Emptying the record first makes a second call harmless, as HideGoals and Clear both come
    // through here.
    const CustomObjectivesPanelData before = std::exchange(customObjectivesPanelData, {});
    if (!before.customObjectivesPanel) return;
    Object& panel = *before.customObjectivesPanel->object;
    panel.SetActive(false);
    // With no parent on record the panel is hidden and otherwise left as it is.
    if (!before.parent) return;
    panel.SetParent(before.parent, engine::Keep::Local);
    panel.transform.SetAnchoredPosition(before.anchoredPosition);
    panel.transform.SetScale(before.localScale);
}

M3_HUD::Widgets M3_HUD::ObjectivesUI() const {
    const Ref<Root::ROOT_ObjectivesPanel>& custom = customObjectivesPanelData.customObjectivesPanel;
    return custom ? custom->ObjectivesUI() : defaultObjectivesUI;
}

void M3_HUD::SetObjectiveCompleted(Root::ROOT_Objective& objective, bool success) {
    Widgets shown = ObjectivesUI();
    // The side widget belongs to neither set, so it is added for the search. The first widget with
    // this objective takes the result; if none has it, nothing happens.
    shown.push_back(sideObjectiveUI);
    for (const Ref<ROOT_ObjectivesUI>& widget : shown)
        if (widget && widget->Objective() == &objective) return widget->SetCompleted(success);
}

}  // namespace Match3

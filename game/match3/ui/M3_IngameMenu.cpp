/*
 * Chooses the HUD for a match-3 level, and moves the selection of players with keys or gamepads
 * between the board, the panels of a duel and a pause. The two layout slots of the base hold the
 * usual HUDs, or both hold the duel's, and the board is placed to suit. Events connected in
 * Started offer pieces and buttons anew and give active players something to select. One
 * remembered selectable per player id serves both the jumps to a panel and the return from a
 * pause.
 */
#include "game/match3/ui/M3_IngameMenu.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/ui/BoardForKeys.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/duel/M3_CharactersUI.h"
#include "game/match3/ui/duel/M3_SpellButtonUI.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/Button.h"

namespace Match3 {

using Root::Managers;
using Root::ROOT_IngameMenu;
using Root::SelectableObject;

DESCRIBE(M3_IngameMenu) {
    FIELDS(switchLImage, switchRImage, switchSLImage, switchSRImage);
}

M3_IngameMenu* M3_IngameMenu::Now() {
    const Ref<M3_UIManager> screens = M3_Managers::UIManager();
    return screens ? screens->InGameMenu() : nullptr;
}

/// What was selected may be gone.
void M3_IngameMenu::Started() {
    BaseIngameMenu::Started();
    M3_Managers::EventManager()->BoardFinishedMoving.Connect(this, [this] { SetSelectableGroupOnGameplayStart(); });
    M3_Managers::EventManager()->TurnStart.Connect(this, [this] { OnTurnStart(); });
    M3_Managers::BoardManager()->PostStartSequenceEnded.Connect(this, [this] { OnBoardReady(); });
    M3_Managers::EventManager()->BoardRefilled.Connect(this, [this] { OnBoardReady(); });
}

void M3_IngameMenu::Enabled() {
    BaseIngameMenu::Enabled();
    // Selections remembered before the menu was last disabled don't carry over.
    lastSelectableObjectsByPlayerId.clear();
}

void M3_IngameMenu::StartGameplay(bool instant) {
    // Counts from a former run must be gone before play starts again.
    UsesLeft.Clear();
    BaseIngameMenu::StartGameplay(instant);
}

// The layouts

void M3_IngameMenu::InternalInit() {
    // ChooseHuds overwrites both slots, so the usual HUDs are kept here to be put back after a
    // duel.
    usualVertical = hudVertical;
    usualHorizontal = hudHorizontal;
    // Found by the name of its object. Without it a duel falls back on the usual layouts.
    Object* const duel = object->FindBelow("HUD Duel");
    hudDuel = duel ? duel->Get<M3_HUD>() : nullptr;
    if (!hudDuel) return;
    hudDuel->Init();
    hudDuel->object->SetActive(false);
}

/// The people of a duel are bound to one pair of panels, whatever shape the window gets.
void M3_IngameMenu::ChooseHuds() {
    const bool isDuel = hudDuel && M3_Managers::LevelManager()->IsDuel();
    hudVertical = isDuel ? hudDuel : usualVertical;
    hudHorizontal = isDuel ? hudDuel : usualHorizontal;
    // Hides just the HUDs that are in neither slot. Outside a duel both usual ones are spared, and
    // the base decides between them.
    for (const Ref<Root::ROOT_HUD>& other : {usualVertical, usualHorizontal, hudDuel})
        if (other && other != hudVertical && other != hudHorizontal) other->object->SetActive(false);
}

void M3_IngameMenu::ShowHudVerticalLeft() {
    // The slots must be right before the base shows a HUD from them, and the board is placed
    // afterwards, when the current HUD is known.
    ChooseHuds();
    BaseIngameMenu::ShowHudVerticalLeft();
    PlaceBoard(Mechanics::BoardType::VERTICAL);
}

void M3_IngameMenu::ShowHudHorizontalBottom() {
    ChooseHuds();
    BaseIngameMenu::ShowHudHorizontalBottom();
    PlaceBoard(Mechanics::BoardType::HORIZONTAL);
}

/// Beside the HUD, or between the panels of a duel.
void M3_IngameMenu::PlaceBoard(Mechanics::BoardType besideHUD) const {
    M3_Managers::BoardManager()->boardBordersController->SetCurrentBoard(
        hudDuel && currentHUD == hudDuel ? Mechanics::BoardType::CENTER : besideHUD);
}

// The board for keys and gamepads

namespace {

template <class Visit>
void ForEachActivePlayer(const Visit& visit) {
    // The index in this list is the player id used throughout; inactive players keep theirs but
    // are skipped.
    const auto& players = Managers::InputManager()->CurrentPlayerControllers();
    for (std::size_t i = 0; i < players.size(); ++i)
        if (players[i]->IsActive()) visit(static_cast<int>(i));
}

}  // namespace

void M3_IngameMenu::ResetBoardSelectableGroup() {
    // The pieces on offer have to be renewed before anyone selects, or a player could land on one
    // that the hints now rule out. Unlike SetSelectableGroupOnGameplayStart, this selects anew for
    // every active player, even one whose selection is still good.
    BoardForKeys::OfferAnew();
    M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    ForEachActivePlayer(&BoardForKeys::SelectAny);
}

/// While the pieces came in nobody could select anything for long.
void M3_IngameMenu::OnBoardReady() const {
    if (!M3_Managers::LevelManager()->IsDuel()) return SetSelectableGroupOnGameplayStart();
    // During a switch of turns nothing is done, since the TurnStart event will bring OnTurnStart
    // anyway.
    if (!M3_Managers::CharactersManager()->IsSwitchingTurn()) OnTurnStart();
}

void M3_IngameMenu::SetSelectableGroupOnGameplayStart() const {
    BoardForKeys::OfferAll();
    ForEachActivePlayer([](int player) {
        const SelectableObject* const selected = Managers::InputManager()->SelectedBy(player);
        // A selection that still exists and is active is left alone, so a player on a button isn't
        // pulled to the board whenever the pieces come to rest.
        if (!selected || !selected->object->IsActive()) BoardForKeys::SelectAny(player);
    });
}

void M3_IngameMenu::OnDownButtonDown(int playerId) {
    // Off the board the button leads back to it. On the board it instead drops a piece picked by
    // click and ends a selection mode that is underway.
    if (!BoardForKeys::PieceOf(Managers::InputManager()->SelectedBy(playerId))) return ReturnToBoard(playerId);
    M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    if (M3_GameplayCore& core = *M3_Managers::GameplayCore(); core.InSelectionMode) core.CancelSelectionMode();
}

// Duels

M3_CharactersUI* M3_IngameMenu::CharactersUI() const {
    M3_CharactersUI* panels = nullptr;
    // Stays null if there is no HUD yet or the current one has no such component, which is how
    // callers tell a duel from other levels.
    if (CurrentHUD()) CurrentHUD()->TryGetComponent(panels);
    return panels;
}

void M3_IngameMenu::AddPanelsToView() const {
    const M3_CharactersUI* const panels = CharactersUI();
    ROOT_IngameMenu* const screen = ROOT_IngameMenu::Now();
    if (!panels || !screen) return;
    for (const Ref<M3_CharacterStatsUI>& panel : {panels->characterStats, panels->opponentStats})
        for (const Root::Button* const button : panel->Buttons())
            if (auto* const one = button->object->Get<SelectableObject>()) screen->Offer(*one);
}

/// With something that can be done now.
void M3_IngameMenu::OnTurnStart() const {
    AddPanelsToView();
    const M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    // In the opponent's turn the panels are offered, but nobody's selection is moved.
    if (!duel.IsPlayerTurn()) return;
    ForEachActivePlayer([&duel](int player) {
        // Without an ability to cast, the player starts at the centre of the board.
        if (!TrySelectFirstReadyAbility(player, *duel.CurrentCharacter())) BoardForKeys::SelectCenter(player);
    });
}

bool M3_IngameMenu::TrySelectFirstReadyAbility(int playerId, const M3_Character& character) {
    const auto& spells = character.CharacterStatsUI->ActiveSpellButtons();
    // The first in the order of the buttons wins, not the strongest or cheapest.
    const auto ready =
        std::ranges::find_if(spells, [](const auto& one) { return one->VisualizedSpell()->CanBeCasted(); });
    if (ready == spells.end()) return false;
    auto* const selectable = (*ready)->Button()->object->template Get<SelectableObject>();
    Managers::InputManager()->SetSelectableObject(playerId, selectable);
    // The pointer serves as the answer: a ready button without a selectable counts as a failure,
    // and the caller turns to the board.
    return selectable;
}

void M3_IngameMenu::OnLeftBumper1Down(int playerId) {
    if (const M3_CharactersUI* const panels = CharactersUI()) JumpTo(*panels->characterStats, playerId);
}
void M3_IngameMenu::OnRightBumper1Down(int playerId) {
    if (const M3_CharactersUI* const panels = CharactersUI()) JumpTo(*panels->opponentStats, playerId);
}

void M3_IngameMenu::JumpTo(const M3_CharacterStatsUI& panel, int playerId) {
    // A panel without buttons has nothing to select, so the press is ignored and the picked piece
    // stays picked.
    if (panel.Buttons().empty()) return;
    M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    SelectableObject* const present = Managers::InputManager()->SelectedBy(playerId);
    // From piece A the bumper remembers A and selects in the panel. The next press of either
    // bumper finds the player off the board, selects A again and forgets it; it doesn't go on to
    // the other panel.
    if (BoardForKeys::PieceOf(present)) {
        Remember(playerId, present);
        return panel.SetSelectableObject(playerId);
    }
    ReturnToBoard(playerId);
    Remember(playerId, nullptr);
}

// Where somebody was

/// A pause also remembers who was beside it.
void M3_IngameMenu::ReturnToBoard(int playerId) const {
    SelectRemembered(playerId);
    // The remembered object may be gone, or may be a button beside the board. In both cases a
    // piece is chosen instead.
    if (!BoardForKeys::PieceOf(Managers::InputManager()->SelectedBy(playerId))) BoardForKeys::SelectAny(playerId);
}

void M3_IngameMenu::Remember(int playerId, SelectableObject* selected) {
    const auto index = static_cast<std::size_t>(playerId);
    // Grows when needed: the first entry for player 2 makes three slots, with 0 and 1 still null.
    if (lastSelectableObjectsByPlayerId.size() <= index) lastSelectableObjectsByPlayerId.resize(index + 1);
    lastSelectableObjectsByPlayerId[index] = selected;
}

void M3_IngameMenu::SelectRemembered(int playerId) const {
    const auto index = static_cast<std::size_t>(playerId);
    SelectableObject* const last =
        index < lastSelectableObjectsByPlayerId.size() ? lastSelectableObjectsByPlayerId[index].Get() : nullptr;
    // Something that the screen no longer offers is not selected; the player's present selection
    // then stays as it was.
    if (last && ROOT_IngameMenu::Now()->HasSelectableObject(*last))
        Managers::InputManager()->SetSelectableObject(playerId, last);
}

/// A question in the menu is another pause, and finds them there.
void M3_IngameMenu::SaveLastSelectableObjectForActivePlayers() {
    ForEachActivePlayer([this](int player) {
        SelectableObject* const selected = Managers::InputManager()->SelectedBy(player);
        // A selection outside the level's screen is not stored, so the earlier memory survives.
        if (selected && ROOT_IngameMenu::Now()->HasSelectableObject(*selected)) Remember(player, selected);
    });
}

void M3_IngameMenu::SelectLastSelectableObjectsForActivePlayers() const {
    // Clearing first means that a player with nothing valid to return to ends up with no
    // selection, not with one from the pause.
    Managers::InputManager()->DeselectSelectedObjects();
    ForEachActivePlayer([this](int player) { SelectRemembered(player); });
}

}  // namespace Match3

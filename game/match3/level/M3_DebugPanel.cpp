/*
 * Lets a developer choose an action and, for some actions, a piece kind, then runs that action on
 * the cell that is double-clicked. SetDoubleClickAction fills and connects the two drop-downs;
 * their handlers keep the choice in _debugDoubleClickAction and _doubleClickPieceConfig, which
 * TryToDoDoubleClickDebugActionAt reads at the click. The drop-downs are enabled by the board's
 * initialization and disabled when the gameplay is cleared. Separately, two buttons add uses to
 * boosters in the present HUD.
 */
#include "game/match3/level/M3_DebugPanel.h"

#include <algorithm>
#include <array>

#include "engine/data/Describe.h"
#include "engine/ui/DropDown.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/EnumDropDown.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/boosters/M3_DamageAtSelectedButton.h"
#include "game/match3/ui/boosters/ResetBoardButton.h"

namespace Match3 {

using enum M3_DebugPanel::DebugDoubleClickAction;

DESCRIBE(M3_DebugPanel) {
    FIELDS(doubleClickActionDropDown, pieceTypeDropDown, addDamageButton, addResetButton);
}

namespace {

/// Matches as if a player had brought the piece there.
void MatchFrom(Piece& piece) {
    // Static pieces are passed over, so no match starts from them.
    if (!piece.IsStatic()) M3_Managers::PieceMovementManager()->MatchGroupFrom(piece);
}

/// What stands beside the cell is hit, as by a match of that kind on it.
void NotifyOfFakeMatch(const Cell& index, const PieceTypeId& type) {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // A cell without a node hits nothing, even where its neighbours have nodes.
    if (!board.NodeAt(index)) return;
    const DamageInstance damage(DamageType::NeighMatch, type);
    // Diagonals and the cell itself are left out: for {3, 3} the hits go to {2, 3}, {4, 3}, {3, 2}
    // and {3, 4}.
    for (const Cell& step : {Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 1}})
        if (M3_Node* const neighbour = board.NodeAt(index + step)) neighbour->CreateDamageAction(damage).Invoke();
}

/// One more use for the button in the present HUD. Each level has a HUD of its own.
template <class Button>
void AddUseTo(Ref<Button>& button) {
    const Root::ROOT_HUD* const hud = M3_Managers::UIManager()->CurrentHUD();
    // The remembered button is looked up again when it is missing or inactive, since it may belong
    // to an earlier HUD. Without a HUD it becomes null and the click adds nothing.
    if (!button || !button->object->IsActive()) button = hud ? hud->object->GetBelow<Button>() : nullptr;
    if (button) button->AddUse();
}

}  // namespace

void M3_DebugPanel::Created() {
    BaseDebugPanel::Created();
    if (addDamageButton) addDamageButton->clicked.Connect(this, &M3_DebugPanel::OnAddDamageButtonClicked);
    if (addResetButton) addResetButton->clicked.Connect(this, &M3_DebugPanel::OnAddResetButtonClicked);
}

void M3_DebugPanel::OnAddDamageButtonClicked() {
    AddUseTo(_damageButton);
}

void M3_DebugPanel::OnAddResetButtonClicked() {
    AddUseTo(_resetBoardButton);
}

// The choice

void M3_DebugPanel::SetDoubleClickAction() {
    // The handlers connected below use both drop-downs without checking them, so nothing is
    // connected unless both are set.
    if (!doubleClickActionDropDown || !pieceTypeDropDown) return;
    Root::EnumDropDown::FillWithEnum<DebugDoubleClickAction>(*doubleClickActionDropDown);
    doubleClickActionDropDown->changed.Connect(this, [this](int) { OnActionChosen(); });
    pieceTypeDropDown->changed.Connect(this, [this](int) { OnPieceChosen(); });
    // The kinds may not be known yet at this point, so the list is also built when their ids
    // become ready.
    M3_Managers::PiecesManager()->OnPiecesIdsInitialized.Connect(this, &M3_DebugPanel::RebuildPieces);
    M3_Managers::EventManager()->BoardInitialized.Connect(this, &M3_DebugPanel::OnBoardInitialized);
    Root::Managers::EventManager()->LevelGameplayClear.Connect(this, &M3_DebugPanel::OnLevelGameplayClear);
    // Called directly so that both drop-downs start disabled, until a board is initialized.
    OnLevelGameplayClear();
}

void M3_DebugPanel::OnActionChosen() {
    Root::EnumDropDown::TryParseEnumValue(*doubleClickActionDropDown, _debugDoubleClickAction);
    // The action is already stored here; only the list of kinds has to wait for the ids.
    if (!M3_Managers::PiecesManager()->PiecesIdsInitialized()) return;
    pieceTypeDropDown->SetInteractable(ShowDebugDoubleClickPieceId());
    // The list depends on the action, so a new action needs a new list.
    if (ShowDebugDoubleClickPieceId()) RebuildPieces();
}

void M3_DebugPanel::OnPieceChosen() {
    if (M3_Managers::PiecesManager()->PiecesIdsInitialized() && ShowDebugDoubleClickPieceId()) RefreshChosenPiece();
}

bool M3_DebugPanel::ShowDebugDoubleClickPieceId() const {
    constexpr std::array withPiece{ForcePieceChange, ForcePieceChangeWithMatch, FakeMatchNotify,
                                   DestroyAndFakeMatchNotify};
    return std::ranges::find(withPiece, _debugDoubleClickAction) != withPiece.end();
}

// Worked out anew on each call, so it follows the current configuration and action. It is empty
// without a configuration.
std::vector<PieceConfig*> M3_DebugPanel::DebugPiecesIds() const {
    const Ref<M3_MainConfig> config = M3_MainConfig::Current();
    if (!config || !config->boardPiecesConfig) return {};
    const auto isOffered = [this](const PieceConfig* piece) {
        if (!piece || !piece->TypeId) return false;
        // A forced match offers only kinds that can match and aren't destroyed by a swap. Other
        // actions accept every kind with a valid id.
        const bool mustMatch = _debugDoubleClickAction == ForcePieceChangeWithMatch;
        return !mustMatch || (M3_Managers::PiecesManager()->IsMatchable(piece->TypeId) && !piece->destroyOnSwap);
    };
    std::vector<PieceConfig*> pieces;
    std::ranges::copy_if(config->boardPiecesConfig->piecesConfigs, std::back_inserter(pieces), isOffered);
    return pieces;
}

void M3_DebugPanel::RebuildPieces() {
    std::vector<std::string> names;
    for (const PieceConfig* const piece : DebugPiecesIds()) names.push_back(piece->TypeId.ToString());
    // The earlier choice is looked up by name, so it survives a rebuild if it is still offered;
    // otherwise the first entry is taken. With B chosen, the list A, B, C gives index 1, and the
    // list A, C gives 0.
    const std::string chosen = _doubleClickPieceConfig ? _doubleClickPieceConfig->TypeId.ToString() : "";
    const auto place = std::ranges::find(names, chosen);
    const int index = place == names.end() ? 0 : static_cast<int>(place - names.begin());
    pieceTypeDropDown->SetOptions(std::move(names));
    // The index is set quietly, so the stored kind is brought up to date by the direct call after
    // it.
    pieceTypeDropDown->SetQuietly(index);
    RefreshChosenPiece();
}

void M3_DebugPanel::RefreshChosenPiece() {
    const std::vector<PieceConfig*> pieces = DebugPiecesIds();
    // Compared by the text of the ids, the same text that RebuildPieces puts into the options.
    const auto chosen = std::ranges::find(pieces, pieceTypeDropDown->Chosen(),
                                          [](const PieceConfig* piece) { return piece->TypeId.ToString(); });
    // If no name fits, as with an empty list, the previous kind stays stored.
    if (chosen != pieces.end()) _doubleClickPieceConfig = *chosen;
}

void M3_DebugPanel::OnBoardInitialized() {
    doubleClickActionDropDown->SetInteractable(true);
    pieceTypeDropDown->SetInteractable(ShowDebugDoubleClickPieceId());
}

void M3_DebugPanel::OnLevelGameplayClear() {
    doubleClickActionDropDown->SetInteractable(false);
    pieceTypeDropDown->SetInteractable(false);
}

// What it does

bool M3_DebugPanel::TryToDoDoubleClickDebugActionAt(const Cell& index) const {
    if (_debugDoubleClickAction == None || !M3_Managers::BoardManager()) return false;
    const bool needsPiece = ShowDebugDoubleClickPieceId() || _debugDoubleClickAction == DestroyAllOfType;
    // A stored kind is passed to every action, even one that ignores it. Without a stored kind, an
    // action that needs one does nothing, yet the click still counts as used.
    if (_doubleClickPieceConfig)
        DoActionAt(index, _doubleClickPieceConfig->TypeId);
    else if (!needsPiece)
        DoActionAt(index, {});
    return true;
}

void M3_DebugPanel::DoActionAt(const Cell& index, const PieceTypeId& type) const {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    Piece* piece = nullptr;
    switch (_debugDoubleClickAction) {
        case None: return;
        case ForcePieceChange: return board.Spawning().ForceChangeValueAtPoint(index, type);
        case ForcePieceChangeWithMatch:
            // piece is read only after the change has reported success.
            if (board.Spawning().TryToForceChangeValueAt(index, type, piece)) MatchFrom(*piece);
            return;
        case DestroyOne: return board.TryToDoDamageAtPoint(index);
        case DestroyHorizontally: return board.DestroyPieceLine(index, true);
        case DestroyVertically: return board.DestroyPieceLine(index, false);
        case Destroy9: return board.DestroySurroundingPieces(index, 1);
        case DestroyAll: return board.DestroyAllPieces();
        case FakeMatchNotify: return NotifyOfFakeMatch(index, type);
        // The cell is damaged first, so its neighbours are notified after that hit.
        case DestroyAndFakeMatchNotify: board.TryToDoDamageAtPoint(index); return NotifyOfFakeMatch(index, type);
        case DestroyAllOfType: return board.DestroyAllPiecesOfType(type);
        case TryToForceMatch:
            // A cell without a node or without a piece is passed over.
            if (const M3_Node* const node = board.NodeAt(index); node && node->TryGetPiece(piece))
                MatchFrom(*piece);
    }
}

}  // namespace Match3

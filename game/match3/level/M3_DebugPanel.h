#pragma once

#include <vector>

#include "game/debug/BaseDebugPanel.h"
#include "game/match3/core/Cells.h"

namespace engine {
class Button;
class DropDown;
}  // namespace engine

namespace Match3 {

class M3_DamageAtSelectedButton;
class M3_ResetBoardButton;
class PieceConfig;
class PieceTypeId;

/// The tools for a match-3 level: what a double click on the board does, and more uses for the buttons that strike
/// a cell or bring new pieces.
class M3_DebugPanel : public Mechanics::BaseDebugPanel {
    DESCRIBED(M3_DebugPanel, Mechanics::BaseDebugPanel)
public:
    enum class DebugDoubleClickAction {
        None = 0,
        ForcePieceChange = 1,
        ForcePieceChangeWithMatch = 2,
        DestroyOne = 3,
        DestroyHorizontally = 4,
        DestroyVertically = 5,
        Destroy9 = 6,
        DestroyAll = 7,
        FakeMatchNotify = 8,  ///< only those beside the cell notice
        DestroyAndFakeMatchNotify = 9,
        DestroyAllOfType = 10,
        TryToForceMatch = 11
    };

    void Created() override;
    /// False when nothing is chosen: then it is the player's double click.
    bool TryToDoDoubleClickDebugActionAt(const Cell& index) const;

protected:
    void InitButtons() override { SetDoubleClickAction(); }

private:
    // The choice
    void SetDoubleClickAction();
    void OnActionChosen();
    void OnPieceChosen();
    bool ShowDebugDoubleClickPieceId() const;
    std::vector<PieceConfig*> DebugPiecesIds() const;
    void RebuildPieces();
    void RefreshChosenPiece();
    void OnBoardInitialized();
    void OnLevelGameplayClear();

    void DoActionAt(const Cell& index, const PieceTypeId& type) const;
    void OnAddDamageButtonClicked();
    void OnAddResetButtonClicked();

    Ref<engine::DropDown> doubleClickActionDropDown;
    Ref<engine::DropDown> pieceTypeDropDown;
    Ref<engine::Button> addDamageButton;
    Ref<engine::Button> addResetButton;

    Ref<M3_DamageAtSelectedButton> _damageButton;
    Ref<M3_ResetBoardButton> _resetBoardButton;
    DebugDoubleClickAction _debugDoubleClickAction = DebugDoubleClickAction::None;
    Ref<PieceConfig> _doubleClickPieceConfig;
};

}  // namespace Match3

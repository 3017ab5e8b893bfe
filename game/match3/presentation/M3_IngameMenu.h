#pragma once

#include "game/match3/presentation/M3_HUD.h"
#include "game/mechanics/BaseIngameMenu.h"

namespace Mechanics {
enum class BoardType;
}
namespace Root {
class SelectableObject;
}

namespace Match3 {

/// The menu in a match-3 level, with the HUD in two layouts. It also leads players without a pointer over the
/// board: what they reach there, where they begin, and where they go on after a pause.
class M3_IngameMenu : public Mechanics::BaseIngameMenu<M3_HUD> {
    DESCRIBED(M3_IngameMenu, Mechanics::BaseIngameMenu<M3_HUD>)
public:
    bool HandlesFadeInOnStart() const override { return true; }
    void Started() override;
    void Enabled() override;

    void ShowHudVerticalLeft() override;
    void ShowHudHorizontalBottom() override;

    // The board for keys and gamepads
    /// Anew: while hints are shown only those pieces can be reached that have a move.
    void ResetBoardSelectableGroup();
    /// Whoever has nothing selected begins on the board.
    void SetSelectableGroupOnGameplayStart() const;
    void SaveLastSelectableObjectForActivePlayers();
    void SelectLastSelectableObjectsForActivePlayers() const;
    /// Back to the board.
    void OnDownButtonDown(int playerId) override;

private:
    void OnLayoutChosen(Mechanics::BoardType board) const;
    static void RemoveBoardObjectsFromView();
    static void AddBoardObjectsToView();
    static void SelectFirstAvailableBoardNode(int playerId);

    std::vector<Ref<Root::SelectableObject>> lastSelectableObjectsByPlayerId;
};

}  // namespace Match3

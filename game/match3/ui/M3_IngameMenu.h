#pragma once

#include "game/match3/ui/M3_HUD.h"
#include "game/mechanics/BaseIngameMenu.h"

namespace Mechanics {
enum class BoardType;
}
namespace Root {
class SelectableObject;
}  // namespace Root

namespace Match3 {

class M3_Character;
class M3_CharactersUI;
class M3_CharacterStatsUI;

/// The menu in a match-3 level, with the HUD in two layouts and one for duels. It also leads players without a
/// pointer to the board, between it and the duellists' panels, and after a pause back to where they were.
class M3_IngameMenu : public Mechanics::BaseIngameMenu<M3_HUD> {
    DESCRIBED(M3_IngameMenu, Mechanics::BaseIngameMenu<M3_HUD>)
public:
    // Pictures of the buttons that lead to the panels of a duel; the last two for a gamepad that two players share
    Ref<Sprite> switchLImage;
    Ref<Sprite> switchRImage;
    Ref<Sprite> switchSLImage;
    Ref<Sprite> switchSRImage;
    OrderedMap<std::string, int> UsesLeft;  ///< of the aids that this level gives, by the names of their buttons

    /// None before the game's menus are made.
    static M3_IngameMenu* Now();
    bool HandlesFadeInOnStart() const override { return true; }
    void Started() override;
    void Enabled() override;
    void StartGameplay(bool instant) override;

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

    // Duels
    // Between the board and a panel, there and back
    void OnLeftBumper1Down(int playerId) override;
    void OnRightBumper1Down(int playerId) override;

protected:
    void InternalInit() override;

private:
    void ChooseHuds();
    /// None in other levels.
    M3_CharactersUI* CharactersUI() const;
    void AddPanelsToView() const;
    void OnBoardReady() const;
    void OnTurnStart() const;
    static bool TrySelectFirstReadyAbility(int playerId, const M3_Character& character);
    void PlaceBoard(Mechanics::BoardType besideHUD) const;
    void JumpTo(const M3_CharacterStatsUI& panel, int playerId);
    void Remember(int playerId, Root::SelectableObject* selected);
    void ReturnToBoard(int playerId) const;
    void SelectRemembered(int playerId) const;

    std::vector<Ref<Root::SelectableObject>> lastSelectableObjectsByPlayerId;
    Ref<Root::ROOT_HUD> hudDuel;  ///< in place of both others
    Ref<Root::ROOT_HUD> usualVertical;
    Ref<Root::ROOT_HUD> usualHorizontal;
};

}  // namespace Match3

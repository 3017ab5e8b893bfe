#pragma once

#include "engine/ui/Widget.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/ui/M3_HardFailPopup.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "tests/game/LevelGame.h"

namespace Match3 {

/// The game itself in a level of the fish market.
class Match3Game : public Root::LevelGame {
protected:
    using LevelGame::LevelGame;

    /// Until the first move can be made.
    void Begin(const std::string& id) {
        PlayLevel(id);
        AwaitTurn();
    }
    void AwaitTurn() {
        Await([] { return !M3_Managers::GameplayCore()->BlockPlayerGameplayInput(); });
    }
    /// What a player is asked after a lost level.
    static M3_HardFailPopup& Question() {
        M3_HardFailPopup* question = nullptr;
        Root::Managers::UIManager()->TryGetUIElement(question);
        return *Ref(question);
    }
    void Answer(bool tryAgain) {
        Await([] { return Question().IsOpen; });
        Step(60);
        (tryAgain ? Question().confirmButton : Question().declineButton)->Click();
        if (!tryAgain) return ReachMap();
        Await([] { return !M3_Managers::LevelManager()->IsDuringGameplay(); });
        AwaitPlay();
        AwaitTurn();
    }
    static Object& Content() { return *Root::Managers::AssetsManager()->ContentObject; }
    /// The level's first goal of this kind.
    template <class TObjective>
    static TObjective& Goal() {
        return *Content().GetBelow<TObjective>();
    }
};

}  // namespace Match3

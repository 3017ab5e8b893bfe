#pragma once

#include <gmock/gmock.h>

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/data/sheets/SheetReader.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_ConfigManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/GroupConfig.h"
#include "game/match3/pieces/LayerPieceConfig.h"
#include "game/match3/pieces/M3_BombPiece.h"
#include "game/match3/pieces/M3_DamageFilter.h"
#include "game/match3/pieces/M3_LineDestroyPiece.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_StageForegroundPiece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/pieces/PiecesMergesConfig.h"
#include "game/match3/pieces/SpecialPieces.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "tests/Mistakes.h"

namespace Match3 {

/// The level manager with tables that a test gives it.
class DrawnLevel : public M3_LevelManager {
    DESCRIBED(DrawnLevel, M3_LevelManager)
public:
    void Begin(std::shared_ptr<M3_LevelDataSheet> board) {
        boardLevelDataSheet = std::move(board);
        isDuringGameplay = true;
    }
};

/// What is wrong with a board at rest; empty for a good one.
std::string MistakeOn(const M3_BoardManager& board);

/// A board without a game around it, drawn as text: a letter for each kind of piece, "." for any, "_" for no cell.
/// The kinds are a to f; "-" and "|" clear a row and a column, "*" is a bomb, and "#" is a block that never moves.
/// Cells may lie under a crate ("2": two hits), which holds the piece.
class BoardTest : public testing::Test {
protected:
    BoardTest();
    ~BoardTest() override;

    /// Which pieces come later is up to the weights of the first kinds.
    void Draw(const std::vector<std::string>& rows, const std::vector<std::string>& crates = {}, int kinds = 5);
    /// The same, up to the moment when the player may begin.
    void Begin(const std::vector<std::string>& rows, const std::vector<std::string>& crates = {}, int kinds = 5) {
        Draw(rows, crates, kinds);
        ASSERT_TRUE(StepUntil([this] { return !core->BlockPlayerGameplayInput(); }));
    }
    void Step(int frames = 1) {
        for (int i = 0; i < frames; ++i) world.Step();
    }
    template <class Test>
    bool StepUntil(const Test& test, int frames = 3000) {
        for (; frames > 0 && !test(); --frames) world.Step();
        return test();
    }
    /// Until nothing has moved for some frames and the player may go on.
    bool Settle();
    std::vector<std::string> Drawn() const;
    char LetterAt(const Cell& cell) const;
    PieceTypeId Type(char letter) const;
    std::string Mistake() const { return MistakeOn(*board); }

    template <class T>
    T& Manager() {
        return Object::Create("Manager").Add<T>();
    }

    engine::World world;
    engine::Mistakes mistakes;
    Ref<M3_BoardManager> board;
    Ref<M3_PieceMovementManager> movements;
    Ref<M3_GameplayCore> core;
    Ref<M3_EventManager> events;
    Ref<M3_MainConfig> config;

private:
    struct Kind {
        char letter;
        std::string name;
        std::unique_ptr<PieceConfig> config;
    };
    template <class TPiece>
    TPiece& AddKind(char letter, const char* name, bool moves = true);
    void MakeCatalogue();
    void AddShape(const char* name, std::vector<std::string> rows, char created);

    Ref<DrawnLevel> level;
    std::vector<Kind> kinds;
    M3_DamageFilter filter;
    BoardPiecesConfig catalogue;
    ForegroundPieceConfig crate;
    PiecesConfigsCollection colours;
    GroupsConfig groups;
    PiecesMergesConfig merges;
    std::vector<std::unique_ptr<engine::Asset>> assets;
};

}  // namespace Match3

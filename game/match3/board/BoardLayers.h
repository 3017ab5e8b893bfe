#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/match3/board/M3_BackgroundNode.h"
#include "game/match3/board/M3_ForegroundNode.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class BackgroundPieceConfig;
class ILayerPieceSourceSpawn;
class M3_BoardManager;

/// What lies behind the pieces of the board, and what before them: moss, ice, crates. Each cell of the board has
/// one in both layers. The level's table says what they hold at first; a goal may cover the rest of the background.
class BoardLayers {
public:
    template <class TNode>
    using Layer = std::vector<std::unique_ptr<TNode>>;

    explicit BoardLayers(M3_BoardManager& board) : board(board) {}

    /// Empty cells, behind and before those of the board.
    void Create();
    void SpawnStartingPiecesOnForeground();
    void SpawnStartingPiecesOnBackground();
    void Clear();

    // Row by row, without the cells that the board leaves out
    const Layer<M3_BackgroundNode>& Background() const { return background; }
    const Layer<M3_ForegroundNode>& Foreground() const { return foreground; }

    void SpawnNewBackgroundPiece(const PieceTypeId& type, M3_BackgroundNode& node) const;
    void SpawnNewForegroundPiece(const PieceTypeId& type, M3_ForegroundNode& node) const;
    /// Fills the cell of a piece that was cleared: as its kind says, else with what a goal covers the board with.
    void TrySpawnNewBackgroundPieceFromPiece(const BackgroundPiece& destroyed) const;

    void AddFillingBackgroundSource(ILayerPieceSourceSpawn* source);
    void ClearFillingBackgroundSources() { fillingSources.clear(); }

private:
    bool TryGetBackgroundPieceConfigFromSources(const M3_BackgroundNode& node,
                                                BackgroundPieceConfig*& config) const;

    M3_BoardManager& board;
    Layer<M3_BackgroundNode> background;
    Layer<M3_ForegroundNode> foreground;
    std::vector<Ref<ILayerPieceSourceSpawn>> fillingSources;
};

}  // namespace Match3

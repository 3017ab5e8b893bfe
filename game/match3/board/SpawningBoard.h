#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "game/core/RemovableAtIterationList.h"
#include "game/match3/board/M3_BackgroundNode.h"
#include "game/match3/board/M3_ForegroundNode.h"
#include "game/match3/board/SpawnBag.h"
#include "game/mechanics/board/BoardManager.h"

namespace Root {
class ROOT_LevelSettings;
}  // namespace Root

namespace Match3 {

class BackgroundPieceConfig;
class ILayerPieceSourceSpawn;
class IPiecesSourceSpawn;
class M3_LevelDataSheet;
class M3_MainConfig;
class PieceMovement;

/// The board as a place that pieces come to: its cells with the layers behind and before them, what is in play, and
/// of which kind the next piece is. MatchingBoard goes on from here.
class SpawningBoard : public Mechanics::BoardManager<M3_Node> {
    DESCRIBED(SpawningBoard, Mechanics::BoardManager<M3_Node>)
public:
    // Depths within the layers
    static constexpr float BACKGROUND_LOCAL_POS_Z = 2;
    static constexpr float NODES_LOCAL_POS_Z = 1;
    static constexpr float BACK_PIECES_LOCAL_POS_Z = -1;
    static constexpr float PIECES_LOCAL_POS_Z = -2;
    static constexpr float FORE_PIECES_LOCAL_POS_Z = -3;

    template <class TNode>
    using Layer = std::vector<std::unique_ptr<TNode>>;

    static M3_MainConfig* MainConfig();
    static M3_LevelDataSheet* LevelDataSheet();
    /// What the level's table says of a cell; empty for nothing.
    static std::string NameAt(std::string_view layerId, const Cell& cell);
    /// Chance on the board and nowhere else, so that the same moves always lead to the same board.
    engine::Random& Chance() { return chance; }

    // What is in play
    const Root::RemovableAtIterationList<Ref<Piece>>& Pieces() const { return pieces; }
    const Root::RemovableAtIterationList<Ref<PieceMovement>>& PiecesMovement() const { return piecesMovement; }
    const std::vector<Ref<M3_Node>>& Spawners() const { return spawners; }        ///< by column
    const std::vector<Ref<M3_Node>>& BottomNodes() const { return bottomNodes; }  ///< by column
    /// Row by row, without the cells that the board leaves out.
    const Layer<M3_BackgroundNode>& BackgroundLayer() const { return backgroundLayer; }
    const Layer<M3_ForegroundNode>& ForegroundLayer() const { return foregroundLayer; }
    void AddPiece(Piece& piece);
    void RemovePiece(Piece& piece);
    /// The cell that it leaves is filled.
    static void OnPieceMovementStart(const Piece* piece);
    bool TryGetTypeAtPoint(const Cell& cell, PieceTypeId& type) const;

    // Which kinds come
    void UpdatePiecesSpawnProbability(const Root::ROOT_LevelSettings& settings);
    bool TryGetSpawnProbability(const PieceTypeId& type, int& weight) const {
        return bag.TryGetWeight(type, weight);
    }
    void StartSpawning(const PieceTypeId& type) { bag.Start(type); }
    void StopSpawning(const PieceTypeId& type) { bag.Stop(type); }
    void IncreaseTypeProbability(const PieceTypeId& type) { bag.Increase(type); }
    void UpdateSpawningTypesRandomized() { bag.StartAll(); }
    void AddSpawnPositionCondition(const PieceTypeId& type, SpawnBag::Condition condition) {
        bag.AddCondition(type, std::move(condition));
    }
    PieceTypeId GetNextRandomPieceId();
    PieceTypeId GetRandomPieceTypeForPosition(const Cell& cell);

    // The first pieces of a level may come from fewer kinds.
    void AddPiecesSourceSpawn(IPiecesSourceSpawn* source);
    void SetSpawnStartingPieces();

    // Pieces come to a cell, removing what stood there. None when there is no such piece.
    Piece* SpawnNewPiece(const PieceTypeId& type, M3_Node& node) { return SpawnNewPiece(type, node, node.Index); }
    /// Appears at another place, which may lie outside the board.
    Piece* SpawnNewPiece(const PieceTypeId& type, M3_Node& node, const Cell& spawnPosition, Vector2 offset = {});
    /// And falls from there into its cell.
    Piece* SpawnPieceAt(M3_Node& node, const PieceTypeId& type) { return SpawnPieceAt(node, type, node.Index); }
    Piece* SpawnPieceAt(M3_Node& node, const PieceTypeId& type, const Cell& spawnPosition);
    Piece* SpawnFromSpawner(M3_Node& spawner);
    /// A piece from above is about to take the cell.
    bool WillBeFilledSoon(const Cell& cell) const;

    void ForcePieceRemoveAtPoint(const Cell& cell) const;
    /// Another piece in place of the one that is there, where it is.
    bool TryToForceChangeValueAt(const Cell& cell, const PieceTypeId& type, Piece*& newPiece);
    /// The same, and it may match then.
    void ForceChangeValueAtPoint(const Cell& cell, const PieceTypeId& type);

    // The layers behind and before the pieces
    void AddFillingBackgroundSource(ILayerPieceSourceSpawn* source);
    void ClearFillingBackgroundSources() { backgroundSources.clear(); }
    bool TryGetBackgroundPieceConfigFromSources(const M3_BackgroundNode& node,
                                                BackgroundPieceConfig*& config) const;
    void SpawnNewBackgroundPiece(const PieceTypeId& type, M3_BackgroundNode& node, Object* parent,
                                 const std::string& layerId) const;
    void SpawnNewForegroundPiece(const PieceTypeId& type, M3_ForegroundNode& node, Object* parent,
                                 const std::string& layerId) const;
    /// What the piece's kind leaves behind, else what covers the board.
    void TrySpawnNewBackgroundPieceFromPiece(const BackgroundPiece& destroyed) const;

protected:
    /// In the name of the level's table.
    static void ReportSheetError(const std::string& problem);

    std::vector<Ref<M3_Node>> spawners;
    std::vector<Ref<M3_Node>> bottomNodes;
    Layer<M3_BackgroundNode> backgroundLayer;
    Layer<M3_ForegroundNode> foregroundLayer;
    Root::RemovableAtIterationList<Ref<Piece>> pieces;
    Root::RemovableAtIterationList<Ref<PieceMovement>> piecesMovement;
    SpawnBag bag;
    engine::Random chance;

private:
    void FillPredeterminedSpawnQueue(const Root::ROOT_LevelSettings& settings);
    void GrowIn(Piece& piece) const;
    PieceTypeId Reported(const PieceTypeId& type);

    std::vector<Ref<IPiecesSourceSpawn>> piecesSpawnSources;
    std::vector<Ref<ILayerPieceSourceSpawn>> backgroundSources;
    bool isEmptyBagReported = false;
};

}  // namespace Match3

#pragma once

#include <utility>
#include <vector>

#include "engine/data/Event.h"
#include "engine/scene/Template.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/core/Cells.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class M3_BoardManager;

/// Pieces of one kind that match together, and what their match leaves behind.
class MatchedGroup {
public:
    /// What a group leaves behind besides a piece.
    using ObjectToSpawn = std::pair<Template<Object>, int>;
    struct Outcome {
        Match3::PieceTypeId pieceToSpawn;
        ObjectToSpawn objectToSpawn;
        const engine::Event<>* onMatch = nullptr;  ///< stands in the settings, which outlive the group
    };

    MatchedGroup() = default;
    MatchedGroup(const Match3::PieceTypeId& type, Cells positions)
        : PieceTypeId(type), positions(std::move(positions)) {}

    Match3::PieceTypeId PieceTypeId;
    std::vector<Ref<Piece>> Pieces;  ///< those that can move
    /// A match on its way to one of the pieces.
    struct Hit {
        Ref<Piece> piece;
        M3_Node::DamageAction action;
    };
    std::vector<Hit> DamageActions;

    const Cells& Positions() const { return positions; }
    int PiecesCount() const { return static_cast<int>(positions.Count()); }
    void SetPositions(Cells newPositions) { positions = std::move(newPositions); }

    /// The first shape that fits decides; later ones change nothing.
    void Init(const Outcome& newOutcome);
    bool Initialized() const { return initialized; }
    bool TryGetPieceToSpawn(Match3::PieceTypeId& type) const;
    bool TryGetObjectToSpawn(ObjectToSpawn& object) const;

    void FillPieces(const M3_BoardManager& board);
    /// Aims a match at each of its pieces.
    void CreateDamageActions();
    void OnMatch() const;

private:
    Cells positions;
    Outcome outcome;
    bool initialized = false;
};

}  // namespace Match3

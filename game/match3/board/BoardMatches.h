#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/match3/core/Cells.h"

namespace Match3 {

class M3_BoardManager;
class M3_MainConfig;
class M3_Node;
class MatchedGroup;
class Piece;

/// What becomes of the groups that match, and of the gaps they leave. Whatever stands beside a group is hit; its
/// pieces burst, or run together where something new comes from them; then others fall in from above or from aside,
/// and may match in their turn. M3_PieceMovementManager goes on from here, with the player's moves.
class BoardMatches : public Component {
    DESCRIBED(BoardMatches, Component)
public:
    engine::Event<> onPostFallMatch;  ///< a fallen piece has arrived and matches

    void OnPieceMovementStop(Piece& piece) { MatchGroupFrom(piece); }
    /// A piece has become another one where it lies. What matches now does so when all are exchanged.
    void OnPieceChanged() { hasChanged = true; }
    void MatchGroupFrom(Piece& piece);
    /// What the group creates appears on the bonus tile, where the player's piece has arrived, else anywhere in it.
    /// The callback always runs, once.
    void DoGroupMatch(std::shared_ptr<MatchedGroup> group, std::optional<Cell> bonusTilePosition,
                      std::function<void()> callback);
    /// Something above the emptied cell begins to fall, straight down or from aside.
    void MovePieceToFill(const Cell& start);

protected:
    using Group = std::shared_ptr<MatchedGroup>;

    /// Until it is released nothing falls into the group, and nobody else takes its pieces.
    void Reserve(MatchedGroup& group) const;
    void Release(const MatchedGroup& group) const;
    // What others have missed as they fell: pieces with a way down, and groups. Once a frame, while nothing moves;
    // true when there was anything
    bool StartLeftBehind() const;
    bool MatchLeftBehind();

    Ref<M3_BoardManager> boardManager;
    Ref<M3_MainConfig> mainConfig;
    bool hasChanged = false;
    int fallenGroups = 0;  ///< since the board last rested

private:
    /// Where nearly all new pieces are of one kind, they would match for ever.
    static constexpr int mostFallenGroups = 50;

    struct Creation;

    Routine MatchRoutine(Group group, Creation creation, std::function<void()> callback);
    void DamageNeighbours(const MatchedGroup& group) const;
    void Collapse(const MatchedGroup& group, Vector2 end) const;
    static bool IsAnimated(const MatchedGroup& group);
    bool TryStartDiagonally(const M3_Node& node) const;
};

}  // namespace Match3

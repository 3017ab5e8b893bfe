/*
 * Carries out matches and starts the falls that close the gaps. A fallen piece comes in through
 * MatchGroupFrom, which reserves its group, hands it to DoGroupMatch and releases it in the
 * callback. DoGroupMatch settles where something new shall appear, and MatchRoutine then does the
 * damage, waiting first for the pieces to run together if need be. MovePieceToFill looks for one
 * piece to send towards an empty cell. StartLeftBehind and MatchLeftBehind pick up what was
 * missed, and fallenGroups limits the matches of both paths.
 */
#include "game/match3/board/BoardMatches.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/SpecialPieces.h"

namespace Match3 {

DESCRIBE(BoardMatches) {
    FIELDS(onPostFallMatch);
}

// Matches

void BoardMatches::Reserve(MatchedGroup& group) const {
    // Needs a Release with the same group later, or the cells stay closed to falling pieces.
    for (const Cell& cell : group.Positions())
        if (M3_Node* const node = boardManager->NodeAt(cell)) node->BlockFilling();
    group.CreateDamageActions();
}

void BoardMatches::Release(const MatchedGroup& group) const {
    for (const Cell& cell : group.Positions())
        if (M3_Node* const node = boardManager->NodeAt(cell)) node->UnblockFilling();
}

void BoardMatches::MatchGroupFrom(Piece& piece) {
    M3_Node* node = nullptr;
    Group group;
    // The limit is checked before any group is searched for. With 49 groups counted one more is
    // taken, the fiftieth; after that a fallen piece doesn't match.
    if (fallenGroups >= mostFallenGroups || piece.IsNotMatchable() || !piece.TryGetNode(node) ||
        !boardManager->Groups().TryGetMatchedGroup(*node, group))
        return;
    ++fallenGroups;
    Reserve(*group);
    DoGroupMatch(group, {}, [this, group] { Release(*group); });
    onPostFallMatch.Raise();
}

struct BoardMatches::Creation {
    Ref<M3_Node> node;  ///< none when the group creates nothing
    PieceTypeId piece;
    MatchedGroup::ObjectToSpawn object;
};

void BoardMatches::DoGroupMatch(Group group, std::optional<Cell> bonusTilePosition,
                                std::function<void()> callback) {
    if (!group) return callback();
    Creation creation;
    // Asked ahead of the condition below, where finding an object would otherwise skip this call
    // and lose the piece.
    const bool createsPiece = group->TryGetPieceToSpawn(creation.piece);
    if (group->TryGetObjectToSpawn(creation.object) || createsPiece) {
        std::vector<M3_Node*> places;
        for (const Cell& cell : group->Positions())
            if (M3_Node* const node = boardManager->NodeAt(cell); node && !node->ForegroundExists())
                places.push_back(node);
        // The bonus tile counts only if it lies in the group, but then even under a cover; the
        // random choice takes uncovered cells alone. With neither, the node stays empty and
        // nothing is created.
        if (bonusTilePosition && group->Positions().Contains(*bonusTilePosition))
            creation.node = boardManager->NodeAt(*bonusTilePosition);
        else if (!places.empty())
            creation.node = boardManager->Chance().Pick(places);
    }
    Running match;
    // If the routine can't be started it won't call back, and a reserved group would stay blocked.
    if (!Root::GameplayRoutines::TryStartGameplayCoroutine(*this, MatchRoutine(group, creation, callback), match))
        callback();
}

// Takes its arguments by value, because it goes on after the caller has returned. The order
// matters: neighbours are hit first, then the group's own pieces go, then the new piece takes its
// cell, and only then does the callback let others fall in.
Routine BoardMatches::MatchRoutine(Group group, Creation creation, std::function<void()> callback) {
    DamageNeighbours(*group);
    group->OnMatch();
    M3_Managers::EventManager()->OnGroupMatched(group.get());

    const bool createsPiece = creation.node && creation.piece;
    if (creation.node) {
        Collapse(*group, creation.node->AnchoredPosition());
        co_await Until([group] { return !IsAnimated(*group); });
        if (!creation.node) co_return;  // somebody has left the level
        for (int i = 0; creation.object.first && i < creation.object.second; ++i)
            creation.object.first.Copy(boardManager->boardParent)
                ->transform.SetAnchoredPosition(creation.node->AnchoredPosition());
    }
    for (auto& [piece, action] : group->DamageActions) {
        M3_Node* node = nullptr;
        // What becomes a part of something new doesn't burst.
        if (createsPiece && piece && piece->TryGetNode(node) && !node->ForegroundExists() &&
            piece->CanReceive(action.DamageInstance()))
            piece->InstantPieceDestruction();
        action.Invoke();
    }
    if (createsPiece) {
        // Whatever still lies in the chosen cell has to go before the new piece comes, such as one
        // that was spared above because it can't receive the damage.
        Piece* piece = nullptr;
        if (creation.node->TryGetPiece(piece)) piece->InstantPieceDestruction();
        if ((piece = boardManager->Spawning().SpawnPieceAt(*creation.node, creation.piece)))
            M3_Managers::EventManager()->OnPieceSpawnedByMatching(piece);
    }
    callback();
}

void BoardMatches::DamageNeighbours(const MatchedGroup& group) const {
    // Collected first and hit afterwards. A row of three at (2,5), (3,5) and (4,5) gives eight
    // cells: one at either end, three above and three below. Those without a node are skipped.
    Cells neighbours;
    for (const Cell& cell : group.Positions())
        for (const Cell& step : {Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 1}})
            if (!group.Positions().Contains(cell + step)) neighbours.Add(cell + step);
    const DamageInstance damage(DamageType::NeighMatch, group.PieceTypeId);
    for (const Cell& cell : neighbours)
        if (M3_Node* const node = boardManager->NodeAt(cell)) node->CreateDamageAction(damage).Invoke();
}

/// Everything runs together where something new comes from it.
void BoardMatches::Collapse(const MatchedGroup& group, Vector2 end) const {
    for (const Ref<Piece>& piece : group.Pieces) {
        if (!piece || !piece->movement || piece->MovementBlockedByFore()) continue;
        // The time follows from the distance, so all run at one speed and the nearer ones arrive
        // first: 3 units at a speed of 10 take 0.3.
        const float way = Distance(piece->object->transform.AnchoredPosition(), end);
        piece->movement->Animate(piece->movement->DOPosMove(end, way / mainConfig->PieceSpeed()));
    }
}

/// Who is held moves too, but might do so for ever.
bool BoardMatches::IsAnimated(const MatchedGroup& group) {
    return std::ranges::any_of(group.Pieces, [](const Ref<Piece>& piece) {
        return piece && piece->movement && piece->movement->DuringAnimation();
    });
}

// Refill

void BoardMatches::MovePieceToFill(const Cell& start) {
    // Starts at most one piece. Rows count downwards, so the climb lowers y. With (3,5) up to
    // (3,3) empty and something fixed at (3,2), the sides are tried for (3,3) first, then (3,4),
    // then (3,5), until a piece starts.
    M3_Node* node = boardManager ? boardManager->NodeAt(start) : nullptr;
    if (!node || node->IsWithSpawner || node->ForegroundBlocksMovement() || !node->CanBeFilled()) return;

    // Straight above, up to the highest cell of the gap
    M3_Node* above = nullptr;
    while (node->TryGetTopNeighbour(above)) {
        Piece* piece = nullptr;
        if (above->TryGetPiece(piece)) {
            if (!piece->movement || !piece->CanBeMoved()) break;
            return piece->movement->StartMovement();
        }
        if (above->ForegroundBlocksMovement()) break;
        node = above;
        if (node->IsWithSpawner) return;  // new pieces come in here by themselves
    }
    // Then from aside, down to the start
    while (!TryStartDiagonally(*node) && node->Index.y < start.y && node->TryGetBottomNeighbour(node)) {
    }
}

bool BoardMatches::TryStartDiagonally(const M3_Node& node) const {
    M3_Node* first = nullptr;
    M3_Node* second = nullptr;
    node.TryGetTopLeftNeighbour(first);
    node.TryGetTopRightNeighbour(second);
    // A toss decides which side is asked first, so that neither is favoured.
    if (boardManager->Chance().Below(2) == 1) std::swap(first, second);
    for (const M3_Node* const aside : {first, second}) {
        Piece* piece = nullptr;
        if (!aside || !aside->TryGetPiece(piece) || !piece->movement || !piece->CanBeMoved() ||
            !piece->CanMoveDiagonally())
            continue;
        piece->movement->StartMovement();
        return true;
    }
    return false;
}

// What was left behind

/// Who slid to one side may have left a gap at the other.
bool BoardMatches::StartLeftBehind() const {
    bool hasStarted = false;
    boardManager->PiecesMovement().ForEach([&hasStarted](const Ref<PieceMovement>& movement) {
        if (!movement || !movement->Piece()->CanBeMoved() || !movement->HasWay()) return;
        movement->StartMovement();
        // StartMovement may come to nothing, so the answer rests on IsMoving.
        hasStarted |= movement->IsMoving;
    });
    return hasStarted;
}

namespace {

/// Some covers keep a match off, and some pieces take every hit.
bool IsChangedByMatch(const M3_Node& node) {
    // Under a cover only the cover's answer counts, whatever piece lies below it.
    ForegroundPiece* cover = nullptr;
    M3_GeneratorPiece* generator = nullptr;
    return node.TryGetForegroundPiece(cover) ? cover->CanReceive(DamageInstance(DamageType::Match))
                                             : !node.TryGetPieceOfType(generator);
}

}  // namespace

/// A group waits for an equal piece that falls onto it, and that one may fall past. It would match for ever where
/// that changes nothing.
bool BoardMatches::MatchLeftBehind() {
    if (fallenGroups >= mostFallenGroups) return false;
    bool hasMatched = false;
    for (const Cell& cell : boardManager->Groups().MatchGroupsOnBoard()) {
        const M3_Node& node = *boardManager->NodeAt(cell);
        Piece* piece = nullptr;
        if (!IsChangedByMatch(node) || !node.TryGetPiece(piece) || piece->IsBeingDestroyed) continue;
        // Checks the limit again for this group, so it may be reached halfway through the loop;
        // the calls after that do nothing.
        MatchGroupFrom(*piece);
        hasMatched = true;
    }
    return hasMatched;
}

}  // namespace Match3

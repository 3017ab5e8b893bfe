/*
 * Picks one kind of piece, gathers the pieces of that kind one by one with a ray to each, and then
 * destroys them together. The base class awaits GatherNodes and DamageNodes in turn, with the same
 * Blast. ChooseType settles the kind once, from the swap partner or from a count of the board, and
 * the gathering loop then searches the board anew in each round. Highlights run as coroutines
 * beside that loop.
 */
#include "game/match3/pieces/M3_PrismPiece.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Blast.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_PrismPiece) {
    FIELDS(randomizerPiece, prismablePieces, rayParticles, delayBetweenAnimations, maxDelayForHighlight,
           onPiecesHighlightAnimation, onSingleHighlight);
}

// Answers for the kind of the swap partner. Without a partner the kind isn't settled until the
// blast starts, so the list is empty.
M3_PowerUpPiece::Nodes M3_PrismPiece::GetPotentialDamagedNodes() {
    Piece* second = nullptr;
    if (!TryGetSecondPieceFromSwap(second)) return {};
    return M3_Managers::BoardManager()->GetNodes([second](const M3_Node& node) {
        Piece* piece = nullptr;
        return node.TryGetPiece(piece) && piece->TypeId == second->TypeId;
    });
}

// The partner's kind wins if prismablePieces covers it and it isn't the randomizer. In all other
// cases, also when prismablePieces isn't set, the count of the board decides.
PieceTypeId M3_PrismPiece::ChooseType() const {
    Piece* second = nullptr;
    const bool isChosen = TryGetSecondPieceFromSwap(second) && prismablePieces &&
                          prismablePieces->ContainsOrIs(second->TypeId) &&
                          !(randomizerPiece && randomizerPiece->TypeId == second->TypeId);
    return isChosen ? second->TypeId : MostFrequentType();
}

/// Of those that move, as only they can be taken: a board full of weed is no use for it.
PieceTypeId M3_PrismPiece::MostFrequentType() const {
    PieceTypeId best;
    int most = 0;
    const M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    for (const PieceTypeId& type : kinds.UsedPiecesTypes()) {
        PieceConfig* config = nullptr;
        const bool isTaken = kinds.TryGetPieceConfig(type, config) && config->IsMovable();
        const int count = isTaken ? M3_Managers::BoardManager()->NumberOfPiecesOfType(type) : 0;
        // Of kinds with equal counts the earlier one stays: counts of 4, 7 and 7 give the second.
        // A count of 0 never passes, so best stays empty when no movable kind is on the board.
        if (count <= most) continue;
        most = count;
        best = type;
    }
    return best;
}

Routine M3_PrismPiece::GatherNodes(std::shared_ptr<Blast> toDestroy) {
    const PieceTypeId type = ChooseType();
    Piece* second = nullptr;
    if (!type) co_return;
    // The partner lights up at once. The loop below still adds it to the blast, but without a ray
    // or a delay.
    if (TryGetSecondPieceFromSwap(second) && second->TypeId == type) Mark(*second);

    onPiecesHighlightAnimation.Raise();
    M3_BoardManager& board = *M3_Managers::BoardManager();
    Cells taken;  // what lies under a cover isn't reserved by being taken
    // The board changes during each delay, so the candidates are looked up again every round. A
    // piece that is moving now can be taken in a later round once it rests. Five pieces at the
    // default delay of 0.2 take about one second.
    while (true) {
        const std::vector<Piece*> left = board.GetPiecesOfType([&](const Piece& piece) {
            return piece.TypeId == type && !piece.IsStatic() && !piece.IsMoving() && !piece.IsBeingDestroyed &&
                   !taken.Contains(piece.Index());
        });
        if (left.empty()) co_return;
        Piece& piece = *board.Chance().Pick(left);
        taken.Add(piece.Index());
        toDestroy->Add(*board.NodeAt(piece.Index()));
        if (TryGetSecondPieceFromSwap(second) && second == &piece) continue;
        // Not awaited: at the defaults a highlight may take 0.25 seconds while the next piece
        // follows after 0.2, so they can overlap.
        Root::GameplayRoutines::StartGameplayCoroutine(*this, HighlightPiece(piece));
        co_await Seconds(delayBetweenAnimations);
    }
}

Routine M3_PrismPiece::HighlightPiece(Ref<Piece> targetPiece) {
    if (rayParticles) {
        ShootRay(*targetPiece);
        // At the default limit a ray that lives 0.6 seconds is waited for 0.25, and one that lives
        // 0.1 for 0.1.
        co_await Seconds(std::clamp(rayParticles->lifetime.x, 0.0F, maxDelayForHighlight));
    }
    // Asked again after the wait, in which the piece may have left the board.
    if (targetPiece && !targetPiece->IsNotOnBoard) Mark(*targetPiece);
}

/// So fast that it arrives at the end of its life.
void M3_PrismPiece::ShootRay(const Piece& targetPiece) {
    // Measured in the space of the emitter. A way of (3,4) and a lifetime of 0.5 give a speed of
    // 10 and a direction of about 53 degrees; the floor of 0.01 prevents a division by zero.
    const Vector2 way = rayParticles->object->transform.FromWorld(targetPiece.object->transform.WorldPosition());
    const float speed = way.Length() / std::max(rayParticles->lifetime.x, 0.01F);
    rayParticles->direction = std::atan2(way.y, way.x) / engine::DegreesToRadians;
    rayParticles->startSpeed = {speed, speed};
    rayParticles->Play();
    onSingleHighlight.Raise();
}

void M3_PrismPiece::Mark(Piece& targetPiece) {
    targetPiece.ToggleMovableHighlight(true);
    targetPiece.SetAnimatorTrigger(M3_MainConfig::Current()->preDestroyPieceTrigger);
}

Routine M3_PrismPiece::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    // The last ray has to fade before this piece starts its own end.
    co_await Until([this] { return !rayParticles || !rayParticles->IsAlive(); });
    OnDestructionStart();
    toDestroy->Destroy([](const M3_Node& node) {
        Piece* piece = nullptr;
        // The piece may have left its node since it was gathered.
        if (!node.TryGetPiece(piece)) return false;
        if (node.ForegroundBlocksMovement()) {  // only the cover is hit
            // The piece itself stays, so the highlight and the animation that Mark gave it are
            // taken back.
            piece->ToggleMovableHighlight(false);
            piece->ResetTile();
        }
        return true;
    });
}

}  // namespace Match3

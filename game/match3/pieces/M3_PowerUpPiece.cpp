#include "game/match3/pieces/M3_PowerUpPiece.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/Blast.h"

namespace Match3 {

DESCRIBE(M3_PowerUpPiece) {
    FIELDS(activateOnDoubleClick, blockedByAbyss);
}

M3_PowerUpPiece::~M3_PowerUpPiece() = default;

Routine M3_PowerUpPiece::GatherNodes(std::shared_ptr<Blast> toDestroy) {
    toDestroy->AddRange(GetPotentialDamagedNodes());
    co_return;
}

Routine M3_PowerUpPiece::DamageNodes(std::shared_ptr<Blast>) {
    OnDestructionStart();
    co_return;
}

bool M3_PowerUpPiece::AbyssCheck(const Cell& cell) const {
    return !blockedByAbyss || M3_Managers::BoardManager()->NodeAt(cell);
}

void M3_PowerUpPiece::OnPointerDoubleClickAction() {
    M3_Node* const node = M3_Managers::BoardManager()->NodeAt(Index());
    if (!node) return;
    node->CreateDamageAction(DamageInstance(DamageType::Unfiltered)).Invoke();
    M3_Managers::EventManager()->PlayerPerformedAction.Raise();
}

void M3_PowerUpPiece::OnSpawnedAction() {
    secondPieceFromSwap = nullptr;
    const Ref<M3_LevelFinishManager> finish = M3_Managers::LevelFinishManager();
    if (finish && finish->IsGameEndInProgress())
        CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
}

Routine M3_PowerUpPiece::PieceDestructionAction() {
    blast = std::make_shared<Blast>(TypeId);
    co_await GatherNodes(blast);
    co_await DamageNodes(blast);
}

void M3_PowerUpPiece::OnDestructionFinish() {
    Piece::OnDestructionFinish();
    if (const auto left = std::exchange(blast, nullptr)) left->Clear();
}

}  // namespace Match3

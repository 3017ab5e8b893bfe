/*
 * Gains uses from destroyed pieces of certain kinds and spends them on a cell the player picks. A
 * destroyed piece adds its use at once, or when its flying picture has arrived. A picked cell
 * starts Strike as a gameplay routine on the board, which shows an effect there, waits, and then
 * deals the damage.
 */
#include "game/match3/ui/boosters/M3_DamageAtSelectedButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/match3/board/M3_BoardImpactingObject.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/boosters/M3_AnimateObjectFromPiece.h"
#include "game/ui/widgets/Button.h"

namespace Match3 {

DESCRIBE(M3_DamageAtSelectedButton) {
    NEEDS(targetPiece);
    FIELDS(onPieceDestroyed, damageAtAnimator, animationDuration);
}

void M3_DamageAtSelectedButton::Created() {
    NodeSelectionButton::Created();
    // The target may cover several kinds of piece; each is subscribed by its own TypeId, and all
    // lead to the same handler.
    for (const PieceConfig* const kind : targetPiece->Configs())
        M3_Managers::EventManager()->PieceDestroyed.Subscribe(kind->TypeId, this,
                                                              &M3_DamageAtSelectedButton::OnPieceDestroyed);
}

void M3_DamageAtSelectedButton::OnPieceDestroyed(Piece* piece) {
    // AddUse would refuse a hidden button anyway; asking here also keeps a picture from flying to
    // it.
    if (!object->IsActive()) return;
    if (!onPieceDestroyed) return AddUse();
    // The button may be gone before the picture lands, hence the Ref that is tested. AddUse asks
    // again whether it is active, so one hidden during the flight gains nothing.
    onPieceDestroyed->AnimateFrom(*piece, [self = Ref(this)] {
        if (self) self->AddUse();
    });
}

void M3_DamageAtSelectedButton::OnNodeSelected(M3_Node& node, int) {
    Root::GameplayRoutines::StartGameplayCoroutine(*M3_Managers::BoardManager(), Strike(node));
}

// Takes the node as a Ref by value, because a plain reference could dangle across the wait.
Routine M3_DamageAtSelectedButton::Strike(Ref<M3_Node> node) {
    Object* const board = M3_Managers::BoardManager()->foregroundParent;  // gone with it, if the level is left
    // Without a template a bare object takes its place, so the move is still held open.
    Object* const looks = damageAtAnimator.Copy(board);
    const Ref<Object> blow = looks ? *looks : Object::Create("Blow", board);
    blow->Add<M3_BoardImpactingObject>();  // the move isn't over before it comes down
    blow->transform.SetWorldPosition(node->object->transform.WorldPosition());
    co_await Seconds(animationDuration);
    // Either may have gone during the wait, so each is tested. The damage comes before the blow is
    // destroyed, so the move stays open until the cell has been struck.
    if (node) node->CreateDamageAction(DamageInstance(DamageType::Superpower)).Invoke();
    if (blow) blow->Destroy();
}

}  // namespace Match3

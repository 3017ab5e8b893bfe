/*
 * Runs the life of a piece that lies still on its cell. Init sizes it, finds its looks and passes
 * the level's data for its cell to InnerInit. ApplyDamage then reports each hit and, once
 * ShouldBeDestroyed agrees, starts Destruct, which waits for the animation before it removes the
 * object. MainNode must be set before Init, which reads the cell's index from it.
 */
#include "game/match3/pieces/LayerPiece.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_LevelDataSheet.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

DESCRIBE(LayerPiece) {
    FIELDS(onSpawn, onDamage, LayerId, spriteRenderer, animator);
    CALLS(OnDestroyAnimationEnd);
}

void LayerPiece::Init(const PieceTypeId& type, const std::string& layer) {
    TypeId = type;
    LayerId = layer;
    object->transform.SetScale(M3_Managers::BoardManager()->SizeOfAPiece());
    // Comes after TypeId is set, since its reports name the type.
    FindLooks();
    const M3_LevelDataSheet* const sheet = M3_BoardManager::LevelDataSheet();
    Root::BoardLevelSheetData::Layer* cells = nullptr;
    // Stays null when the level has no such layer or the cell holds another kind of data, so
    // InnerInit must accept null. The table is read by row first, then by column.
    const BoardLayerPieceData* data = nullptr;
    if (sheet && sheet->BoardLevelData && sheet->BoardLevelData->TryGetLayer(layer, cells))
        data = dynamic_cast<const BoardLayerPieceData*>(cells->at(static_cast<std::size_t>(MainNode->Index.y))
                                                            .at(static_cast<std::size_t>(MainNode->Index.x))
                                                            .get());
    // Listeners hear of the piece before InnerInit has applied its data.
    onSpawn.Raise();
    InnerInit(data);
}

/// Those that its template doesn't name.
void LayerPiece::FindLooks() {
    constexpr const char* problem = "There's no {0} on the LayerPiece of type {1}";
    if (!spriteRenderer) spriteRenderer = object->GetBelow<engine::SpriteRenderer>();
    if (!spriteRenderer) Root::Report::InspectorWarning(problem, "SpriteRenderer", TypeId.ToString());
    if (!animator) animator = object->Get<Animator>();
    if (!animator) Root::Report::InspectorError(problem, "Animator", TypeId.ToString());
}

void LayerPiece::AttachToNode(M3_Node* node) {
    MainNode = node;
}

void LayerPiece::MoveTo(Vector2 position) {
    object->transform.SetAnchoredPosition(position);
}

void LayerPiece::ApplyDamage() {
    // Comes before the question below, so an override can count the hit first and
    // ShouldBeDestroyed sees the new state.
    OnDamageApplied();
    if (ShouldBeDestroyed()) Root::GameplayRoutines::StartGameplayCoroutine(*this, Destruct());
}

void LayerPiece::OnDamageApplied() {
    onDamage.Raise();
}

void LayerPiece::OnPieceDestroy() {
    const std::string& trigger = M3_MainConfig::Current()->destroyPieceTrigger;
    // The state must bear the same name as the trigger. Without it no animation would report its
    // end, so the piece counts as finished at once.
    if (animator && animator->HasState(trigger))
        animator->SetTrigger(trigger);
    else
        destructionAnimationFinished = true;
}

Routine LayerPiece::Destruct() {
    constexpr double longestAnimation = 2;
    OnPieceDestroy();
    // Two seconds at most: an animation that never calls OnDestroyAnimationEnd can't keep the
    // object on the board.
    const double due = engine::Time::Now() + longestAnimation;
    while (!destructionAnimationFinished && engine::Time::Now() < due) co_await NextFrame();
    object->Destroy();
}

}  // namespace Match3

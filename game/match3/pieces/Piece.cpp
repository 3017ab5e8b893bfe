/*
 * Carries a piece through its life on the board: it is set up, spawned, attached to a node, hit,
 * destroyed and switched off, ready to be spawned again. CreateDamageAction reserves the piece,
 * and Invoke delivers the hit later, which leads through ApplyDamage to StartDestruction. The
 * coroutine Destruct then plays the end, frees the cells and finalizes; the two instant ways do
 * without it. The piece and its nodes point at each other, so attaching and detaching have to keep
 * both sides in step. Taps pass the input block and the tutorial before they reach the movement
 * manager.
 */
#include "game/match3/pieces/Piece.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardImpactingObject.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_DebugManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/BoardForKeys.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Match3 {

using Root::ActionButtonEventType;

DESCRIBE(Piece) {
    FIELDS(onSpawned, onDestructionStart, onDamage, width, height, selectedMark, selectedMarkParent,
           selectedMarkBottom, selectedMarkLeft, selectedMarkRight, movableTileHighlight, movement, spriteRenderer,
           IsBeingDestroyed, IsNotOnBoard);
    CALLS(OnDestroyAnimationEnd);
}

// False means either that the action is no longer valid or that the hit didn't consume the damage.
bool Piece::DamageAction::Invoke() {
    return IsValid() && piece->ApplyDamage(damageInstance);
}
// Releases a reserved piece so that it can move again. Once the destruction has started there is
// no way back, and the call does nothing.
void Piece::DamageAction::CallOff() {
    if (!IsValid() || piece->destructionStarted) return;
    isValid = false;
    piece->GoOn();
}
void Piece::DamageAction::InstantDestroy() {
    if (IsValid()) piece->InstantPieceDestruction();
}
void Piece::DamageAction::InstantRemove() {
    if (IsValid()) piece->InstantRemoveOfPiece();
}

void Piece::Created() {
    if (!rect) rect = object;
    PointerDown.Connect(this, [this] { M3_Managers::PieceMovementManager()->OnPiecePointerDown(this); });
    PointerUp.Connect(this, [] { M3_Managers::PieceMovementManager()->OnPiecePointerUp(); });
    PointerDoubleClick.Connect(this, [this] {
        if (ReactsToDoubleClick()) OnPointerDoubleClickAction();
    });
    if (movement && IsMultinode()) {
        Root::Report::Error(
            "Piece {0} of type {1} have movement component attached to it, but have size different than 1x1. "
            "That is not supported, movement component will be removed.",
            object->Name(), TypeId.ToString());
        movement->Destroy();
    }
    if (movement) movement->Init(*this);
}

void Piece::Enabled() {
    if (movableTileHighlight) movableTileHighlight->SetActive(false);
}

void Piece::Init(const PieceTypeId& type, PieceConfig& config) {
    TypeId = type;
    PieceConfigData = config;
    // Kept as a flag, so the filter of the config isn't asked again at each search for matches.
    isMatchable = config.CanPassFilter(DamageInstance(DamageType::Match));
    object->transform.SetScale(M3_Managers::BoardManager()->SizeOfAPiece());
    for (engine::Particles* const one : object->GetAllBelow<engine::Particles>(engine::Seek::All))
        particles.emplace_back(one);
    FindLooks();
    FitSelectedMark();
    ToggleSelectedMark(false);
    if (!clickCallback) return;
    // Cleared first, so that a repeated Init doesn't leave two answers to one tap.
    clickCallback->ClearAllActions();
    clickCallback->AddAction(ActionButtonEventType::ButtonDown, this, [this] { ClickDown(); });
    clickCallback->AddAction(ActionButtonEventType::ButtonUp, this, [this] { ClickUp(); });
    clickCallback->AddAction(ActionButtonEventType::ButtonDoubleClick, this, [this] { DoubleClick(); });
}

/// Those that its template doesn't name. Hints may have an animator of their own, on a child.
void Piece::FindLooks() {
    if (!spriteRenderer) spriteRenderer = object->GetBelow<engine::SpriteRenderer>();
    if (!animator) animator = object->Get<Animator>();
    if (!clickCallback) clickCallback = object->Get<Root::ROOT_ClickCallback>();
    if (!sortingGroup) sortingGroup = object->Get<engine::OrderGroup>();
    const Object* const hint = object->FindBelow("Hint");
    hintAnimator = hint ? hint->Get<Animator>() : nullptr;
    if (!hintAnimator) hintAnimator = animator;
}

void Piece::FitSelectedMark() const {
    if (!selectedMarkParent) return;
    // The particles get the scale of the piece by hand: a start size of 2 at scale 0.5 becomes 1
    // on all sides. It is read before the loop, which also overwrites the parent it comes from.
    const float size = selectedMarkParent->startSize.x * object->transform.Scale().x;
    for (const auto& side : {selectedMarkParent, selectedMarkBottom, selectedMarkLeft, selectedMarkRight})
        if (side) side->startSize = {size, size};
}

void Piece::OnSpawned() {
    onSpawned.Raise();
    M3_BoardManager& board = *M3_Managers::BoardManager();
    board.AddPiece(*this);
    swapDirection = {};
    // FinalizePieceDestruction leaves IsNotOnBoard set. If it stayed so in the next life,
    // StartDestruction would turn every hit away.
    IsBeingDestroyed = IsNotOnBoard = false;
    // What waits for a touch on the board can hit this one, too.
    ToggleMovableHighlight(board.IsWhollyHighlighted());
    // A trigger that was set but not used up in the last life would otherwise play on the fresh
    // piece.
    if (animator) {
        const M3_MainConfig& config = *M3_MainConfig::Current();
        for (const std::string& trigger :
             {config.destroyPieceTrigger, config.preDestroyPieceTrigger, config.resetPieceTrigger})
            animator->ResetTrigger(trigger);
    }
    M3_Managers::EventManager()->OnPieceSpawned(this);
    // Has to follow the reset of the flags, because a power-up may damage itself in here and so
    // start its destruction.
    OnSpawnedAction();
    if (movement) movement->OnSpawned();
}

// What it is and does

bool Piece::IsNotMatchable() const {
    // Two conditions must hold for a match: the config lets match damage through, and the kind
    // belongs to a group of the present level.
    return !isMatchable || !M3_Managers::PiecesManager()->IsMatchable(TypeId);
}
bool Piece::IsNotSwappable() const {
    return PieceConfigData->notSwappable;
}
bool Piece::DestroyOnSwap() const {
    return PieceConfigData->destroyOnSwap;
}
bool Piece::IsMoving() const {
    return movement && movement->IsMoving;
}
bool Piece::CanMoveDiagonally() const {
    return !PieceConfigData->diagonalMovementBlocked;
}
bool Piece::MovementBlockedByFore() const {
    return node && node->ForegroundBlocksMovement();
}
bool Piece::CanBeMoved() const {
    return movement && !IsBeingDestroyed && !MovementBlockedByFore();
}
bool Piece::CanBeMovedByPlayer() const {
    // CanBeMoved comes first, as it makes sure that movement exists before it is read.
    return CanBeMoved() && !movement->IsMoving && !IsNotSwappable();
}
bool Piece::DuringAnimation() const {
    const bool isAlive =
        std::ranges::any_of(particles, [](const Ref<engine::Particles>& one) { return one && one->IsAlive(); });
    return isAlive || (movement && movement->DuringAnimation());
}
engine::Sprite* Piece::Sprite() const {
    return spriteRenderer ? spriteRenderer->sprite.Get() : nullptr;
}

// Its place

bool Piece::TryGetNode(M3_Node*& found) const {
    // The assignment is intended: found receives the node or null, and the result tells which.
    return (found = node);
}

void Piece::SetIndex(const Cell& newIndex) {
    index = newIndex;
    if (movement) movement->ResetPosition();
}

// Sets this piece's side of the link, and for a larger piece also claims the other cells it
// covers. Null just drops the node and leaves index, name and position as they were.
void Piece::AttachToNode(M3_Node* newNode) {
    Piece* present = nullptr;
    // The old node is released only while it still holds this piece. If another has moved in
    // meanwhile, that one must not be disconnected.
    if (node && node != newNode && node->TryGetPiece(present) && present == this) node->DisconnectPiece();
    node = newNode;
    if (!newNode) return;
    SetIndex(newNode->Index);
    object->SetName("Piece" + newNode->IndexName);
    if (IsMultinode()) OccupyAdditionalNodes();
    if (IsStatic()) FitToCells();
}

void Piece::FitToCells() {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    object->transform.SetScale(board.SizeOfAPiece());
    if (movement) movement->ResetPosition();
    // A piece that can move is placed by its movement component. One without it, or under a cover
    // that blocks movement, is placed by the lines below.
    if (movement && !MovementBlockedByFore()) return;
    const Vector2 first = board.GetPositionFromPoint(index);
    const Vector2 last = board.GetPositionFromPoint(index + Cell{width - 1, height - 1});
    // The middle between the first and the last cell: a piece of 2x1 whose cells lie at (0,0) and
    // (100,0) ends up at (50,0). For 1x1 both are the same point.
    object->transform.SetAnchoredPosition((first + last) / 2);
}

// Claims the rectangle that starts at index. A 2x2 piece at (3,4) collects (3,5), (4,4) and (4,5)
// beside its own node. The nodes are attached in a second pass, so a cell that turns out to be
// taken is found before any of them receives the piece.
void Piece::OccupyAdditionalNodes() {
    additionalNodes.clear();
    for (int x = 0; x < width; ++x)
        for (int y = 0; y < height; ++y) {
            const Cell cell = index + Cell{x, y};
            M3_Node* const covered = M3_Managers::BoardManager()->NodeAt(cell);
            if (covered == node) continue;
            Piece* present = nullptr;
            const std::string place = engine::Format("({0},{1})", cell.x, cell.y);
            // A missing node is reported and left out, and the piece keeps the others.
            if (!covered) {
                Root::Report::Error("Tried to spawn piece {0} starting from node {1},but failed to get node {2}.",
                                    TypeId.ToString(), node->IndexName, place);
            } else if (covered->TryGetPiece(present)) {
                Root::Report::Error(
                    "Tried to spawn piece {0} starting from node {1},but node {2} is already have piece {3}",
                    TypeId.ToString(), node->IndexName, place, present->object->Name());
                // A cell that holds another piece ends the attempt: this piece gives up its place
                // and leaves the board.
                DetachFromNode();
                return FinalizePieceDestruction();
            } else {
                additionalNodes.emplace_back(covered);
            }
        }
    for (const Ref<M3_Node>& covered : additionalNodes) covered->AttachMultinodePiece(this);
}

// The members are emptied before the nodes are told, so whatever the nodes do in reply finds this
// piece already without a place.
void Piece::DetachFromNode() {
    if (const Ref<M3_Node> old = std::exchange(node, nullptr)) old->SetPiece(nullptr);
    for (const Ref<M3_Node>& covered : std::exchange(additionalNodes, {}))
        if (covered) covered->DisconnectPiece();
}

void Piece::DetachFromNodeAndMove() {
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    // The cells must be handed over for filling before DetachFromNode, which forgets them.
    if (node) movements.MovePieceToFill(node->Index);
    for (const Ref<M3_Node>& covered : additionalNodes)
        if (covered) movements.MovePieceToFill(covered->Index);
    DetachFromNode();
}

// Hits

bool Piece::CanReceive(const DamageInstance& damageInstance) const {
    return PieceConfigData->CanPassFilter(damageInstance);
}
bool Piece::CanOnlyReceiveDamageType(DamageType type) const {
    return PieceConfigData->CanOnlyReceiveDamageType(type);
}

// The first action reserves a piece that has movement: it stops falling and counts as being
// destroyed, although the hit comes later with Invoke. Further actions on it are created as not
// first and change nothing here. A piece without movement isn't reserved, and each of its actions
// counts as first. All are kept in damageActions until the piece is finalized.
std::shared_ptr<Piece::DamageAction> Piece::CreateDamageAction(const DamageInstance& damageInstance) {
    const bool isFirst = !movement || !IsBeingDestroyed;
    damageActions.push_back(std::make_shared<DamageAction>(*this, damageInstance, isFirst));
    if (movement && isFirst) {
        movement->BlockAutoMovement();
        IsBeingDestroyed = true;
    }
    return damageActions.back();
}

// Takes back the reservation that CreateDamageAction made.
void Piece::GoOn() {
    IsBeingDestroyed = false;
    if (movement) movement->UnblockAutoMovement();
}

bool Piece::ApplyDamage(const DamageInstance& damageInstance) {
    // Listeners hear of the hit before it takes effect, while the destruction hasn't been started
    // by it yet.
    onDamage.Raise();
    M3_Managers::EventManager()->OnPieceDamaged(this);
    bool consumed = false;
    ApplyDamageInternal(damageInstance, consumed);
    return consumed;
}

// A plain piece falls to whatever hits it and leaves consumed untouched, so ApplyDamage returns
// false for it.
void Piece::ApplyDamageInternal(const DamageInstance&, bool&) {
    StartDestruction();
}

// The end

void Piece::StartDestruction() {
    // The exchange lets the first call through and stops the later ones, so several hits start one
    // coroutine. FinalizePieceDestruction clears the flag for the next life. Off the board the
    // flag isn't even set.
    if (IsNotOnBoard || std::exchange(destructionStarted, true)) return;
    IsBeingDestroyed = true;
    BoardForKeys::Withdraw(*this);
    Root::GameplayRoutines::StartGameplayCoroutine(*this, Destruct());
}

Routine Piece::Destruct() {
    constexpr double longestAnimation = 2;  // seconds, for one that never tells its end
    // Must come before the action, in which OnDestructionStart may set the flag at once.
    destructionAnimationFinished = false;
    co_await PieceDestructionAction();
    // The limit is counted from the end of the action, so the time that a power-up spends on
    // gathering doesn't use it up.
    const double due = engine::Time::Now() + longestAnimation;
    while (!destructionAnimationFinished && engine::Time::Now() < due) co_await NextFrame();
    OnDestructionFinish();
    // The cells are freed while particles may still be playing, so others can move in before this
    // object is switched off.
    DetachFromNodeAndMove();
    // A looping effect would stay alive for good and hold up the wait below.
    for (const Ref<engine::Particles>& one : particles)
        if (one && one->loops) one->Stop();
    while (DuringAnimation()) co_await NextFrame();
    FinalizePieceDestruction();
}

Routine Piece::PieceDestructionAction() {
    OnDestructionStart();
    co_return;
}

void Piece::OnDestructionStart() {
    ToggleMovableHighlight(false);
    const std::string& trigger = M3_MainConfig::Current()->destroyPieceTrigger;
    // Without an animator or this state no animation would report its end, so the flag is set here
    // and Destruct needn't sit out its two seconds.
    if (animator && animator->HasState(trigger))
        animator->SetTrigger(trigger);
    else
        destructionAnimationFinished = true;
    onDestructionStart.Raise();
}

void Piece::OnDestructionFinish() {
    M3_Managers::EventManager()->OnPieceDestroyed(this);
}

void Piece::FinalizePieceDestruction() {
    IsBeingDestroyed = destructionStarted = false;
    IsNotOnBoard = true;
    M3_Managers::BoardManager()->RemovePiece(*this);
    // Actions may still be held elsewhere, for instance by a blast. Once invalid they can't hit
    // this object in its next life. The list is moved out first, so the loop doesn't run over a
    // member that could change.
    for (const auto& action : std::exchange(damageActions, {})) action->Invalidate();
    OnFinalizePieceDestruction();
    // The object is switched off, not destroyed, and can be used again.
    object->SetActive(false);
}

Object* Piece::PlayEffectAtPosition(const Template<Object>& effectVFX, Vector2 position) {
    constexpr float depth = M3_BoardManager::FORE_PIECES_LOCAL_POS_Z - 1;
    return M3_Managers::BoardManager()->PlayEffect(effectVFX, position, depth);
}

void Piece::FlyEffect(const Template<Object>& effect, const Piece& from, const Object& to, float seconds,
                      std::function<void()> arrived) {
    Root::ROOT_FlyingCanvas* const canvas = Root::Managers::UIManager()->FlyingCanvas();
    const Root::ROOT_FlyingObject* const flying = canvas->FlyItem({.prefab = effect,
                                                                   .from = from.object->transform.WorldPosition(),
                                                                   .to = to.transform.WorldPosition(),
                                                                   .callback = arrived,
                                                                   .flyingTime = seconds});
    if (!flying) return;
    if (arrived) flying->object->Add<M3_BoardImpactingObject>();  // and belongs to the same move
    if (auto* const particles = flying->object->GetBelow<engine::Particles>()) particles->Play();
}

Vector2 Piece::Position() const {
    return object->transform.AnchoredPosition();
}

void Piece::OnFinalizePieceDestruction() {
    if (movement) movement->OnDestruction();
}

// Skips the animation and the waiting, but still asks for the cells to be filled and raises the
// destroyed event, here after the piece is finalized.
void Piece::InstantPieceDestruction() {
    DetachFromNodeAndMove();
    FinalizePieceDestruction();
    M3_Managers::EventManager()->OnPieceDestroyed(this);
}

// Quieter than InstantPieceDestruction: no filling of the cells is asked for and no destroyed
// event is raised.
void Piece::InstantRemoveOfPiece() {
    DetachFromNode();
    FinalizePieceDestruction();
}

// The player

void Piece::ClickDown() {
    const Ref<M3_GameplayCore> core = M3_Managers::GameplayCore();
    if (!core || core->BlockPlayerGameplayInput()) return;
    if (IsMoveManagedByTutorial) return OnTutorialPointerDown();
    M3_Managers::PieceMovementManager()->OnPiecePointerDown(this);
}

// Doesn't ask about the input block as ClickDown does, so a press that began before the block
// still gets its release.
void Piece::ClickUp() {
    if (IsMoveManagedByTutorial) return OnTutorialPointerUp();
    M3_Managers::PieceMovementManager()->OnPiecePointerUp();
}

void Piece::DoubleClick() {
    const Ref<M3_GameplayCore> core = M3_Managers::GameplayCore();
    if (!core || core->BlockPlayerGameplayInput()) return;
    const Ref<M3_DebugManager> tools = M3_Managers::DebugManager();
    // The debug tools may take the tap before the piece does. A piece that doesn't react to double
    // clicks stops here, so the tutorial isn't told of the tap either.
    if ((tools && tools->TakesDoubleClickAt(Index())) || !ReactsToDoubleClick()) return;
    if (IsMoveManagedByTutorial) return OnTutorialPointerDoubleClick();
    OnPointerDoubleClickAction();
}

void Piece::HintPiece() {
    if (hintAnimator) hintAnimator->SetTrigger(M3_CONSTANTS::HINT_ACTIVATION_TRIGGER);
}
void Piece::ToggleSelectedMark(bool isSelected) {
    if (selectedMark) selectedMark->SetActive(isSelected);
    if (selectedMarkParent) selectedMarkParent->object->SetActive(isSelected);
}
void Piece::ToggleMovableHighlight(bool toggle) {
    if (movableTileHighlight) movableTileHighlight->SetActive(toggle);
}
void Piece::SetAnimatorTrigger(const std::string& trigger) {
    if (animator) animator->SetTrigger(trigger);
}
void Piece::ResetTile() {
    SetAnimatorTrigger(M3_MainConfig::Current()->resetPieceTrigger);
}

}  // namespace Match3

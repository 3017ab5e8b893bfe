#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Event.h"
#include "engine/scene/Template.h"
#include "game/match3/core/Cells.h"
#include "game/match3/pieces/DamageInstance.h"
#include "game/mechanics/board/ClickableNode.h"

namespace engine {
class Particles;
}  // namespace engine

namespace Match3 {

class M3_Node;
class PieceConfig;
class PieceMovement;

/// A piece on the board: it falls, is swapped and matches, as far as its kind does. It knows the cell that it
/// stands on, takes hits, plays its end, and then waits to come again.
class Piece : public Mechanics::ClickableNode {
    DESCRIBED(Piece, Mechanics::ClickableNode)
public:
    /// A hit on its way to the piece. From the moment it was aimed the piece stays where it is; the first one
    /// counts.
    class DamageAction {
    public:
        DamageAction(Piece& piece, DamageInstance damageInstance, bool isValid)
            : piece(piece), damageInstance(std::move(damageInstance)), isValid(isValid) {}
        bool IsValid() const { return isValid && piece; }
        /// Whether nothing of it is left for what lies behind.
        bool Invoke();
        void Invalidate() { isValid = false; }
        /// The hit won't come: the piece goes on.
        void CallOff();
        void InstantDestroy();
        void InstantRemove();

    private:
        Ref<Piece> piece;
        DamageInstance damageInstance;
        bool isValid;
    };

    engine::Event<> onSpawned;
    engine::Event<> onDestructionStart;
    engine::Event<> onDamage;
    int width = 1;   ///< in cells
    int height = 1;  ///< in cells
    Ref<Object> selectedMark;
    // A mark may also be made of particles, of one size on all sides
    Ref<engine::Particles> selectedMarkParent;
    Ref<engine::Particles> selectedMarkBottom;
    Ref<engine::Particles> selectedMarkLeft;
    Ref<engine::Particles> selectedMarkRight;
    Ref<Object> movableTileHighlight;
    Ref<PieceMovement> movement;  ///< none for one that never moves
    Ref<engine::SpriteRenderer> spriteRenderer;

    PieceTypeId TypeId;
    Ref<PieceConfig> PieceConfigData;
    bool IsBeingDestroyed = false;  ///< from the moment it was aimed at
    bool IsNotOnBoard = true;

    void Created() override;
    void Enabled() override;
    using ClickableNode::Init;
    void Init(const PieceTypeId& type, PieceConfig& config);
    void OnSpawned();

    // What it is and does
    bool IsStatic() const { return !movement; }
    bool IsMultinode() const { return width > 1 || height > 1; }
    bool IsNotMatchable() const;
    bool IsNotSwappable() const;
    bool DestroyOnSwap() const;
    bool IsMoving() const;
    bool CanMoveDiagonally() const;
    bool CanBeMoved() const;
    bool CanBeMovedByPlayer() const;
    bool MovementBlockedByFore() const;
    virtual bool DuringAnimation() const;
    engine::Sprite* Sprite() const;

    // Its place
    bool TryGetNode(M3_Node*& found) const;
    void SetIndex(const Cell& newIndex) override;
    void SetSwapDirection(const Cell& direction) { swapDirection = direction; }
    virtual void AttachToNode(M3_Node* newNode);
    /// Its cells lie elsewhere now: it stands there, or is on its way.
    void FitToCells();
    virtual void DetachFromNode();
    /// What lies above begins to fall.
    virtual void DetachFromNodeAndMove();

    // Hits
    bool CanReceive(const DamageInstance& damageInstance) const;
    bool CanOnlyReceiveDamageType(DamageType type) const;
    virtual std::shared_ptr<DamageAction> CreateDamageAction(const DamageInstance& damageInstance);
    /// Whether nothing of it is left for what lies behind.
    bool ApplyDamage(const DamageInstance& damageInstance);

    // The end
    /// By itself, without a hit: a power-up goes off.
    void StartDestruction();
    void OnDestroyAnimationEnd() { destructionAnimationFinished = true; }
    void FinalizePieceDestruction();
    void InstantPieceDestruction();
    void InstantRemoveOfPiece();

    // The player
    virtual bool ReactsToDoubleClick() const { return false; }
    void HintPiece();
    void ToggleSelectedMark(bool isSelected);
    void ToggleMovableHighlight(bool toggle);
    void SetAnimatorTrigger(const std::string& trigger);
    void ResetTile();

protected:
    virtual void ApplyDamageInternal(const DamageInstance& damageInstance, bool& consumed);
    /// As if it had never been aimed at.
    void GoOn();
    virtual void OnPointerDoubleClickAction() {}
    virtual void OnSpawnedAction() {}
    virtual void OnFinalizePieceDestruction();
    virtual Routine PieceDestructionAction();
    virtual void OnDestructionStart();
    virtual void OnDestructionFinish();
    /// At a place of the board, in the size of its cells, for two seconds. None for no effect.
    static Object* PlayEffectAtPosition(const Template<Object>& effectVFX, Vector2 position);
    /// From one piece to any other place, be it on the screen or on the board.
    static void FlyEffect(const Template<Object>& effect, const Piece& from, const Object& to, float seconds,
                          std::function<void()> arrived);
    Vector2 Position() const;

    Cell swapDirection;
    bool destructionAnimationFinished = false;

private:
    void ClickDown();
    void ClickUp();
    void DoubleClick();
    void FindLooks();
    void FitSelectedMark() const;
    void OccupyAdditionalNodes();
    Routine Destruct();

    Ref<Animator> hintAnimator;
    Ref<M3_Node> node;
    std::vector<Ref<M3_Node>> additionalNodes;
    std::vector<std::shared_ptr<DamageAction>> damageActions;
    std::vector<Ref<engine::Particles>> particles;
    bool isMatchable = false;
    bool destructionStarted = false;
};

}  // namespace Match3

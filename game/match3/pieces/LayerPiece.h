#pragma once

#include <string>

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/match3/pieces/DamageInstance.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace Match3 {

class M3_Node;
struct BoardLayerPieceData;

/// What the pieces behind and before the others share: they lie still on their cell, take hits, and are gone for
/// good when they break.
class LayerPiece : public Component {
    DESCRIBED(LayerPiece, Component)
public:
    engine::Event<> onSpawn;
    engine::Event<> onDamage;
    PieceTypeId TypeId;
    std::string LayerId;  ///< of the board's table
    Ref<M3_Node> MainNode;
    Ref<engine::SpriteRenderer> spriteRenderer;
    Ref<Animator> animator;

    virtual int Durability() const = 0;
    virtual void AttachToNode(M3_Node* node);
    void MoveTo(Vector2 position);
    void ApplyDamage();
    void OnDestroyAnimationEnd() { destructionAnimationFinished = true; }

protected:
    void Init(const PieceTypeId& type, const std::string& layer);
    virtual void InnerInit(const BoardLayerPieceData* objectData) { (void)objectData; }
    virtual bool ShouldBeDestroyed() const { return true; }
    virtual void OnDamageApplied();
    virtual void OnPieceDestroy();

private:
    void FindLooks();
    Routine Destruct();
    bool destructionAnimationFinished = false;
};

}  // namespace Match3

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/collide/Collider.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

class SelectableObject;
class SelectableSlot;
class SelectableSlotRaycastAccessor;

/// Moves from slot to slot in any direction, for maps whose slots lie anywhere. It sends out circles, each a little
/// larger than the one before, and takes what they touch: rather near than far, rather straight ahead than aside.
class RaycastSelector : public Component {
    DESCRIBED(RaycastSelector, Component)
public:
    using Accessors = std::vector<SelectableSlotRaycastAccessor*>;
    using Colliders = std::vector<engine::Collider*>;
    using Choice = std::function<engine::Collider*(const Vector3& origin, const Accessors& candidates)>;

    // In units of the world
    float _initialCircleRadius = 0.1F;
    float _circleRadiusAtFinish = 0.5F;
    float _castRange = 5;
    float _stepFactor = 1;  ///< larger circles, and fewer
    std::uint32_t layerMask = engine::AllLayers;
    Ref<SelectableSlotRaycastAccessor> _initialSlot;
    Ref<SelectableSlotRaycastAccessor> currentSlot;

    // For whoever tunes it: the circles of the last search, and what was looked at last
    bool createDebugTrail = false;
    Template<engine::CircleCollider> circleColliderDEBUG;
    std::vector<Ref<Object>> CastedCircles;
    std::string debugName;

    void Started() override { Init(); }
    void Init();
    void Select(SelectableSlotRaycastAccessor* accessor) { currentSlot = accessor; }
    SelectableObject* GetSelectedObject() const;

    /// Goes to the next slot in this direction, whose length is 1; none when there is none. Whoever wants others
    /// than the usual choice hands one over.
    SelectableSlot* GetSlotToByDirection(Vector2 direction, const Choice& choice, Vector2& position, Vector2& size);
    /// All usable slots that the circles touch, nearest first.
    Colliders CastConeAll(Vector2 direction);

    /// The middle and the size of a slot's area; nothing for none.
    static void ExtractSlotPosition(const SelectableSlotRaycastAccessor* accessor, Vector2& position,
                                    Vector2& size);
    Vector2 GetCurrentPosition(const SelectableSlotRaycastAccessor* accessor) const;
    Vector2 GetCurrentPosition() const { return GetCurrentPosition(currentSlot); }
    /// Where a search begins: halfway to the edge of the present slot.
    Vector2 GetCurrentPosition(Vector2 direction) const;

private:
    Colliders CastCone(Vector2 origin, Vector2 direction);
    void ShowCircle(Vector2 center, float radius);
    Accessors UsableAmong(const Colliders& colliders) const;
    Accessors ReachableAmong(const Accessors& usable) const;
    SelectableSlotRaycastAccessor* ChooseMostAccurateHit(const Accessors& accessors, Vector2 direction);
    float ScoreOf(const SelectableSlotRaycastAccessor& accessor, Vector2 direction) const;
};

}  // namespace Root

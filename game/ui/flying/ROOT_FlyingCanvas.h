#pragma once

#include <functional>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/flying/ROOT_FlyingObject.h"

namespace Root {

/// A picture that flies from one place of the world to another.
struct FlyingItem {
    Template<Object> prefab;  ///< none for the canvas's usual one
    Vector3 from;
    Vector3 to;
    std::vector<Ref<Sprite>> sprites;  ///< shown in turns
    std::function<void()> callback;    ///< when it has arrived
    FlyingObjectType type = FlyingObjectType::Item;
    FadeType fade = FadeType::None;
    FlyingAnimationType animation = FlyingAnimationType::NONE;
    bool scale = false;      ///< grows on its way
    bool peakInX = false;    ///< swings out sideways, not upwards
    bool scaleImage = true;  ///< to the picture's size, or to the one below
    Vector2 size;            ///< none for the picture's own
    float flyingTime = -1;   ///< below 0 for the usual time of its type
};

/// The sheet on which everything flies that a player earns. There are two: one in the game, one above all popups.
class ROOT_FlyingCanvas : public Component {
    DESCRIBED(ROOT_FlyingCanvas, Component)
public:
    Template<Object> prefab;
    Template<Object> starPrefab;
    std::vector<FlyingObjectType> objectTypesWithTrail;
    bool checkUpgrades = false;  ///< of the items only those with an upgrade's picture leave a trail

    /// None without a template: then it has arrived at once.
    ROOT_FlyingObject* FlyItem(const FlyingItem& item);
    bool DuringFlyAnimation() const;
    /// Nobody hears of their arrival.
    void DestroyAllFlyingObjects();
    Vector2 GetLocalPointFromWorld(const Vector3& point) const;

private:
    void SetTrail(const Object& flying, const FlyingItem& item) const;
    bool IsItemUpgraded(const FlyingItem& item) const;
    static void TellOfEarnedStar();

    std::vector<Ref<ROOT_FlyingObject>> _activeFlyingObjects;
};

}  // namespace Root

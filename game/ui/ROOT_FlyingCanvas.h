#pragma once

#include <functional>

#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

enum class FlyingObjectType { Item = 0, Coin = 1, Star = 2, Spell = 3 };
enum class FadeType { None = 0, FadeIn = 1, FadeOut = 2 };
enum class FlyingAnimationType {
    PURCHASE = 0,
    SIDE_OBJECTIVE = 1,
    RESTOCKER = 2,
    FLOWER = 3,
    BUBBLE = 4,
    NONE = 5
};

/// A picture that flies from one place of the world to another.
struct FlyingItem {
    Template<Object> prefab;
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

/// The sheet on which everything flies that a player earns. Nothing does yet.
class ROOT_FlyingCanvas : public Component {
    DESCRIBED(ROOT_FlyingCanvas, Component)
public:
    void FlyItem(const FlyingItem& item) { (void)item; }
};

}  // namespace Root

#pragma once

#include <string>

#include "engine/base/Vector.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class SoundClip;
class SpriteRenderer;
}  // namespace engine

namespace TimeManagement {

/// A good: what guests order, stations make and workers carry. The object in the scene stands for all of its kind,
/// and goods are the same when their objects are. Tables call it by the object's name.
class Item : public Component {
    DESCRIBED(Item, Component)
public:
    enum class ItemType {
        Service = -3,    ///< not a thing
        AutoServe = -2,  ///< flies from its station to the guest
        Virtual = -1,    ///< a step of something compound, which the worker has in hand
        Default = 0,
        Food = 1,
        Drink = 2,
        Text = 3,
        Minigame = 4,  ///< serving it starts the minigame on its object
        Minigame_ServeItem = 5,
    };

    ItemType Type = ItemType::Default;
    Ref<Object> newItemPopupPosition;  ///< where a new one is pointed at
    Ref<Sprite> inventorySprite;       ///< in hands, bubbles and flights; none for the one in the scene
    std::string consumeAnimation;      ///< empty for the usual one of its type
    bool overrideOnItemPickedSound = false;
    Ref<engine::SoundClip> onItemPickedSound;

    void Created() override;

    bool IsReal() const { return Type >= ItemType::Default; }  ///< it is carried
    bool IsMinigame() const { return Type >= ItemType::Minigame; }
    /// A worker does it at the guest's place, with nothing in hand.
    bool IsDoneOnTheSpot() const { return Type == ItemType::Service || Type == ItemType::Minigame; }
    bool OverrideOnItemPickedSound() const { return overrideOnItemPickedSound && onItemPickedSound; }
    Sprite* InventorySprite() const;
    /// For one that was upgraded.
    void ChangeItemSprite(Sprite* sprite);

private:
    void ComparePivots() const;

    Ref<engine::SpriteRenderer> _spriteRenderer;
    Ref<Sprite> _sprite;  ///< the one that it began with
};

inline bool IsVirtual(const Item* item) {
    return item && item->Type == Item::ItemType::Virtual;
}

}  // namespace TimeManagement

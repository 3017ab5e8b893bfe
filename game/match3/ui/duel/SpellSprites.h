#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "game/Forward.h"

namespace Match3 {

/// Pictures for kinds of spells, which the first word of a spell's id tells: "frost_door".
struct SpellSprites {
    Ref<Sprite> defenseSprite;
    Ref<Sprite> healSprite;
    Ref<Sprite> frostSprite;
    Ref<Sprite> burnSprite;
    Ref<Sprite> increaseSprite;
    Ref<Sprite> snowSprite;  ///< for those that change something
    Ref<Sprite> skullSprite;

    /// None for a kind without one.
    Ref<Sprite> Of(const std::string& spellId) const;
};

}  // namespace Match3

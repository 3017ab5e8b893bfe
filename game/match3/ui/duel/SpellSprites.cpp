/*
 * Finds a spell's picture by comparing the start of its id with a fixed table of words.
 */
#include "game/match3/ui/duel/SpellSprites.h"

#include <algorithm>
#include <array>
#include <string_view>

namespace Match3 {
namespace {

struct Kind {
    std::string_view word;
    // Points to a member, not to a sprite, so one constant table serves every SpellSprites.
    Ref<Sprite> SpellSprites::*sprite;
};
constexpr std::array kinds{
    Kind{"heal", &SpellSprites::healSprite},         Kind{"burn", &SpellSprites::burnSprite},
    Kind{"change", &SpellSprites::snowSprite},       Kind{"defense", &SpellSprites::defenseSprite},
    Kind{"skull", &SpellSprites::skullSprite},       Kind{"frost", &SpellSprites::frostSprite},
    Kind{"increase", &SpellSprites::increaseSprite},
};

}  // namespace

Ref<Sprite> SpellSprites::Of(const std::string& spellId) const {
    // An id without an underscore is compared as a whole.
    const auto* const kind =
        std::ranges::find(kinds, std::string_view(spellId).substr(0, spellId.find('_')), &Kind::word);
    return kind == kinds.end() ? nullptr : this->*kind->sprite;
}

}  // namespace Match3

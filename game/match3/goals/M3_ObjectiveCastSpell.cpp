/*
 * Listens for cast spells from Init until UnsubscribeFromEvents and scores by caster and spell
 * type.
 */
#include "game/match3/goals/M3_ObjectiveCastSpell.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveCastSpell) {
    FIELDS(_spellsTypes);
}

void M3_ObjectiveCastSpell::Init() {
    M3_Objective::Init();
    Events()->SpellCasted.Connect(this, &M3_ObjectiveCastSpell::OnSpellCasted);
}

void M3_ObjectiveCastSpell::UnsubscribeFromEvents() {
    if (Events()) Events()->SpellCasted.Disconnect(this, &M3_ObjectiveCastSpell::OnSpellCasted);
}

void M3_ObjectiveCastSpell::OnSpellCasted(M3_Character* caster, M3_Spell* spell) {
    const bool isWanted = std::ranges::find(_spellsTypes, spell->SpellType) != _spellsTypes.end();
    // Either condition is enough: a listed spell counts whoever casts it, and player one's spells
    // count even if unlisted. With an empty list, player one's alone count.
    if (isWanted || caster->Type == M3_CharacterType::PlayerOne) Score();
}

}  // namespace Match3

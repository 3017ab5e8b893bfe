#pragma once

#include "game/match3/battle/spells/M3_SpellTypeEnum.h"
#include "game/match3/goals/M3_Objective.h"

namespace Match3 {

class M3_Character;
class M3_Spell;

/// Spells that are cast in a duel: all of player one's, and of the other side those of certain kinds.
class M3_ObjectiveCastSpell : public M3_Objective {
    DESCRIBED(M3_ObjectiveCastSpell, M3_Objective)
public:
    std::vector<M3_SpellTypeEnum> _spellsTypes;

    void Init() override;

protected:
    void UnsubscribeFromEvents() override;

private:
    void OnSpellCasted(M3_Character* caster, M3_Spell* spell);
};

}  // namespace Match3

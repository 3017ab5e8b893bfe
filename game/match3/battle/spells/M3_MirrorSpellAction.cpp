/*
 * Remembers the opponent's last spell action and passes its own cast, priority and name on to it.
 * The memory is filled by the SpellCasted event, which is raised after mana has been spent, so a
 * cast that came to nothing is not remembered.
 */
#include "game/match3/battle/spells/M3_MirrorSpellAction.h"

#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

void M3_MirrorSpellAction::Init(M3_Spell& owner, const Words& args, const Words& tags) {
    M3_SpellAction::Init(owner, args, tags);
    M3_Managers::EventManager()->SpellCasted.Connect(this, &M3_MirrorSpellAction::OnSpellCasted);
}

void M3_MirrorSpellAction::OnSpellCasted(M3_Character* castedCharacter, M3_Spell* castedSpell) {
    const M3_Character* const own = Spell().CharacterToCast;
    // Casts are ignored until a character is attached. Mirrors are not remembered, or two of them
    // could point at each other and pass each question on without end.
    if (own && castedCharacter == own->Opponent && castedSpell->SpellType != M3_SpellTypeEnum::MIRROR)
        mirrored = castedSpell->SpellAction();
}

void M3_MirrorSpellAction::InvokeMainAction(M3_Character& caster, const SpendMana& callbackToSpendMana) {
    // The callback belongs to the mirror's own spell, so its cost is paid and its cast is
    // announced.
    if (mirrored) mirrored->InvokeMainAction(caster, callbackToSpendMana);
}

M3_SpellAction::Priority M3_MirrorSpellAction::GetSpellPriority(M3_Character& caster) {
    return mirrored ? mirrored->GetSpellPriority(caster) : Priority{};
}

const std::string& M3_MirrorSpellAction::ShownSpellID() const {
    return mirrored ? mirrored->SpellID() : SpellID();
}

std::string M3_MirrorSpellAction::ShownName() const {
    if (!mirrored) return M3_SpellAction::ShownName();
    return mirrored->ShownName() + " - " + (*Root::Managers::LangManager())["ui_spell_mirrored"];
}

}  // namespace Match3

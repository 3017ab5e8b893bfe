#include "game/match3/battle/spells/M3_MirrorSpellAction.h"

#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/duel/M3_SpellButtonUI.h"

namespace Match3 {

void M3_MirrorSpellAction::Init(M3_Spell& owner, const Words& args, const Words& tags) {
    M3_SpellAction::Init(owner, args, tags);
    M3_EventManager& events = *M3_Managers::EventManager();
    events.SpellButtonCreated.Connect(this, &M3_MirrorSpellAction::OnSpellButtonCreated);
    events.SpellCasted.Connect(this, &M3_MirrorSpellAction::OnSpellCasted);
}

void M3_MirrorSpellAction::OnSpellButtonCreated(M3_SpellButtonUI* button) {
    if (button->VisualizedSpell() == &Spell()) myButton = button;
}

void M3_MirrorSpellAction::OnSpellCasted(M3_Character* castedCharacter, M3_Spell* castedSpell) {
    const M3_Character* const own = Spell().CharacterToCast;
    if (!own || castedCharacter != own->Opponent || castedSpell->SpellType == M3_SpellTypeEnum::MIRROR) return;
    mirrored = castedSpell->SpellAction();
    const Root::ROOT_LangManager& texts = *Root::Managers::LangManager();
    if (myButton) myButton->ChangeButtonText(texts[castedSpell->NameOfSpell] + " - " + texts["ui_spell_mirrored"]);
}

void M3_MirrorSpellAction::InvokeMainAction(M3_Character& caster, const SpendMana& callbackToSpendMana) {
    if (mirrored) mirrored->InvokeMainAction(caster, callbackToSpendMana);
}

M3_SpellAction::Priority M3_MirrorSpellAction::GetSpellPriority(M3_Character& caster) {
    return mirrored ? mirrored->GetSpellPriority(caster) : Priority{};
}

const std::string& M3_MirrorSpellAction::ShownSpellID() const {
    return mirrored ? mirrored->SpellID() : SpellID();
}

}  // namespace Match3

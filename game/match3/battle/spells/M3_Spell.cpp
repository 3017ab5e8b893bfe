/*
 * Ties one row of the spell sheet to the action that does the work, and to the character who casts
 * it. Init comes first, then AttachCharacterToCast; casting, priorities and mana checks need both.
 * CastActiveSpell hands the action a callback, and only when the action calls it is the mana spent
 * and the cast announced.
 */
#include "game/match3/battle/spells/M3_Spell.h"

#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/spells/M3_SpellAction.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/duel/M3_AnimationManager.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Match3 {

void M3_Spell::Init(const M3_SpellsSheetData& row, M3_SpellTypeEnum type, std::unique_ptr<M3_SpellAction> action) {
    ID = row.id;
    NameOfSpell = row.name;
    DescriptionOfSpell = row.description;
    SpellType = type;
    IsPassive = row.passive;
    spellAction = std::move(action);
    // ID, SpellType and IsPassive have to be set before this, because the action may ask its spell
    // while it reads the row; TryReadDuration does so with IsPassive.
    spellAction->Init(*this, row.args, row.tags);
    InitManaCost();
    SetCurrentManaCost(row.cost);
}

void M3_Spell::AttachCharacterToCast(M3_Character& character) {
    CharacterToCast = character;
}

std::string M3_Spell::EffectID(const M3_Character& holder) const {
    // The suffix keeps an effect repeated by the opponent apart from one that he has from a spell
    // of his own with the same ID.
    return CharacterToCast == &holder ? ID : ID + "_mirrored";
}

void M3_Spell::SetCurrentManaCost(const Manas& manaCost) {
    // Only the manas named are overwritten; others keep the cost they had.
    for (const auto& [mana, cost] : manaCost) ManaCost[mana] = cost;
}

bool M3_Spell::IsEnoughManaToCast() const {
    return CharacterToCast->CheckIfEnoughManaToCastSpell(ManaCost);
}
bool M3_Spell::CanBeCasted() const {
    return IsEnoughManaToCast() && spellAction->CanBeCasted(*CharacterToCast);
}
bool M3_Spell::PlayerCanCast() const {
    return !CharacterToCast->IsAIcontrolled() && CanBeCasted();
}
bool M3_Spell::IsChangingBoardState() const {
    return spellAction->IsChangingBoardState();
}

float M3_Spell::GetCostForMana(const Ref<ManaConfig>& mana) const {
    const std::uint32_t* const cost = ManaCost.Find(mana);
    // A mana that the spell doesn't use costs 0.
    return cost ? static_cast<float>(*cost) : 0;
}

void M3_Spell::CastActiveSpell() {
    // The callback may come much later, when a player has to choose a piece first, or not at all.
    spellAction->InvokeMainAction(*CharacterToCast,
                                  [spell = Ref(this)] { spell->SpendManaAndAnimateOnSpellUsage(); });
}

void M3_Spell::InitPassive() {
    spellAction->InitPassiveEffect(*CharacterToCast);
}

std::pair<int, int> M3_Spell::GetSpellPriorityForAI() const {
    return spellAction->GetSpellPriority(*CharacterToCast);
}

float M3_Spell::GetAnimationTimeForSpell() const {
    return M3_Managers::AnimationManager()->GetAnimationTimeForAbility(
        CharacterToCast->FindActorAssignedToSpell(*this), ID);
}

void M3_Spell::SpendManaAndAnimateOnSpellUsage() {
    M3_Character& caster = *CharacterToCast;
    for (const auto& [mana, cost] : ManaCost) caster.DecreaseManaValue(mana, cost);
    M3_HintManager& hints = *M3_Managers::HintManager();
    if (IsChangingBoardState() && hints.HintsEnabled()) {
        hints.TryShowAutomaticHints();
        M3_Managers::UIManager()->InGameMenu()->ResetBoardSelectableGroup();
    }
    // Raised last, so listeners see the mana already spent. This is also where the opponent's
    // mirror learns of the spell.
    M3_Managers::EventManager()->SpellCasted.Raise(&caster, this);
}

}  // namespace Match3

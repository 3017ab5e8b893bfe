/*
 * Provides the effects that change hits or mana gain for some turns, and the spell that ends them
 * for the opponent. InitArgs turns the percentages or factors of the sheet into multipliers. The
 * base class calls StartEffect and StopEffect around the life of a timer, and they hang the effect
 * on a character and take it off again. While it hangs there, ModifyValue gives the changed
 * amount.
 */
#include "game/match3/battle/spells/LastingSpells.h"

#include <algorithm>

#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

namespace {

// Stands in when the turns of a defence or a damage buff can't be read. Passive spells don't get
// that far, since TryReadDuration accepts them without a number.
constexpr int usualDuration = 3;

}  // namespace

// Hits

void M3_HitSpellAction::StartEffect(M3_Character& character) {
    character.AddDamageModifier(*this, isForIncomingDamage);
}
void M3_HitSpellAction::StopEffect(M3_Character& character) {
    // The flag has to be the same as in StartEffect, as it tells incoming modifiers from outgoing
    // ones.
    character.RemoveDamageModifier(*this, isForIncomingDamage);
}

int M3_HitSpellAction::Urgency() const {
    const PieceTypeId hurting = M3_Managers::CharactersManager()->DamagePieceTypeId();
    // Two such pieces or fewer give 0, five give 30, and from twelve on it stays at 100.
    return std::clamp(M3_Managers::BoardManager()->NumberOfPiecesOfType(hurting) * 10 - 20, 0, 100);
}

void M3_DefenseSpellAction::InitArgs(const Words& args) {
    float blocked = 0;
    // What is kept is the part that gets through: 80 blocked gives 0.2, so a hit of 10 becomes 2.
    // The clamp keeps the factor between 0 and 1, so a defence can neither heal nor strengthen a
    // hit.
    if (TryRead(args, 0, blocked))
        blockModifier = 1 - std::clamp(blocked, 0.F, 100.F) / 100;
    else
        SheetError("Was not able to parse first arg value(" + WordAt(args, 0) +
                   ") (should be 0 - 100) for Defence Spell");
    if (TryReadDuration(args, 1)) return;
    SheetError("Was not able to parse (" + WordAt(args, 1) + ") args second value(duration) for Defence Spell");
    duration = usualDuration;
}

void M3_IncreaseDamageSpellAction::InitArgs(const Words& args) {
    float added = 0;
    // The sheet gives only what is added: 30 becomes a factor of 1.3, and a hit of 10 becomes 13.
    if (TryRead(args, 0, added))
        attackModifier = added / 100 + 1;
    else
        SheetError("Was not able to parse first arg value for IncreaseDamage Spell");
    if (TryReadDuration(args, 1)) return;
    SheetError("Was not able to parse args second value(duration) for IncreaseDamage Spell");
    duration = usualDuration;
}

void M3_ReflectDamageSpellAction::InitArgs(const Words& args) {
    float blocked = 0;
    float returned = 0;
    // Each value is read only if the one before it could be. '80% 50% 3' gives 0.2 for what is
    // taken, 0.5 for what is returned, and 3 turns.
    const bool isBlocking = TryRead(args, 0, blocked);
    const bool isReturning = isBlocking && TryRead(args, 1, returned);
    if (isBlocking) reduceMultiplier = 1 - blocked / 100;
    if (isReturning) reflectMultiplier = returned / 100;
    if (!isReturning || !TryRead(args, 2, duration))
        SheetError(
            "Was not able to parse #args column for ReflectDamage ability. Example format: '80% 50% 3'. Which is "
            "<persentage to defend> <persentage to return> <duration in turns>");
}

// This does more than work out a number: each call also hits the opponent, so it must be called
// once per hit and not for a preview.
float M3_ReflectDamageSpellAction::ModifyValue(float amount, M3_Character& character) {
    constexpr float damageDelay = 0.5F;
    // The namespace is needed because inside the class the bare name means the method. The tag is
    // added to a copy, so the spell's own tags don't grow with each hit.
    Match3::SourceTags sources = SourceTags();
    sources.push_back(M3_SourceTag::Reflect);
    // The returned part is taken from the full amount, not from what gets through: of 10 points at
    // 0.2 and 0.5, the holder takes 2 and the opponent gets 5.
    character.Opponent->TakeDamage(reflectMultiplier * amount, sources, false, damageDelay);
    return reduceMultiplier * amount;
}

// Mana

void M3_IncreaseManaSpellAction::InitArgs(const Words& args) {
    if (!TryRead(WordAt(args, 0), modifier))
        SheetError("Was not able to parse first args value(multiplyer, for example: '2.5') for IncreaseMana Spell");
    if (!TryReadDuration(args, 1))
        SheetError("Was not able to parse second args value(duration, for example: '3') for IncreaseMana Spell");
}

void M3_IncreaseManaSpellAction::StartEffect(M3_Character& character) {
    const auto modify = [self = Ref(this)](float amount, M3_Character& holder) {
        return self->ModifyValue(amount, holder);
    };
    // TimerOf finds the timer because TryAct stores it before it calls StartEffect. StopEffect has
    // to build the same EffectID to find the modifier again.
    character.AddManaGainModifier(Spell().EffectID(character), ManasConfigs(), modify, TimerOf(character));
}
void M3_IncreaseManaSpellAction::StopEffect(M3_Character& character) {
    character.RemoveManaGainModifier(Spell().EffectID(character));
}

// The end of all that

bool M3_DisperseSpellAction::CanBeCasted(const M3_Character& caster) const {
    return caster.Opponent->DoesHaveModifiers();
}

bool M3_DisperseSpellAction::TryAct(M3_Character& caster) {
    // Asked again here, so that a cast without anything to remove fails.
    if (!CanBeCasted(caster)) return false;
    caster.Opponent->ForceRemoveAbilityModifiersEarly();
    return true;
}

M3_SpellAction::Priority M3_DisperseSpellAction::GetSpellPriority(M3_Character& caster) {
    // Three buffs give 60.
    return {caster.Opponent->BuffsCount() * 20, 0};
}

}  // namespace Match3

/*
 * Works out how many hearts a spell heals or takes, and applies that to the caster or his
 * opponent. TryReadHearts fills the amount from the sheet, Hearts::Of turns it into hearts for a
 * given maximum, and both the cast and the AI priority start from there. The healing spell works
 * at once, while a hit is worked out at the cast and lands after the animation. Replacing hearts
 * follows the same path as a hit, with its own amount, landing and priority.
 */
#include "game/match3/battle/spells/HeartSpells.h"

#include <algorithm>
#include <cmath>

#include "game/core/Extensions.h"
#include "game/core/GameplayRoutines.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

float Hearts::Of(int maxHp) const {
    // The division is done in floats, so the fraction survives: 10 percent of 75 gives 7.5.
    // Whoever needs whole hearts cuts it off himself.
    return isPercentage ? static_cast<float>(maxHp * amount) / 100 : static_cast<float>(amount);
}

bool M3_HeartSpellAction::TryReadHearts(const Words& args) {
    // The sign in the sheet overrules the spell's own default: '12' for a damage spell means 12
    // hearts, though its default is a percentage. With no arguments the default stays.
    if (!args.empty()) hearts.isPercentage = args.front().find('%') != std::string::npos;
    return TryRead(args, 0, hearts.amount);
}

// Healing

void M3_HealSpellAction::InitArgs(const Words& args) {
    if (!TryReadHearts(args)) SheetError("Was not able to parse args values for Heal Spell");
}

std::optional<int> M3_HealSpellAction::WholeFor(const M3_Character& caster) const {
    return caster.MaxHp();
}

bool M3_HealSpellAction::TryAct(M3_Character& caster) {
    caster.Heal(std::trunc(hearts.Of(caster.MaxHp())));
    return true;
}

M3_SpellAction::Priority M3_HealSpellAction::GetSpellPriority(M3_Character& caster) {
    constexpr int danger = 15;
    const int toHeal = static_cast<int>(hearts.Of(caster.MaxHp()));
    const int hp = static_cast<int>(caster.CurrentHp());
    if (caster.CurrentHp() <= danger) return {100, toHeal};
    // With 60 of 100 hearts and 30 to heal, 40 are missing, so the result is {40, 130}. With 80 of
    // 100 only 20 are missing, and it is {20, 30}.
    const int bonus = caster.MaxHp() - hp >= toHeal ? 100 : 0;  // nothing of it would be lost
    return {100 - hp * 100 / caster.MaxHp(), toHeal + bonus};
}

// Hits

void M3_DamageSpellAction::InitArgs(const Words& args) {
    if (!TryReadHearts(args))
        SheetError("Was not able to parse args value (" + WordAt(args, 0) + ") for Damage Spell");
}

std::optional<int> M3_DamageSpellAction::WholeFor(const M3_Character& caster) const {
    // The share is taken of the opponent's maximum, not of the caster's as in healing.
    return caster.Opponent->MaxHp();
}

float M3_DamageSpellAction::DamageTo(const M3_Character& opponent) const {
    return std::trunc(hearts.Of(opponent.MaxHp()));
}

bool M3_DamageSpellAction::TryAct(M3_Character& caster) {
    // The caster's buffs are counted now, at the cast; a buff that ends during the animation still
    // counts for this hit.
    const float points = caster.ApplyDamageBuffs(DamageTo(*caster.Opponent), SourceTags(), false);
    const auto hit = [self = Ref(this), caster = Ref(caster), points] {
        self->Hit(*caster, *caster->Opponent, points);
    };
    Root::GameplayRoutines::StartGameplayCoroutine(*M3_Managers::GameplayCore(),
                                                   Extensions::InvokeCo(Spell().GetAnimationTimeForSpell(), hit));
    return true;
}

void M3_DamageSpellAction::Hit(M3_Character&, M3_Character& opponent, float points) const {
    opponent.TakeDamage(points, SourceTags(), false, damageDelay);
}

M3_SpellAction::Priority M3_DamageSpellAction::GetSpellPriority(M3_Character& caster) {
    const M3_Character& opponent = *caster.Opponent;
    // A hit that would finish the opponent doubles the priority: at 10 percent of 80 that is so
    // from 8 hearts down. Buffs and defences are not counted.
    return {opponent.CurrentHp() <= DamageTo(opponent) ? 100 : 50, hearts.amount};
}

// Both

void M3_ReplaceHPSpellAction::InitArgs(const Words& args) {
    if (!TryReadHearts(args)) SheetError("Was not able to parse args values for ReplaceHP Spell");
}

float M3_ReplaceHPSpellAction::DamageTo(const M3_Character& opponent) const {
    return hearts.Of(opponent.MaxHp());
}

/// The opponent's defences are asked once: some of them hit back.
void M3_ReplaceHPSpellAction::Hit(M3_Character& caster, M3_Character& opponent, float points) const {
    // The softened amount is needed here because the caster is healed by the same number. Of 7.5
    // points against a defence that halves them, 3.75 are taken and 3.75 healed.
    const float taken = opponent.ApplyDamageBuffs(points, SourceTags(), true);
    opponent.TakeDamage(taken, {M3_SourceTag::Reflect}, false, damageDelay);
    caster.Heal(taken);
}

M3_SpellAction::Priority M3_ReplaceHPSpellAction::GetSpellPriority(M3_Character& caster) {
    const float damage = DamageTo(*caster.Opponent);
    // At least 1 is divided by, so a maximum of zero does no harm.
    const float share = caster.CurrentHp() / static_cast<float>(std::max(caster.MaxHp(), 1));
    const bool isLast = damage >= caster.Opponent->CurrentHp();
    // The fewer hearts the caster has, the higher: 35 when he is full, 50 at half, close to 65
    // near the end.
    return {isLast ? 100 : static_cast<int>((1 - share) * 30 + 35), static_cast<int>(damage)};
}

}  // namespace Match3

/*
 * Works on the meters of fire and ice: hits that also fill one, a freeze without a hit, and a
 * change of a meter's maximum. The two hits share their reading and their Hit, and differ in the
 * character's method that they are built with. What computer players think of ice comes from one
 * function for frost and freeze, so both hold back while the opponent burns. Numbers missing in
 * the table are reported and the defaults stay.
 */
#include "game/match3/battle/spells/MeterSpells.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "game/match3/battle/M3_Character.h"

namespace Match3 {

using engine::text::EqualIgnoringCase;

namespace {

constexpr float muchOfAMeter = 10;  ///< fire and ice put each other out: it would be lost

/// Best when it fills the meter.
M3_SpellAction::Priority PriorityOfIce(const M3_Character& opponent, int amount,
                                       M3_SpellAction::Priority otherwise) {
    // With a maximum of 100 and an amount of 25, ice above 75 gives 100. This comes before the
    // look at fire, so a freeze about to fill the meter is wanted even against a burning opponent.
    const auto most = static_cast<float>(opponent.IceMaxValue());
    if (most > 0 && opponent.IceValue() > most - static_cast<float>(amount)) return {100, 0};
    return opponent.FireValue() > muchOfAMeter ? M3_SpellAction::Priority{} : otherwise;
}

}  // namespace

// Hits

void M3_MeterDamageSpellAction::InitArgs(const Words& args) {
    const auto report = [this](std::string_view amount) {
        SheetError(
            engine::Format("Was not able to get {0} amount from #arg in sheets for {1} spell", amount, kind));
    };
    // The two are read apart, so that a bad damage cell doesn't keep the meter's amount from being
    // read, and each gets its own report.
    if (!TryReadHearts(args)) report("damage");
    if (!TryRead(args, 1, meterAmount)) report(effectName);
}

// The meter gets its fixed amount whatever the points of the hit are.
void M3_MeterDamageSpellAction::Hit(M3_Character& caster, M3_Character& opponent, float points) const {
    M3_DamageSpellAction::Hit(caster, opponent, points);
    (opponent.*effect)(meterAmount);
}

// The base keeps the words as string_view only, so they have to outlive the action, as literals
// do.
M3_FrostDamageSpellAction::M3_FrostDamageSpellAction()
    : M3_MeterDamageSpellAction(&M3_Character::ApplyIceEffect, "freeze", "FrostDamage") {}

M3_SpellAction::Priority M3_FrostDamageSpellAction::GetSpellPriority(M3_Character& caster) {
    return PriorityOfIce(*caster.Opponent, meterAmount, {50, hearts.amount});
}

M3_BurnDamageSpellAction::M3_BurnDamageSpellAction()
    : M3_MeterDamageSpellAction(&M3_Character::ApplyFireEffect, "fire", "BurnDamage") {}

// The mirror of the rule for ice: fire would be lost on an opponent with more than 10 ice.
// Otherwise the bigger hit wins among equals.
M3_SpellAction::Priority M3_BurnDamageSpellAction::GetSpellPriority(M3_Character& caster) {
    return caster.Opponent->IceValue() > muchOfAMeter ? Priority{} : Priority{50, hearts.amount};
}

// Meters alone

void M3_FreezeSpellAction::InitArgs(const Words& args) {
    if (!TryRead(args, 0, freezeAmount)) SheetError("Was not able to parse args values for Freeze Spell");
}

bool M3_FreezeSpellAction::TryAct(M3_Character& caster) {
    caster.Opponent->ApplyIceEffect(freezeAmount);
    return true;
}

M3_SpellAction::Priority M3_FreezeSpellAction::GetSpellPriority(M3_Character& caster) {
    const M3_Character& opponent = *caster.Opponent;
    // The floor of 1 avoids dividing by zero. The share lifts the urgency from 30 at no ice
    // towards 100: 50 of 100 gives 65.
    const float share = opponent.IceValue() / static_cast<float>(std::max(opponent.IceMaxValue(), 1U));
    return PriorityOfIce(opponent, freezeAmount, {static_cast<int>(share * 70 + 30), 0});
}

void M3_ChangeResistanceSpellAction::InitArgs(const Words& args) {
    const std::string amount = WordAt(args, 0);
    const std::string target = WordAt(args, 1);
    if (!TryRead(amount, changeAmount))
        SheetError("Was not able to parse change amount from first value in #args ('" + amount +
                   "') for ChangeResistance ability");
    // Only "enemy", in capitals or not, turns it on the opponent; anything else means the caster,
    // and the tests below merely choose the warning.
    isForSelf = !EqualIgnoringCase(target, "enemy");
    if (args.size() < 2)
        SheetWarning("Did not find second value in #args for target('self' or 'enemy'), using self as a default");
    else if (isForSelf && !EqualIgnoringCase(target, "self"))
        SheetWarning("Was not able to parse second value in #args ('" + target +
                     "') for target('self' or 'enemy'), using self as a default");
}

void M3_ChangeResistanceSpellAction::InitTags(const Words& tags) {
    const std::string meter = WordAt(tags, 0);
    // Fire is the fallback: a missing or unknown tag counts as fire, with a warning.
    isForFire = !EqualIgnoringCase(meter, "ice");
    if (isForFire && !EqualIgnoringCase(meter, "fire"))
        SheetWarning(
            "Please put 'fire' or 'ice' in #tags column for ChangeResistance ability. Default value set to fire");
}

/// A meter has no less than one.
bool M3_ChangeResistanceSpellAction::CanBeCasted(const M3_Character& caster) const {
    const M3_Character& target = isForSelf ? caster : *caster.Opponent;
    // Raising is possible at any time, lowering only while the maximum is above 1.
    return changeAmount >= 0 || (isForFire ? target.FireMaxValue() : target.IceMaxValue()) > 1;
}

bool M3_ChangeResistanceSpellAction::TryAct(M3_Character& caster) {
    M3_Character& target = isForSelf ? caster : *caster.Opponent;
    // The answer of the character goes back to InvokeMainAction, so a refused change isn't paid
    // for.
    return isForFire ? target.TryChangeFireMaxValue(changeAmount) : target.TryChangeIceMaxValue(changeAmount);
}

}  // namespace Match3

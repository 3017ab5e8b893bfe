/*
 * Takes mana of the tagged kinds from the opponent, either destroying it or handing it to the
 * caster. Both spells reckon the amount by AmountOf, a share of the opponent's maximum and not of
 * what it holds now. Their priorities go by what it holds, so that the spell waits until there is
 * something to take.
 */
#include "game/match3/battle/spells/ManaSpells.h"

#include <algorithm>

#include "game/match3/battle/M3_Character.h"

namespace Match3 {

// Multiplies before dividing, then rounds down: 10 percent of 25 is 250 / 100, so 2. The
// percentage must not be negative, or the unsigned cast would make it huge; both InitArgs see to
// that.
std::uint32_t M3_DestroyManaSpellAction::AmountOf(const Ref<ManaConfig>& mana, const M3_Character& opponent) const {
    return opponent.GetMaxMana(mana) * static_cast<std::uint32_t>(percentage) / 100;
}

// The sum over all tagged kinds: two with a maximum of 50 each give 100.
std::optional<int> M3_DestroyManaSpellAction::WholeFor(const M3_Character& caster) const {
    std::uint32_t whole = 0;
    for (const Ref<ManaConfig>& mana : ManasConfigs()) whole += caster.Opponent->GetMaxMana(mana);
    return static_cast<int>(whole);
}

void M3_DestroyManaSpellAction::InitArgs(const Words& args) {
    int read = 0;
    if (TryRead(args, 0, read) && read >= 0)
        percentage = read;
    else
        SheetError("Was not able to parse (" + WordAt(args, 0) + ") args values for DestroyMana Spell");
}

bool M3_DestroyManaSpellAction::TryAct(M3_Character& caster) {
    M3_Character& opponent = *caster.Opponent;
    for (const Ref<ManaConfig>& mana : ManasConfigs()) opponent.DecreaseManaValue(mana, AmountOf(mana, opponent));
    return true;
}

M3_SpellAction::Priority M3_DestroyManaSpellAction::GetSpellPriority(M3_Character& caster) {
    float urgency = 0;
    // Grows with the mana present: 20 of one kind adds 70.
    for (const Ref<ManaConfig>& mana : ManasConfigs())
        urgency += caster.Opponent->GetManaCountByType(mana) / 10 * 35;
    return {static_cast<int>(urgency), 0};
}

void M3_ReplaceManaSpellAction::InitArgs(const Words& args) {
    if (!TryRead(args, 0, percentage))
        SheetError("Was not able to parse amountToSteal from #args for ReplaceManaSpell");
    // Here a number out of range is bent and not refused: 150 becomes 100, and -5 becomes 0.
    // Without a number the 40 of the constructor stays.
    percentage = std::clamp(percentage, 0, 100);
}

bool M3_ReplaceManaSpellAction::TryAct(M3_Character& caster) {
    M3_Character& opponent = *caster.Opponent;
    for (const Ref<ManaConfig>& mana : ManasConfigs()) {
        const auto present = static_cast<std::uint32_t>(opponent.GetManaCountByType(mana));
        // The caster can't gain more than the opponent had: 40 percent of a maximum of 50 is 20,
        // but with 12 present only 12 change sides.
        const std::uint32_t amount = std::min(AmountOf(mana, opponent), present);
        opponent.DecreaseManaValue(mana, amount);
        caster.IncreaseManaValue(mana, static_cast<float>(amount), false);
    }
    return true;
}

/// Worth nothing as long as any of it would be missing.
M3_SpellAction::Priority M3_ReplaceManaSpellAction::GetSpellPriority(M3_Character& caster) {
    constexpr int most = 1'000'000;
    const M3_Character& opponent = *caster.Opponent;
    int urgency = 60;
    for (const Ref<ManaConfig>& mana : ManasConfigs()) {
        const std::uint32_t amount = AmountOf(mana, opponent);
        const bool isThere = amount > 0 && opponent.GetManaCountByType(mana) >= static_cast<float>(amount);
        // Each kind that is there in full multiplies by 100: 60, 6000, 600000, then the cap, which
        // keeps the int from overflowing. One missing kind makes it 0, and 0 stays 0 through the
        // later ones.
        urgency = isThere ? std::min(urgency * 100, most) : 0;
    }
    return {urgency, 0};
}

}  // namespace Match3

#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "game/Forward.h"
#include "game/match3/battle/M3_SourceTag.h"
#include "game/match3/battle/ManasConfig.h"

namespace Match3 {

class M3_Character;
class M3_Spell;

/// What a spell does. It reads its arguments and tags from the table, works on both sides of the duel or on the
/// board, and tells who plays by himself how useful it would be now.
///
/// Most kinds only say what they read, what TryAct does and how urgent it is. They stand in files by what they work
/// on: hearts, meters, mana, the board, and for some turns.
class M3_SpellAction : public engine::Referable {
public:
    using Words = std::vector<std::string>;
    /// Pays for the spell. An action calls it once, when it has an effect; one that finds nothing to do never does.
    using SpendMana = std::function<void()>;
    /// How urgent a spell is, and how good among equals.
    using Priority = std::pair<int, int>;

    virtual void Init(M3_Spell& spell, const Words& args, const Words& tags);
    virtual void InvokeMainAction(M3_Character& castingCharacter, const SpendMana& callbackToSpendMana);
    /// It works anew at the start of each of the caster's turns; what changes the board never does by itself.
    virtual void InitPassiveEffect(M3_Character& castingCharacter);
    virtual Priority GetSpellPriority(M3_Character& castingCharacter) = 0;
    virtual bool IsChangingBoardState() const { return false; }
    virtual bool IsDamagingOpponent() const { return false; }
    /// False as long as it would change nothing.
    virtual bool CanBeCasted(const M3_Character&) const { return true; }

    M3_Spell& Spell() const { return *spell; }
    const std::string& SpellID() const;
    /// Whose animation is played: another one's for a spell that repeats others.
    virtual const std::string& ShownSpellID() const { return SpellID(); }
    /// On its button, in the player's language.
    virtual std::string ShownName() const;
    /// What its percentages are of; none when they are shown as such.
    virtual std::optional<int> WholeFor(const M3_Character&) const { return {}; }
    const Match3::SourceTags& SourceTags() const { return sourceTags; }
    const std::vector<Ref<ManaConfig>>& ManasConfigs() const { return manasConfigs; }

protected:
    /// False when there is nothing to do.
    virtual bool TryAct(M3_Character&) { return false; }

    virtual void InitArgs(const Words&) {}
    virtual void InitTags(const Words&) {}
    // Two of the ways to read tags
    void InitSourceTags(const Words& tags);
    void InitManaTypeTags(const Words& tags);

    // False when there is no number, and the value stays
    static bool TryRead(const std::string& word, int& value);
    static bool TryRead(const std::string& word, float& value);
    /// Of the arguments, where a percent sign changes nothing.
    template <class T>
    static bool TryRead(const Words& args, std::size_t place, T& value) {
        return TryRead(WithoutPercent(WordAt(args, place)), value);
    }
    /// Empty where there is none.
    static std::string WordAt(const Words& words, std::size_t place);

    static void SheetError(const std::string& problem);
    static void SheetWarning(const std::string& problem);

private:
    static std::string WithoutPercent(const std::string& word);

    Ref<M3_Spell> spell;
    Match3::SourceTags sourceTags;
    std::vector<Ref<ManaConfig>> manasConfigs;
};

}  // namespace Match3

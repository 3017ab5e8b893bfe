#pragma once

#include <functional>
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
class M3_SpellAction : public engine::Referable {
public:
    using Words = std::vector<std::string>;
    /// Pays for the spell. An action calls it once, when it has an effect; one that finds nothing to do never does.
    using SpendMana = std::function<void()>;

    virtual void Init(M3_Spell& spell, const Words& args, const Words& tags);
    virtual void InvokeMainAction(M3_Character& castingCharacter, const SpendMana& callbackToSpendMana) = 0;
    virtual void InitPassiveEffect(M3_Character&) {}
    /// How urgent it is, and how good among equals.
    virtual std::pair<int, int> GetSpellPriority(M3_Character& castingCharacter) = 0;
    virtual bool IsChangingBoardState() const { return false; }
    virtual bool IsDamagingOpponent() const { return false; }
    virtual bool CanBeCasted() const { return true; }

    M3_Spell& Spell() const { return *spell; }
    const std::string& SpellID() const;
    /// Whose animation is played: another one's for a spell that repeats others.
    virtual const std::string& ShownSpellID() const { return SpellID(); }
    const Match3::SourceTags& SourceTags() const { return sourceTags; }
    const std::vector<Ref<ManaConfig>>& ManasConfigs() const { return manasConfigs; }

protected:
    virtual void InitArgs(const Words&) {}
    virtual void InitTags(const Words&) {}
    // Two of the ways to read tags
    void InitSourceTags(const Words& tags);
    void InitManaTypeTags(const Words& tags);

    static void SheetError(const std::string& problem);
    static void SheetWarning(const std::string& problem);

private:
    Ref<M3_Spell> spell;
    Match3::SourceTags sourceTags;
    std::vector<Ref<ManaConfig>> manasConfigs;
};

}  // namespace Match3

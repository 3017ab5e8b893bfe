#pragma once

#include <memory>
#include <string>
#include <utility>

#include "game/Forward.h"
#include "game/match3/battle/ManasConfig.h"
#include "game/match3/battle/spells/M3_SpellTypeEnum.h"

namespace Match3 {

class M3_Character;
class M3_SpellAction;
struct M3_SpellsSheetData;

/// What one side of a duel can cast, or has by itself. Its action does the work and says when it is done for good:
/// only then the mana is spent and everybody hears of it.
class M3_Spell : public engine::Referable {
public:
    static constexpr const char* SHEETS_SOURCE = "sheets";

    std::string ID;
    std::string NameOfSpell;         ///< a text id
    std::string DescriptionOfSpell;  ///< likewise
    M3_SpellTypeEnum SpellType = M3_SpellTypeEnum::NONE;
    Manas ManaCost;
    Ref<M3_Character> CharacterToCast;
    std::string SpellSource = SHEETS_SOURCE;  ///< or the item that it comes from
    bool IsPassive = false;

    void Init(const M3_SpellsSheetData& row, M3_SpellTypeEnum type, std::unique_ptr<M3_SpellAction> action);
    void InitManaCost() { ManaCost.Clear(); }
    void SetCurrentManaCost(const Manas& manaCost);
    void AttachCharacterToCast(M3_Character& character);
    void SetSpellSource(const std::string& sourceID) { SpellSource = sourceID; }
    bool ComesFromItem() const { return !SpellSource.empty() && SpellSource != SHEETS_SOURCE; }
    /// Of what it does to somebody for some turns. The opponent may repeat it, and have one like it too.
    std::string EffectID(const M3_Character& holder) const;

    M3_SpellAction* SpellAction() const { return spellAction.get(); }
    bool IsEnoughManaToCast() const;
    bool CanBeCasted() const;
    bool PlayerCanCast() const;
    bool IsChangingBoardState() const;
    float GetCostForMana(const Ref<ManaConfig>& mana) const;
    /// One whose actor is defeated.
    bool IsDisabled() const { return isDisabled; }
    void ToggleDisabled(bool value) { isDisabled = value; }

    void CastActiveSpell();
    void InitPassive();
    /// How urgent it is, and how good among equals.
    std::pair<int, int> GetSpellPriorityForAI() const;
    float GetAnimationTimeForSpell() const;

private:
    void SpendManaAndAnimateOnSpellUsage();

    std::unique_ptr<M3_SpellAction> spellAction;
    bool isDisabled = false;
};

}  // namespace Match3

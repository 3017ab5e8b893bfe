#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "game/match3/battle/ManasConfig.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class M3_Character;
class M3_Spell;
struct M3_SpellsSheetData;

/// Knows the kinds of mana, makes the spells of the table for those who can cast them, and tells in words and
/// numbers what they do.
class M3_SpellsManager : public Component {
    DESCRIBED(M3_SpellsManager, Component)
public:
    static constexpr char MANA_COST_SEPARATOR = '*';
    static constexpr std::string_view DESCRIPTION_PREFIX = "m3_spell_descr_";

    // Mana
    /// Those that have a name.
    std::vector<Ref<ManaConfig>> ManasConfigs() const;
    bool TryGetManaConfig(std::string_view id, Ref<ManaConfig>& manaConfig) const;
    bool TryGetManaFromManaPieceType(const PieceTypeId& pieceTypeId, Ref<ManaConfig>& manaConfig) const;
    /// "2*fish 3*shell", word by word. Bad words are reported and left out.
    Manas ParseManasToDictionary(const std::vector<std::string>& manaCostRawStrings) const;

    // Spells
    /// A new one, for one character; none, after a report, when the table has no such spell.
    static std::shared_ptr<M3_Spell> GetSpellByID(const std::string& id);
    static std::string GetSpellIdByDescriptionId(const std::string& descriptionId);
    /// Puts the spell's numbers into a translated description: "spell_arg1" is its first argument. During a level
    /// percentages are told in hearts and mana. None without such a spell.
    static std::optional<std::string> TryReplaceArgsWithCalculatedValues(std::string spellDescription,
                                                                         const M3_Spell* spell);

private:
    static const M3_SpellsSheetData* FindRow(const std::string& id);
    /// Who casts it, or would, if nobody has it yet.
    static M3_Character* CharacterThatHas(const M3_Spell& spell);
    static std::string GetNonPercentageValue(const std::string& arg, const M3_Spell& spell,
                                             const M3_Character& castingCharacter);
};

}  // namespace Match3

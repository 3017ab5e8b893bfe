/*
 * Mana is looked up in the main config and spells in the loaded table, afresh on each call.
 * ParseManasToDictionary turns the table's cost words into amounts by kind of mana. GetSpellByID
 * joins a row with the action that the factory makes for its type. For descriptions the row is
 * read once more, because the numbers to show are its raw arguments, and percentages are worked
 * out against whoever casts the spell.
 */
#include "game/match3/battle/M3_SpellsManager.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/sheets/SheetRows.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/battle/spells/M3_SpellAction.h"
#include "game/match3/battle/spells/M3_SpellsFactory.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

M3_LOCATED_AS(SpellsManager, M3_SpellsManager)

DESCRIBE(M3_SpellsManager) {}

namespace {

// The result is overwritten on a miss too, so callers don't keep a mana from an earlier search.
// The test may read each mana without asking, because ManasConfigs leaves no null in the list.
template <class Test>
bool Find(const std::vector<Ref<ManaConfig>>& manas, const Test& test, Ref<ManaConfig>& found) {
    const auto mana = std::ranges::find_if(manas, test);
    found = mana == manas.end() ? nullptr : *mana;
    return found;
}

}  // namespace

// A copy of the config's list, so that dropping null and nameless entries leaves the asset as it
// was. Without a config the list is empty, and lookups then simply fail.
std::vector<Ref<ManaConfig>> M3_SpellsManager::ManasConfigs() const {
    const Ref<M3_MainConfig> config = M3_MainConfig::Current();
    if (!config || !config->manasConfig) return {};
    std::vector<Ref<ManaConfig>> manas = config->manasConfig->manaCostsConfigs;
    std::erase_if(manas, [](const Ref<ManaConfig>& mana) { return !mana || mana->id.empty(); });
    return manas;
}

bool M3_SpellsManager::TryGetManaConfig(std::string_view id, Ref<ManaConfig>& manaConfig) const {
    const auto isMeant = [id](const Ref<ManaConfig>& mana) {
        return engine::text::EqualIgnoringCase(mana->id, id);
    };
    return Find(ManasConfigs(), isMeant, manaConfig);
}

// Kinds without a piece to gain them by are passed over. If two kinds share a piece, the first in
// the config wins.
bool M3_SpellsManager::TryGetManaFromManaPieceType(const PieceTypeId& pieceTypeId,
                                                   Ref<ManaConfig>& manaConfig) const {
    const auto isGained = [&pieceTypeId](const Ref<ManaConfig>& mana) {
        return mana->gainPiece && mana->gainPiece->TypeId == pieceTypeId;
    };
    return Find(ManasConfigs(), isGained, manaConfig);
}

// For "2*fish" the parts are "2" and "fish": the amount is checked first, then the name. A kind
// named twice isn't added up: "2*fish 3*fish" costs 3. The main config must be there, if only for
// the sheet's name in reports.
Manas M3_SpellsManager::ParseManasToDictionary(const std::vector<std::string>& manaCostRawStrings) const {
    Manas cost;
    const std::string& table = M3_MainConfig::Current()->spellsSheetName;
    for (const std::string& word : manaCostRawStrings) {
        const auto parts = engine::text::Split(word, MANA_COST_SEPARATOR);
        Ref<ManaConfig> mana;
        if (parts.size() < 2)
            Root::Report::SheetError(table,
                                     "Couldn't retrieve mana cost from " + word +
                                         ". Check if the cost column has elements in <number>*<manaId> order!");
        else if (const auto amount = Root::SheetCellAccessor(parts[0]).UnsignedInt(); !amount)
            Root::Report::SheetError(table, "Couldn't parse mana value: " + word);
        else if (!TryGetManaConfig(parts[1], mana))
            Root::Report::Error("There is no {0} mana defined in the game!", parts[1]);
        else
            cost[mana] = *amount;
    }
    return cost;
}

// Spells

const M3_SpellsSheetData* M3_SpellsManager::FindRow(const std::string& id) {
    const M3_ConfigSpreadSheet* const tables = M3_ConfigSpreadSheet::Loaded();
    return tables && tables->SpellsSheet ? tables->SpellsSheet->Rows.Find(id) : nullptr;
}

std::shared_ptr<M3_Spell> M3_SpellsManager::GetSpellByID(const std::string& id) {
    const auto fail = [](const std::string& problem) {
        Root::Report::SheetError(M3_MainConfig::Current()->spellsSheetName, problem);
        return nullptr;
    };
    const M3_SpellsSheetData* const row = FindRow(id);
    if (!row)
        return fail("GetSpellByID can't find in sheets spellID for searched ID: " + id +
                    ", check name is correct!");
    M3_SpellTypeEnum type{};
    // The factory also fills in the type, which Init needs, so it has to run first. Without an
    // action no spell is made at all.
    std::unique_ptr<M3_SpellAction> action = M3_SpellsFactory::CreateSpellAction(row->spellTypeId, type);
    if (!action) return fail("The spell " + id + " would do nothing: " + row->spellTypeId);
    auto spell = std::make_shared<M3_Spell>();
    spell->Init(*row, type, std::move(action));
    return spell;
}

std::string M3_SpellsManager::GetSpellIdByDescriptionId(const std::string& descriptionId) {
    const bool isOfSpell = descriptionId.starts_with(DESCRIPTION_PREFIX);
    return isOfSpell ? descriptionId.substr(DESCRIPTION_PREFIX.size()) : descriptionId;
}

std::optional<std::string> M3_SpellsManager::TryReplaceArgsWithCalculatedValues(std::string description,
                                                                                const M3_Spell* spell) {
    const M3_SpellsSheetData* const row = spell ? FindRow(spell->ID) : nullptr;
    if (!row) return {};
    const M3_Character* const caster =
        Root::PlayedContent::Now().IsDuringLevel() ? CharacterThatHas(*spell) : nullptr;
    constexpr std::size_t shownArguments = 3;
    // Three placeholders at most are filled; further arguments stay untold. Without a caster "25%"
    // is put in as it stands.
    for (std::size_t i = 0; i < std::min(row->args.size(), shownArguments); ++i) {
        const std::string& arg = row->args[i];
        description = engine::text::Replace(description, "spell_arg" + std::to_string(i + 1),
                                            caster ? GetNonPercentageValue(arg, *spell, *caster) : arg);
    }
    return description;
}

// A spell without a caster of its own is matched by name with the left character's passive spells;
// whatever isn't found there counts as the right one's.
M3_Character* M3_SpellsManager::CharacterThatHas(const M3_Spell& spell) {
    if (spell.CharacterToCast) return spell.CharacterToCast;
    const M3_CharactersManager& characters = *M3_Managers::CharactersManager();
    if (!characters.LeftCharacter()) return nullptr;
    const auto passive = characters.LeftCharacter()->PassiveSpellsForThisCharacter();
    const bool isLeft =
        std::ranges::any_of(passive, [&spell](const auto& own) { return own->NameOfSpell == spell.NameOfSpell; });
    return isLeft ? characters.LeftCharacter() : characters.RightCharacter();
}

std::string M3_SpellsManager::GetNonPercentageValue(const std::string& arg, const M3_Spell& spell,
                                                    const M3_Character& caster) {
    if (!arg.ends_with('%')) return arg;
    const std::string number = arg.substr(0, arg.find_last_not_of('%') + 1);
    const std::optional<int> percent = Root::SheetCellAccessor(number).Int();
    const std::optional<int> whole = spell.SpellAction()->WholeFor(caster);
    // Multiplied before divided, because these are whole numbers: 25% of 30 is 750 / 100 = 7,
    // while 25 / 100 would already be 0. What isn't a number, or has no whole to be taken from,
    // stays a percentage.
    return percent && whole ? std::to_string(*whole * *percent / 100) : number + "%";
}

}  // namespace Match3

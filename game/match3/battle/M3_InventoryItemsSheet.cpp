/*
 * Reads the items that can be carried into a duel and offers them to the rest of the game as
 * resources. The header row comes first: it tells which columns belong to a character class, and
 * ParseRow needs that to fill charactersPerLevel. Suits answers from that map later.
 * ValidateAgainst needs the rows of both sheets, so it has to wait until items and spells have
 * been read.
 */
#include "game/match3/battle/M3_InventoryItemsSheet.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Match3 {

using Root::Managers;

// With "5" the item suits the class, with "5x" it doesn't, and neither does it when the class has
// no entry at all.
bool M3_InventoryItemsSheetData::Suits(const std::string& characterClass) const {
    const std::string* const level = charactersPerLevel.Find(characterClass);
    return level && !level->ends_with("x");
}

void M3_InventoryItemsSheet::PrepareColumnsIndices(const Root::SheetRowAccessor& columnNames) {
    DictionaryBasedSheet::PrepareColumnsIndices(columnNames);
    const Root::ROOT_MainSpreadSheet* const main = Root::tables::Main();
    if (!main || !main->charactersSheet) return;  // nobody chooses a character
    const std::vector<std::string> classes = main->charactersSheet->GetAllCharacterClasses();
    // Class columns have no fixed names: each is a class from the main table with "#" in front, so
    // "#mage" belongs to the class "mage". The index is stored with the class, for ParseRow to
    // read the cell by.
    for (int i = 0; i < columnNames.Count(); ++i) {
        const std::string_view name = columnNames.At(i).Raw();
        const auto own =
            std::ranges::find_if(classes, [name](const std::string& one) { return name == "#" + one; });
        if (own != classes.end()) classColumns.emplace_back(i, *own);
    }
    if (classColumns.empty()) LogMissingColumnError("Any character class column!");
}

// Only ever lowers isValid and never sets it to true, so the caller has to pass it in as true.
std::pair<std::string, M3_InventoryItemsSheetData> M3_InventoryItemsSheet::ParseRow(
    const Root::SheetRowAccessor& row, bool& isValid) {
    const auto isChecked = [&row](int column) {
        return engine::text::EqualIgnoringCase(row.At(column).Trimmed(), "x");
    };
    M3_InventoryItemsSheetData data{.id = row.At(idIx).Trimmed(),
                                    .itemType = row.At(itemTypeIx).Trimmed(),
                                    .toggleItems = row.At(toggleItemsIx).AsArrayOfStrings(),
                                    .spellsNames = row.At(spellNameIx).AsArrayOfStrings(),
                                    .twoHanded = isChecked(rangedIx),
                                    .staff = isChecked(staffIx)};
    // Goes on after a blank cell, so that one pass reports all the required columns that are empty
    // in this row.
    for (const Root::SheetColumn* const column : {&idIx, &itemTypeIx, &spellNameIx}) {
        if (!row.At(*column).IsBlank()) continue;
        LogRowColumnError(column->Name, "is empty");
        isValid = false;
    }
    const std::optional<std::uint32_t> price = row.At(incompatibleItemPriceIx).UnsignedInt();
    if (!price) LogRowColumnError(incompatibleItemPriceIx.Name, "Was not able to parse value into uint");
    isValid &= price.has_value();
    data.incompatibleItemPrice = price.value_or(0);
    // A blank cell leaves the class out of the map, and Suits then says no for it.
    for (const auto& [column, characterClass] : classColumns)
        if (!row.At(column).IsBlank()) data.charactersPerLevel[characterClass] = row.At(column).Trimmed();
    // The id is copied into the pair's first member before the data is moved into the second.
    return {data.id, std::move(data)};
}

void M3_InventoryItemsSheet::OnParsingCellsFinished() {
    const Ref<Root::ROOT_ResourcesManager> resources = Managers::ResourcesManager();
    // Without a resources manager the items stay in this sheet and are not registered.
    if (!resources) return;
    const auto source = std::make_shared<Root::ResourcesSource>();
    for (const auto& [id, item] : Rows) source->AddResource({id, id, 0, {item.itemType}});
    resources->AddResourcesSource(source);
}

// Only logs what it finds and leaves the rows as they are. One active and one passive spell pass,
// while two passive ones are reported even if there is no active one.
void M3_InventoryItemsSheet::ValidateAgainst(const M3_SpellsSheet* spellsSheet) {
    if (!spellsSheet) return LogError("SpellsSheet was not loaded!");
    for (const auto& [id, item] : Rows) {
        int active = 0;
        int passive = 0;
        std::string all;
        for (const std::string& name : item.spellsNames) {
            all += (all.empty() ? "" : ", ") + name;
            // A name that isn't in the spells' sheet counts as neither sort, though it still
            // appears in the list for the message.
            if (const M3_SpellsSheetData* const spell = spellsSheet->Rows.Find(name))
                ++(spell->passive ? passive : active);
        }
        if (active > 1 || passive > 1)
            LogError("Item " + id + " has more than one passive or active spell! " + all);
    }
}

}  // namespace Match3

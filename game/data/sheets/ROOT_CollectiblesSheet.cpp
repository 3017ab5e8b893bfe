/*
 * Reads collectibles with a base price and any number of variant prices. PrepareColumnsIndices
 * must find the numbered columns before ParseRow walks them. An unreadable price is logged and
 * makes the row invalid, though the rest of the record is still filled.
 */
#include "game/data/sheets/ROOT_CollectiblesSheet.h"

#include "engine/base/Format.h"

namespace Root {
namespace {

// Serves both to find the columns and to name one of them in an error.
constexpr const char* variantPriceColumn = "#variant{0}Price";
constexpr const char* noNumber = "Was not able to parse value into uint";

}  // namespace

// The index starts at 0. Out of range the price is set to 0, so only the result tells a missing
// variant from one that costs nothing.
bool CollectiblesSheetData::TryGetVariantPrice(int index, std::uint32_t& variantPrice) const {
    const bool isThere = index >= 0 && index < VariantPricesCount();
    variantPrice = isThere ? variantPrices[static_cast<std::size_t>(index)] : 0;
    return isThere;
}

void ROOT_CollectiblesSheet::PrepareColumnsIndices(const SheetRowAccessor& columnNames) {
    RowBasedSheet::PrepareColumnsIndices(columnNames);
    priceIndices = FindNumberedColumns(columnNames, {variantPriceColumn});
}

std::pair<std::string, CollectiblesSheetData> ROOT_CollectiblesSheet::ParseRow(const SheetRowAccessor& row,
                                                                               bool& isValid) {
    CollectiblesSheetData data;
    const std::optional<std::uint32_t> price = row.At(priceIx).UnsignedInt();
    if (!price) LogRowColumnError(priceIx.Name, noNumber);
    isValid = price.has_value();
    data.price = price.value_or(0);

    int variant = 0;
    for (const int column : priceIndices) {
        // Blank cells are counted too, so that an error in the third column names
        // "#variant3Price".
        ++variant;
        const SheetCellAccessor cell = row.At(column);
        // A blank cell adds no price and is no mistake: 50, blank and 80 give a list of 50 and 80.
        if (cell.IsBlank()) continue;
        const std::optional<std::uint32_t> variantPrice = cell.UnsignedInt();
        if (!variantPrice) {
            LogRowColumnError(engine::Format(variantPriceColumn, variant), noNumber);
            isValid = false;
            break;
        }
        data.variantPrices.push_back(*variantPrice);
    }

    data.collectibleId = row.At(collectibleIx).Trimmed();
    data.nameKey = row.At(nameIx).Trimmed();
    data.descriptionKey = row.At(descriptionIx).Trimmed();
    data.unlockedBy = row.At(unlockedByIx).Trimmed();
    data.requiredLevel = row.At(requiredLevelIx).Trimmed();
    data.sceneName = row.At(sceneNameIx).Trimmed();
    return {data.collectibleId, std::move(data)};
}

}  // namespace Root

/*
 * Turns one sheet row into a record keyed by its trimmed id. Only the duration decides whether the
 * row is valid: text that gives no number is logged, and the record carries 0.
 */
#include "game/merge/items/MRG_ProductablePiecesSheet.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_ProductablePiecesSheetData) {
    FIELDS(id, itemsToProduct, produceDuration, amount, lives);
}

std::pair<std::string, MRG_ProductablePiecesSheetData> MRG_ProductablePiecesSheet::ParseRow(
    const Root::SheetRowAccessor& row, bool& isValid) {
    const std::optional<float> duration = engine::text::ToFloat(row.At(produceDurationIx).Trimmed());
    if (!duration) LogRowColumnError(produceDurationIx.Name, "Could not parse!");
    isValid = duration.has_value();
    // A cell that yields no whole number gives -1 lives, so the producer never runs out.
    MRG_ProductablePiecesSheetData data{.id = row.At(idIx).Trimmed(),
                                        .itemsToProduct = row.At(itemsToProductIx).AsArrayOfStrings(),
                                        .produceDuration = duration.value_or(0),
                                        .amount = row.At(amountIx).Trimmed(),
                                        .lives = row.At(lifesIx).Int().value_or(DEFAULT_LIFES_AMOUNT)};
    // The pair builds its key first, as a copy, so moving the record afterwards can't empty it.
    return {data.id, std::move(data)};
}

}  // namespace Merge

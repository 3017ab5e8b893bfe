/*
 * Declares a collectible and its table, in which the base price has a fixed column while the
 * variants' columns are found by number from the header row.
 */
#pragma once

#include <cstdint>

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// A decoration that the player can buy for one of the collectors' scenes.
struct CollectiblesSheetData {
    std::string collectibleId;
    std::string nameKey;  ///< a text id, as the description
    std::string descriptionKey;
    std::string unlockedBy;
    std::string requiredLevel;
    std::string sceneName;
    std::uint32_t price = 0;
    // In column order without the blank cells, so there can be fewer prices than columns.
    std::vector<std::uint32_t> variantPrices;

    // Signed, to be compared with the int index of TryGetVariantPrice.
    int VariantPricesCount() const { return static_cast<int>(variantPrices.size()); }
    bool TryGetVariantPrice(int index, std::uint32_t& variantPrice) const;
};

class ROOT_CollectiblesSheet : public DictionaryBasedSheet<std::string, CollectiblesSheetData> {
protected:
    // Extends the base's preparation by filling priceIndices, which ParseRow relies on.
    void PrepareColumnsIndices(const SheetRowAccessor& columnNames) override;
    std::pair<std::string, CollectiblesSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn collectibleIx{*this, "#collectible"};
    SheetColumn unlockedByIx{*this, "#unlockedBy"};
    SheetColumn nameIx{*this, "#name"};
    SheetColumn descriptionIx{*this, "#description"};
    SheetColumn priceIx{*this, "#price"};
    SheetColumn requiredLevelIx{*this, "#requiredLevel"};
    SheetColumn sceneNameIx{*this, "#sceneName"};
    std::vector<int> priceIndices;  ///< of the variants
};

}  // namespace Root

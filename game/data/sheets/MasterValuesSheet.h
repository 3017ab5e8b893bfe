#pragma once

#include "game/data/sheets/DictionarySheet.h"

namespace Root {

/// Values that a designer tunes by name.
class MasterValuesSheet : public DictionarySheet {
public:
    /// Numbers may have a comma for a point.
    bool TryGetValue(const std::string& parameterName, float& value, float defaultValue = 0) const;
    bool TryGetValue(const std::string& parameterName, std::string& value) const;
    /// The coins for a star, from 0 on, of levels that name no reward of their own.
    bool TryGetStarCurrencyReward(int index, int& result) const;

protected:
    std::pair<std::string, std::string> ParseRow(const SheetRowAccessor& row, bool& isValid) override;
};

}  // namespace Root

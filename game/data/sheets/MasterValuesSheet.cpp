/*
 * Checks tuned values as they are read, but keeps them as text and converts them only when asked.
 * The getters share Rows, return whether they found something usable, and set their result in
 * either case.
 */
#include "game/data/sheets/MasterValuesSheet.h"

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "game/core/CONSTANTS.h"

namespace Root {

/// All are numbers or switches; a word would be taken for 0.
std::pair<std::string, std::string> MasterValuesSheet::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    const auto parsed = DictionarySheet::ParseRow(row, isValid);
    const std::string value = engine::text::Lower(SheetCellAccessor(parsed.second).Trimmed());
    const bool isSwitch = value.empty() || value == "t" || value == "f" || value == "true" || value == "false";
    // This only warns, and the row is kept: "fast" is logged, while "true", an empty cell and
    // "x2", which has a digit, pass.
    if (!isSwitch && value.find_first_of("0123456789") == std::string::npos)
        LogRowError("There is no number for " + parsed.first, parsed.second);
    return parsed;
}

bool MasterValuesSheet::TryGetValue(const std::string& parameterName, float& value, float defaultValue) const {
    std::string written;
    TryGetValue(parameterName, written);
    // "0,5" is read as 0.5. A missing name leaves the text empty here.
    std::ranges::replace(written, ',', '.');
    const std::optional<float> number = engine::text::ToFloat(written);
    value = number.value_or(defaultValue);
    return number.has_value();
}

bool MasterValuesSheet::TryGetValue(const std::string& parameterName, std::string& value) const {
    const std::string* const found = Rows.Find(parameterName);
    value = found ? *found : "";
    return found;
}

bool MasterValuesSheet::TryGetStarCurrencyReward(int index, int& result) const {
    // Stars count from 0 in code but from 1 in the table: index 0 looks for a name that begins
    // with "star1CurrencyReward".
    const std::string* const found = Rows.Find(engine::Format("star{0}CurrencyReward{1}{2}", index + 1,
                                                              CONSTANTS::MASTERVALUES_PARAMETER_SEPARATOR,
                                                              CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME));
    const std::optional<int> number = found ? SheetCellAccessor(*found).Int() : std::nullopt;
    result = number.value_or(0);
    return number.has_value();
}

}  // namespace Root

/*
 * Reads a parameter's text as float, int and flag whenever it is set, so that the getters only
 * return stored results.
 */
#include "game/core/BalanceParameter.h"

#include "engine/base/Text.h"
#include "game/core/StringExtension.h"
#include "game/data/sheets/SheetRows.h"

namespace Root {

BalanceParameter::BalanceParameter(std::string name, std::string value) : name(std::move(name)) {
    SetValue(std::move(value));
}

void BalanceParameter::SetValue(std::string newValue) {
    value = std::move(newValue);
    // The text has been moved into the member, so everything from here on reads value, not
    // newValue.
    const SheetCellAccessor cell(value);
    valueFloat = StringExtension::TryExtractingFloatFromString(value);
    valueInt = cell.Int().value_or(0);
    valueBool = !cell.IsBlank() && !engine::text::EqualIgnoringCase(value, "f") &&
                !engine::text::EqualIgnoringCase(value, "false");
}

}  // namespace Root

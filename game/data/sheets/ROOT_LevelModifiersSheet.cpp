/*
 * Collects one level's changes to the balance, by parameter and then by target. ParseRow splits
 * the row's name and drops rows that don't concern the level; AddRowAfterParsing parses the value
 * and stores it unless the place is taken.
 */
#include "game/data/sheets/ROOT_LevelModifiersSheet.h"

#include "engine/base/Text.h"

namespace Root {

ROOT_LevelModifiersSheet::Texts ROOT_LevelModifiersSheet::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    std::string value = row.AtOrNull(levelIx).Trimmed();
    const std::string_view name = row.At(modifierIx).Raw();
    const std::vector<std::string_view> parts = engine::text::Split(name, LEVEL_MODIFIER_NAME_AND_OBJECT_SEPARATOR);
    isValid = !value.empty() && parts.size() <= 2;
    // An empty value just means that the level leaves this parameter alone, so only a name with a
    // second "@" is logged.
    if (!value.empty() && !isValid)
        LogRowColumnError(levelIx.Name, "Could not parse level modifier name: " + std::string(name));
    // "speed@waiter" gives "speed" and "waiter"; plain "speed" has an empty target.
    return {std::string(parts[0]), parts.size() == 2 ? std::string(parts[1]) : "", std::move(value)};
}

void ROOT_LevelModifiersSheet::AddRowAfterParsing(Texts row) {
    const auto& [parameter, target, value] = row;
    // The first of two equal rows wins. Find is used for the check because [] would add an empty
    // entry.
    BalanceParameterModifier modifier(parameter, target);
    if (!modifier.ParseValue(value))
        LogRowColumnError(levelIx.Name, "Could not parse level modifier value: " + value);
    else if (const auto* others = LevelModifiers.Find(parameter); others && others->Contains(target))
        LogRowColumnError(levelIx.Name, "Level modifier already exists: " + parameter +
                                            LEVEL_MODIFIER_NAME_AND_OBJECT_SEPARATOR + target);
    else
        LevelModifiers[parameter][target] = std::move(modifier);
}

}  // namespace Root

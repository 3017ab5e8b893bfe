#pragma once

#include <array>

#include "game/core/BalanceParameterModifier.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// How one level changes the balance. Each level has a column; a row is named for its parameter, or for the
/// parameter of one object: "speed@waiter".
class ROOT_LevelModifiersSheet : public RowBasedSheet<std::array<std::string, 3>> {
public:
    static constexpr char LEVEL_MODIFIER_NAME_AND_OBJECT_SEPARATOR = '@';
    explicit ROOT_LevelModifiersSheet(const std::string& levelId)
        : levelIx(*this, "#" + levelId, SheetColumn::Optional) {}

    ParametersModifiers LevelModifiers;

protected:
    /// Parameter, target and value.
    using Texts = std::array<std::string, 3>;
    Texts ParseRow(const SheetRowAccessor& row, bool& isValid) override;
    void AddRowAfterParsing(Texts row) override;

private:
    SheetColumn modifierIx{*this, "#modifier"};
    SheetColumn levelIx;
};

}  // namespace Root

/*
 * Reads the columns that players' characters and opponents share from a row into a
 * DuellistSheetData. The constructor binds the columns to the sheet, and TryRead then serves row
 * after row, reporting each bad number and still filling in the rest.
 */
#include "game/match3/battle/DuellistColumns.h"

#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

DuellistColumns::DuellistColumns(Root::RowSheet& sheet, Root::SheetColumn::Need needOfSpells)
    : sheet(sheet),
      idIx(sheet, "#id"),
      levelIx(sheet, "#Level"),
      hpIx(sheet, "#HP"),
      maxFireIx(sheet, "#maxFire"),
      maxIceIx(sheet, "#maxIce"),
      spellColumns{
          Root::SheetColumn(sheet, "#Spell1", needOfSpells), Root::SheetColumn(sheet, "#Spell2", needOfSpells),
          Root::SheetColumn(sheet, "#Spell3", needOfSpells), Root::SheetColumn(sheet, "#Spell4", needOfSpells)} {
    // The mana configs have to be loaded by now, as kinds added later get no column.
    for (const Ref<ManaConfig>& mana : M3_Managers::SpellsManager()->ManasConfigs())
        manaColumns.emplace_back(sheet, mana);
}

bool DuellistColumns::TryRead(const Root::SheetRowAccessor& row, DuellistSheetData& data) const {
    bool isValid = true;
    const auto readUnsigned = [&](const Root::SheetColumn& column) {
        const std::optional<std::uint32_t> value = row.At(column).UnsignedInt();
        if (!value) sheet.LogRowColumnError(column.Name, "Was not able to parse value into uint");
        isValid &= value.has_value();
        return value.value_or(0);
    };
    // Rows are looked up by this joined id, so "heroine" and "2" become "heroine_2".
    data.id = row.At(idIx).Trimmed() + "_" + row.At(levelIx).Trimmed();
    const std::optional<int> hp = row.At(hpIx).Int();
    if (!hp) sheet.LogRowColumnError(hpIx.Name, "Was not able to parse value into int");
    // Sets the result outright, so it has to stay ahead of the readUnsigned calls, which can only
    // turn it false.
    isValid = hp.has_value();
    data.hp = hp.value_or(0);
    data.maxFire = readUnsigned(maxFireIx);
    data.maxIce = readUnsigned(maxIceIx);
    for (const ManaColumn& one : manaColumns) data.maxManaValues[one.mana] = readUnsigned(one.column);
    for (std::size_t i = 0; i < data.spells.size(); ++i) data.spells[i] = row.AtOrNull(spellColumns[i]).Trimmed();
    return isValid;
}

}  // namespace Match3

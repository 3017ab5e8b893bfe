#pragma once

#include <array>
#include <deque>

#include "game/data/sheets/RowBasedSheet.h"
#include "game/match3/battle/ManasConfig.h"

namespace Match3 {

/// What the sides of a duel have in common.
struct DuellistSheetData {
    std::string id;  ///< with the level: "heroine_2"
    int hp = 0;
    std::uint32_t maxFire = 0;
    std::uint32_t maxIce = 0;
    Manas maxManaValues;                ///< of all kinds of mana
    std::array<std::string, 4> spells;  ///< empty for none
};

/// The columns of a table that hold it.
class DuellistColumns {
public:
    DuellistColumns(Root::RowSheet& sheet, Root::SheetColumn::Need needOfSpells);
    /// False, after a report, when a number is none.
    bool TryRead(const Root::SheetRowAccessor& row, DuellistSheetData& data) const;

private:
    struct ManaColumn {
        Ref<ManaConfig> mana;
        Root::SheetColumn column;
        ManaColumn(Root::RowSheet& sheet, const Ref<ManaConfig>& mana)
            : mana(mana), column(sheet, "#max_" + mana->id) {}
    };

    Root::RowSheet& sheet;
    Root::SheetColumn idIx;
    Root::SheetColumn levelIx;
    Root::SheetColumn hpIx;
    Root::SheetColumn maxFireIx;
    Root::SheetColumn maxIceIx;
    std::deque<ManaColumn> manaColumns;
    std::array<Root::SheetColumn, 4> spellColumns;
};

}  // namespace Match3

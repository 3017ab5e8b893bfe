#pragma once

#include <memory>
#include <string>

#include "game/match3/battle/spells/M3_SpellTypeEnum.h"

namespace Match3 {

class M3_SpellAction;

/// Knows which action stands behind each kind of spell.
class M3_SpellsFactory {
public:
    /// By its name in the tables, in capitals or not; NONE after a report.
    static M3_SpellTypeEnum GetSpellTypeEnum(const std::string& type);
    /// None for a kind that does nothing yet.
    static std::unique_ptr<M3_SpellAction> CreateSpellAction(const std::string& id, M3_SpellTypeEnum& spellType);
};

}  // namespace Match3

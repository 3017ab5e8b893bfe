#pragma once

#include <string_view>

#include "engine/scene/Component.h"
#include "game/match3/battle/ManasConfig.h"
#include "game/match3/board/PieceTypeId.h"

namespace Match3 {

/// Knows the kinds of mana, and what tables say of them.
class M3_SpellsManager : public Component {
    DESCRIBED(M3_SpellsManager, Component)
public:
    static constexpr char MANA_COST_SEPARATOR = '*';

    /// Those that have a name.
    std::vector<Ref<ManaConfig>> ManasConfigs() const;
    bool TryGetManaConfig(std::string_view id, Ref<ManaConfig>& manaConfig) const;
    bool TryGetManaFromManaPieceType(const PieceTypeId& pieceTypeId, Ref<ManaConfig>& manaConfig) const;
    /// "2*fish 3*shell", word by word. Bad words are reported and left out.
    Manas ParseManasToDictionary(const std::vector<std::string>& manaCostRawStrings) const;
};

}  // namespace Match3

#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Match3 {

class PieceConfig;

/// A kind of mana, which the sides of a duel gain by certain pieces and pay their spells with.
class ManaConfig : public engine::DataAsset {
    DESCRIBED(ManaConfig, engine::DataAsset)
public:
    std::string id;               ///< its name in the tables, in capitals or not
    std::string gainMasterValue;  ///< the balance value that says how much a piece gives
    Ref<PieceConfig> gainPiece;
    std::string gainModifierId;
};

/// So much of each kind.
using Manas = OrderedMap<Ref<ManaConfig>, std::uint32_t>;

/// All kinds of mana.
class ManasConfig : public engine::DataAsset {
    DESCRIBED(ManasConfig, engine::DataAsset)
public:
    std::vector<Ref<ManaConfig>> manaCostsConfigs;
};

}  // namespace Match3

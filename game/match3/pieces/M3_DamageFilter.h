#pragma once

#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"
#include "game/match3/pieces/DamageInstance.h"

namespace Match3 {

class PieceConfigBase;

/// Which hits a kind of piece takes. Without one it takes only those that nothing resists.
class M3_DamageFilter : public engine::DataAsset {
    DESCRIBED(M3_DamageFilter, engine::DataAsset)
public:
    struct DamageFilterEntry {
        RECORD(DamageFilterEntry)
        DamageType type = DamageType::Unfiltered;
        bool limitSources = false;  ///< only from these kinds of pieces
        Ref<PieceConfigBase> sources;
    };
    std::vector<DamageFilterEntry> filters;

    bool CanPass(const DamageInstance& damageInstance) const;
    bool CanPassOnlyDamageType(DamageType type) const;
};

}  // namespace Match3

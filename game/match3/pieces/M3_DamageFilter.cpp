/*
 * Checks a hit against a list of entries, of which one that fits is enough; unfiltered damage
 * passes before the list is read.
 */
#include "game/match3/pieces/M3_DamageFilter.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_DamageFilter) {
    FIELDS(filters);
}
DESCRIBE(M3_DamageFilter::DamageFilterEntry) {
    FIELDS(type, limitSources, sources);
}

bool M3_DamageFilter::CanPass(const DamageInstance& damageInstance) const {
    if (damageInstance.Type == DamageType::Unfiltered) return true;
    PieceTypeId source;
    const bool hasSource = damageInstance.TryGetSource(source);
    return std::ranges::any_of(filters, [&](const DamageFilterEntry& entry) {
        if (entry.type != damageInstance.Type) return false;
        // A limited entry refuses a hit without a source, and any hit if it names no kinds.
        return !entry.limitSources || (hasSource && entry.sources && entry.sources->ContainsOrIs(source));
    });
}

bool M3_DamageFilter::CanPassOnlyDamageType(DamageType type) const {
    // Two entries give false even if both have this type. Limits on sources don't count here.
    return filters.size() == 1 && filters.front().type == type;
}

}  // namespace Match3

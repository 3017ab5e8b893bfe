/*
 * Keeps a player's booster counts in step with the boosters that the game's config lists. Create
 * is CreateVerified with an empty record, so each booster gets its initial value there.
 */
#include "game/profile/BoostersSlotData.h"

#include <limits>

#include "engine/data/Describe.h"
#include "game/profile/BoosterConfig.h"

namespace Root::Boosters {

DESCRIBE(BoosterSlotData) {
    FIELDS(_count);
    fields.KeepOthers(&Self::others);
}
DESCRIBE(BoostersSlotData) {
    FIELDS(_data);
}

void BoosterSlotData::SetCount(std::int64_t count) {
    // The sum comes in 64 bits, so it can't overflow before it is clamped: 3 less 5 gives 0, and
    // the largest int plus 1 stays the largest int.
    _count = static_cast<int>(std::clamp<std::int64_t>(count, 0, std::numeric_limits<int>::max()));
}

std::unique_ptr<BoostersSlotData> BoostersSlotData::Create(const BoostersConfig& config) {
    return CreateVerified({}, config);
}

std::unique_ptr<BoostersSlotData> BoostersSlotData::CreateVerified(const BoostersSlotData& record,
                                                                   const BoostersConfig& config) {
    auto verified = std::make_unique<BoostersSlotData>();
    for (const BoosterConfig* const booster : config.boostersConfigs) {
        if (!booster) continue;
        const BoosterSlotData* const known = record._data.Find(booster->id);
        // Boosters that the config no longer lists are left behind with the old record.
        verified->_data[booster->id] = known ? *known : BoosterSlotData(booster->initialValue);
    }
    return verified;
}

bool BoostersSlotData::TryGetBoosterData(const std::string& boosterId, BoosterSlotData*& data) {
    // Points into the map, so changes through it reach the slot; null if the id is unknown.
    data = _data.Find(boosterId);
    return data;
}

void BoostersSlotData::AddMissing(const BoostersConfig& config) {
    for (const BoosterConfig* const booster : config.boostersConfigs)
        if (booster && !_data.Contains(booster->id)) _data[booster->id] = BoosterSlotData(booster->initialValue);
}

void BoostersSlotData::Validate() {
    for (auto& [id, data] : _data) data.Validate();
}

}  // namespace Root::Boosters

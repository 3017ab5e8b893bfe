#pragma once

#include <algorithm>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/profile/SlotData.h"

namespace Root {
class BoostersConfig;
}

namespace Root::Boosters {

/// How many of one booster a player has: never less than none.
class BoosterSlotData {
public:
    RECORD(BoosterSlotData)

    explicit BoosterSlotData(int count = 0) { SetCount(count); }
    int Count() const { return _count; }
    void SetCount(std::int64_t count);
    void IncrementCount(int by) { SetCount(std::int64_t{_count} + by); }
    void DecrementCount(int by) { SetCount(std::int64_t{_count} - by); }
    /// For a record that was read from a file.
    void Validate() { SetCount(_count); }

private:
    int _count = 0;
    engine::Json others;
};

/// The same for all boosters, as a player's slot keeps it.
class BoostersSlotData : public SlotData {
    DESCRIBED(BoostersSlotData, SlotData)
public:
    static std::unique_ptr<BoostersSlotData> Create(const BoostersConfig& config);
    /// With the counts of a record, for the boosters that there are now.
    static std::unique_ptr<BoostersSlotData> CreateVerified(const BoostersSlotData& record,
                                                            const BoostersConfig& config);
    bool TryGetBoosterData(const std::string& boosterId, BoosterSlotData*& data);
    void Validate();
    /// Boosters that are newer than the record.
    void AddMissing(const BoostersConfig& config);

private:
    OrderedMap<std::string, BoosterSlotData> _data;
};

}  // namespace Root::Boosters

#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/DictionaryEvent.h"
#include "game/core/IManager.h"
#include "game/profile/BoosterConfig.h"

namespace Root {

namespace Boosters {
class BoostersSlotData;
}

/// Keeps how many of each booster the selected player has, and tells of every change.
class ROOT_BoostersManager : public Component, public IManager {
    DESCRIBED(ROOT_BoostersManager, Component)
public:
    static constexpr const char* BOOSTERS_SLOT_KEY = "boosters";
    /// The one that was made first; it is none without a configuration.
    static inline Ref<ROOT_BoostersManager> Instance;

    Ref<BoostersConfig> boostersConfig;
    /// Heard by the booster; what follows is its new count.
    DictionaryEvent<Ref<BoosterConfig>, int> BoosterCountChanged;

    void Created() override;
    void Init() override;

    /// Brings the selected slot's counts in order.
    void PrepareSlotData();
    void AddSlotData();
    /// Leaves out what is no longer a booster, and adds what is new.
    void VerifySlotData();

    int GetBoosterCount(const BoosterConfig* booster);
    // A booster that the slot doesn't know stays unknown.
    void AddToBoosterCount(BoosterConfig* booster, int amount);
    void RemoveFromBoosterCount(BoosterConfig* booster, int amount);
    void SetBoosterCount(BoosterConfig* booster, int amount);
    /// A hundred of each.
    void AddBoosters();

private:
    Routine Register();
    /// The selected slot's, made when it has none.
    Boosters::BoostersSlotData* SlotData();
    template <class Change>
    void ChangeCount(BoosterConfig* booster, const Change& change);
};

}  // namespace Root

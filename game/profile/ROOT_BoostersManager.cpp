/*
 * Counts the selected player's boosters in a record that lives in the player's slot under
 * BOOSTERS_SLOT_KEY, and tells listeners about changes. Created() starts a wait for the managers,
 * after which the component queues itself for Init(); that prepares the record and does so again
 * whenever another profile is selected. Reads and changes fetch the record anew through
 * SlotData(), so they follow the selected slot.
 */
#include "game/profile/ROOT_BoostersManager.h"

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/profile/BoostersSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {

using Boosters::BoosterSlotData;
using Boosters::BoostersSlotData;

DESCRIBE(ROOT_BoostersManager) {
    FIELDS(boostersConfig);
}

void ROOT_BoostersManager::Created() {
    Start(Register());
}

Routine ROOT_BoostersManager::Register() {
    co_await Until(Managers::AreThere);
    // The first manager stays: a second one reports an error and is never queued for Init(). One
    // without a configuration is turned away as well, because the methods below dereference
    // boostersConfig without asking.
    if (Instance) {
        Report::Error("Boosters manager is already connected!");
    } else if (!boostersConfig) {
        Report::InspectorError("Boosters' config not added to boosters' manager!");
    } else {
        Instance = this;
        Managers::Flow()->AddManagerToInit(this);
    }
}

void ROOT_BoostersManager::Init() {
    PrepareSlotData();
    Managers::EventManager()->PlayerProfileSelected.Connect(this, &ROOT_BoostersManager::PrepareSlotData);
}

BoostersSlotData* ROOT_BoostersManager::SlotData() {
    BoostersSlotData* data = nullptr;
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // Without a profile this returns null, which callers have to expect. If the slot has no record
    // yet, one is made from the configuration and looked up again, so that the pointer is to what
    // the slot holds.
    if (!profile || profile->SelectedSlot().TryGetSlotData(BOOSTERS_SLOT_KEY, data)) return data;
    AddSlotData();
    profile->SelectedSlot().TryGetSlotData(BOOSTERS_SLOT_KEY, data);
    return data;
}

void ROOT_BoostersManager::PrepareSlotData() {
    BoostersSlotData* const data = SlotData();
    if (!data) return;
    data->Validate();
    data->AddMissing(*boostersConfig);
}

void ROOT_BoostersManager::AddSlotData() {
    Managers::PlayerProfile()->SelectedSlot().AddSlotData(BOOSTERS_SLOT_KEY,
                                                          BoostersSlotData::Create(*boostersConfig));
}

void ROOT_BoostersManager::VerifySlotData() {
    const BoostersSlotData* const data = SlotData();
    if (!data) return;
    Managers::PlayerProfile()->SelectedSlot().AddSlotData(BOOSTERS_SLOT_KEY,
                                                          BoostersSlotData::CreateVerified(*data, *boostersConfig));
}

int ROOT_BoostersManager::GetBoosterCount(const BoosterConfig* booster) {
    BoostersSlotData* const data = SlotData();
    BoosterSlotData* count = nullptr;
    // A null booster, a missing profile and a booster that the slot doesn't know all count as 0.
    return booster && data && data->TryGetBoosterData(booster->id, count) ? count->Count() : 0;
}

template <class Change>
void ROOT_BoostersManager::ChangeCount(BoosterConfig* booster, const Change& change) {
    BoostersSlotData* const data = SlotData();
    BoosterSlotData* count = nullptr;
    if (!booster || !data || !data->TryGetBoosterData(booster->id, count)) return;
    change(*count);
    // Sent after the change with the count read back from the record, not with the amount asked
    // for. It goes out even if the number stayed the same.
    BoosterCountChanged.Invoke(booster, count->Count());
}

void ROOT_BoostersManager::AddToBoosterCount(BoosterConfig* booster, int amount) {
    ChangeCount(booster, [amount](BoosterSlotData& count) { count.IncrementCount(amount); });
}

void ROOT_BoostersManager::RemoveFromBoosterCount(BoosterConfig* booster, int amount) {
    ChangeCount(booster, [amount](BoosterSlotData& count) { count.DecrementCount(amount); });
}

void ROOT_BoostersManager::SetBoosterCount(BoosterConfig* booster, int amount) {
    ChangeCount(booster, [amount](BoosterSlotData& count) { count.SetCount(amount); });
}

void ROOT_BoostersManager::AddBoosters() {
    // Listeners get a separate event for each booster that the slot knows.
    for (BoosterConfig* const booster : boostersConfig->boostersConfigs) AddToBoosterCount(booster, 100);
}

}  // namespace Root

#include "game/timemanagement/upgrades/TM_UpgradesManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/MechanicsConnector.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_UpgradesSheet.h"
#include "game/level/ROOT_UpgradeData.h"
#include "game/level/ROOT_UpgradesManager.h"
#include "game/mechanics/BaseUpgradesConfig.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_GameplayCore.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

using Root::Managers;
using Root::ROOT_UpgradeData;
using Root::ROOT_UpgradesManager;

DESCRIBE(TM_UpgradesManager) {}

namespace {

constexpr const char* decorationTag = "LocationUpgrade";

void SpawnParticleEffect(const Template<engine::Particles>& effect, const Object& place) {
    constexpr float above = 0.6F;
    engine::Particles* const particles = effect.Copy(place.Parent());
    if (!particles) return;
    const Vector2 position = place.transform.WorldPosition();
    particles->object->transform.SetWorldPosition(position + Vector2(0, above));
}

/// What is upgraded together: a kettle with its soup.
std::vector<std::string> NamesInCompound(const std::string& itemName) {
    ROOT_UpgradesManager::Upgrades stages;
    if (!ROOT_UpgradesManager::TryGetItemUpgradesDataByItemName(itemName, stages)) return {itemName};
    std::vector<std::string> names;
    for (const Root::ItemUpgradeData& part : stages.front()->itemUpgradeData) names.push_back(part.itemName);
    return names;
}

/// As the stage looks that the player has chosen. One without a picture keeps the present one.
void SetUpgradeForItem(Item& item) {
    const std::string& name = item.object->Name();
    ROOT_UpgradesManager::Upgrades stages;
    if (!ROOT_UpgradesManager::TryGetItemUpgradesDataByItemName(name, stages)) return;
    const int stage =
        Managers::PlayerProfile()->GetUpgradeStageForUpgradeId(stages.front()->UpgradeIdWithoutStage());
    const auto chosen = std::ranges::find(stages, stage, &ROOT_UpgradeData::UpgradeStageFromId);
    if (chosen == stages.end())
        return Root::Report::SheetError(
            "ItemUpgrades", engine::Format("There is no upgrade for stage: {0} for item: {1}", stage, name));
    if (Sprite* const look = (*chosen)->LookOf(name)->sprite) item.ChangeItemSprite(look);
}

void SetUpgradeForItem(const std::string& name) {
    if (Item* item = nullptr; TM_Managers::GameplayCore()->TryGetItem(name, item)) SetUpgradeForItem(*item);
}

/// What was bought is celebrated when it is first seen.
void Celebrate(const Root::ItemUpgradeData& look, const std::string& upgradeId, Object& decoration) {
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (profile.SelectedSlot().seenItems.Contains(upgradeId)) return;
    profile.AddSeenItem(upgradeId, "");
    if (look.audioClip) Managers::AudioManager()->PlaySound(look.audioClip);
    SpawnParticleEffect(look.visualEffect, decoration);
}

}  // namespace

void TM_UpgradesManager::Init() {
    TM_EventManager& floor = *TM_Managers::EventManager();
    floor.OrderService.Connect(this, [](auto, auto, const std::vector<Ref<Item>>& served) {
        for (const Ref<Item>& item : served) Managers::PlayerProfile()->AddItemUsage(item->object->Name());
    });
    floor.CleanStarted.Connect(this, [](const TM_OrderTarget* place) {
        if (place->CleaningItem) Managers::PlayerProfile()->AddItemUsage(place->CleaningItem->object->Name());
    });
    Root::ROOT_EventManager& events = *Managers::EventManager();
    events.LevelStarted.Connect(this, &TM_UpgradesManager::InitUpgradesForCurrentLevel);
    events.ChangeUpgradeStage.Connect(this, &TM_UpgradesManager::OnChangeUpgradeStage);
}

int TM_UpgradesManager::GetUsageCountForItem(const std::string& itemName) {
    int uses = 0;
    for (const std::string& name : NamesInCompound(itemName))
        uses += Managers::PlayerProfile()->GetUsageCountForItem(name);
    return uses;
}

std::vector<Object*> TM_UpgradesManager::GetUpgradeTargetItems(const std::string& upgradeId) {
    const auto* const row = ROOT_UpgradesManager::GetItemUpgradesSheetDataByUpgradeId(upgradeId);
    Item* item = nullptr;
    if (!row || !TM_Managers::GameplayCore()->TryGetItem(row->itemToUpgrade, item)) return {};
    return {item->object};
}

void TM_UpgradesManager::InitUpgradesForCurrentLevel() {
    if (!Root::MechanicsConnector::IsThisMechanicConnected(MechanicKey)) return;
    for (Item* const item : engine::FindAll<Item>()) SetUpgradeForItem(*item);
    SetUpgradesForLocation();
}

/// Things stand in the scene without a picture until they are bought.
void TM_UpgradesManager::SetUpgradesForLocation() {
    const Mechanics::BaseUpgradesConfig* const config = ROOT_UpgradesManager::CurrentMechanicUpgradesConfig();
    const Mechanics::UpgradesForLocation* upgrades = nullptr;
    if (!config || !config->TryGetShopUpgradesForCurrentLocation(upgrades)) return;
    for (engine::SpriteRenderer* const decoration : engine::FindAll<engine::SpriteRenderer>()) {
        if (decoration->object->tag != decorationTag) continue;
        for (const Ref<ROOT_UpgradeData>& upgrade : upgrades->upgradeData) {
            for (const Root::ItemUpgradeData& look : upgrade->itemUpgradeData) {
                if (decoration->object->Name().find(look.itemName) == std::string::npos) continue;
                const bool isBought = Managers::PlayerProfile()->IsLocationUpgradeBought(upgrade->upgradeId);
                decoration->sprite = isBought ? look.sprite : nullptr;
                if (isBought) Celebrate(look, upgrade->upgradeId, *decoration->object);
            }
        }
    }
}

void TM_UpgradesManager::OnChangeUpgradeStage(int oldStage, int newStage, const std::string& itemName,
                                              const std::string&) {
    if (oldStage == newStage) return;
    for (const std::string& name : NamesInCompound(itemName)) SetUpgradeForItem(name);
}

}  // namespace TimeManagement

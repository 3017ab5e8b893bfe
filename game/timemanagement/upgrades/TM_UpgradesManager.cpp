/*
 * Connects the player's profile with what the scene shows of upgrades. Init hooks into floor and
 * game events: served goods and started cleaning add to the usage counts, a level start sets
 * pictures and decorations and then the notifications, and a stage change sets the pictures again.
 * Before a level, taps on stations open or close the popup with their stages. The free helpers
 * read upgrade rows from ROOT_UpgradesManager and the player's progress from the profile, and
 * write sprites straight into the scene.
 */
#include "game/timemanagement/upgrades/TM_UpgradesManager.h"

#include <algorithm>
#include <limits>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Search.h"
#include "game/core/CONSTANTS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/level/upgrades/ROOT_UpgradesPopup.h"
#include "game/level/upgrades/ROOT_UpgradesShopState.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/CompoundHelper.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/SelectablePlace.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputData.h"
#include "game/ui/level/ROOT_IngameMenu.h"

namespace TimeManagement {

using Root::Managers;
using Root::ROOT_UpgradeData;
using Root::ROOT_UpgradesManager;
using Upgrades = ROOT_UpgradesManager::Upgrades;

DESCRIBE(TM_UpgradesManager) {}

namespace {

constexpr const char* decorationTag = "LocationUpgrade";

// The copy hangs under the parent of the place, so it is a neighbour of the place and no part of
// it. It is put 0.6 above the place in world units: for a place at (2, 1) it appears at (2, 1.6).
void SpawnParticleEffect(const Template<engine::Particles>& effect, const Object& place) {
    constexpr float above = 0.6F;
    engine::Particles* const particles = effect.Copy(place.Parent());
    if (!particles) return;
    const Vector2 position = place.transform.WorldPosition();
    particles->object->transform.SetWorldPosition(position + Vector2(0, above));
}

/// As the stage looks that the player has chosen. One without a picture keeps the present one.
void SetUpgradeForItem(Item& item, Upgrades stages) {
    // The list is a copy that belongs to this call, so rows without a look for this item can be
    // dropped from it. All that follows, also the count below, is about the remaining rows only.
    const std::string& name = item.object->Name();
    std::erase_if(stages, [&name](const ROOT_UpgradeData* one) { return !one->LookOf(name); });
    if (stages.empty()) return;
    const int stage =
        Managers::PlayerProfile()->GetUpgradeStageForUpgradeId(stages.front()->UpgradeIdWithoutStage());
    const auto chosen = std::ranges::find(stages, stage, &ROOT_UpgradeData::UpgradeStageFromId);
    if (chosen == stages.end()) {
        // Only a stage beyond the number of rows is reported. With rows for stages 0, 1 and 2,
        // stage 3 is an error, since 3 <= 3; with rows for 0 and 2 only, stage 1 is passed over
        // silently, since 2 > 1. Either way the item keeps its present picture.
        if (static_cast<int>(stages.size()) <= stage)
            Root::Report::SheetError(
                "ItemUpgrades", engine::Format("There is no upgrade for stage: {0} for item: {1}", stage, name));
        return;
    }
    if (Sprite* const look = (*chosen)->LookOf(name)->sprite) item.ChangeItemSprite(look);
}

// Every item gets the full list of the location by value, because SetUpgradeForItem removes rows
// from what it is given. A location without item upgrades leaves the scene untouched.
void ShowStages(const std::string& location) {
    Upgrades stages;
    if (!ROOT_UpgradesManager::TryGetItemUpgradesDataListByLocationId(location, stages)) return;
    for (Item* const item : engine::FindAll<Item>(engine::Seek::All)) SetUpgradeForItem(*item, stages);
}

/// A cooker shows its good, which has the badge.
bool IsCooker(const Item& item) {
    return item.object->Get<ItemCooker>();
}

/// The stage that the player doesn't know yet; none when there is nothing new.
ROOT_UpgradeData* NewStageOf(const Item& item) {
    // Compares the highest available stage with the last one noted for this item name in the seen
    // items, or with the player's current stage if nothing is noted. With "1" noted and 2
    // available, the row of stage 2 is returned; with "2" noted, none.
    const std::string& name = item.object->Name();
    Upgrades stages;
    if (!ROOT_UpgradesManager::TryGetItemUpgradesDataByItemName(name, stages)) return nullptr;
    const std::string id = stages.front()->UpgradeIdWithoutStage();
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string* const seen = profile.SelectedSlot().seenItems.Find(name);
    // A note that can't be read as a number counts as the largest int, so nothing is new for that
    // item.
    const int known =
        seen ? static_cast<int>(engine::text::ToInteger(*seen).value_or(std::numeric_limits<int>::max()))
             : profile.GetUpgradeStageForUpgradeId(id);
    const int highest = ROOT_UpgradesManager::GetMaxAvailableLevel(id);
    if (highest <= known) return nullptr;
    const auto stage = std::ranges::find(stages, highest, &ROOT_UpgradeData::UpgradeStageFromId);
    // A stage that is available but has no row among this item's stages counts as nothing new,
    // too.
    return stage == stages.end() ? nullptr : *stage;
}

/// What was bought is celebrated when it is first seen.
void Celebrate(const Root::ItemUpgradeData& look, const std::string& upgradeId, Object& decoration) {
    // The seen items hold upgrade ids here, next to the item names that NewStageOf looks up. The
    // id is noted before sound and effect, and the check above relies on that note to celebrate an
    // upgrade once, however many things belong to it.
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (profile.SelectedSlot().seenItems.Contains(upgradeId)) return;
    profile.AddSeenItem(upgradeId, "");
    if (look.audioClip) Managers::AudioManager()->PlaySound(look.audioClip);
    if (look.visualEffect)
        SpawnParticleEffect(look.visualEffect, decoration);
    else
        Managers::UpgradesManager()->CreateDefaultLocationUpgradeNotify(decoration);
}

/// What was bought stands in its place, and of the rest nothing.
void ShowDecorations(const std::string& location) {
    // Goes through every look of every shop upgrade of the location and sets or clears the sprite
    // of the tagged decorations that match. Where several looks match one decoration, the last one
    // in the list decides.
    Upgrades upgrades;
    if (!ROOT_UpgradesManager::TryGetShopUpgradesDataListByLocationId(location, upgrades)) return;
    std::vector<engine::SpriteRenderer*> decorations = engine::FindAll<engine::SpriteRenderer>(engine::Seek::All);
    std::erase_if(decorations, [](const auto* one) { return one->object->tag != decorationTag; });
    for (const ROOT_UpgradeData* const upgrade : upgrades) {
        const bool isBought = Managers::PlayerProfile()->IsLocationUpgradeBought(upgrade->upgradeId);
        for (const Root::ItemUpgradeData& look : upgrade->itemUpgradeData) {
            if (isBought && !look.sprite) continue;  // it leaves the thing as it is
            for (engine::SpriteRenderer* const decoration : decorations) {
                const std::string_view name = engine::text::Trim(look.itemName);
                // The trimmed name only has to occur somewhere in the object's name, so one look
                // can serve several things: "Lamp" fits "Lamp_1" as well as "OldLamp".
                if (decoration->object->Name().find(name) == std::string::npos) continue;
                decoration->sprite = isBought ? look.sprite : nullptr;
                // An inactive decoration gets its picture but no celebration, and its upgrade
                // isn't noted as seen by it. That is left for a time when an active one is found.
                if (isBought && decoration->IsActive()) Celebrate(look, upgrade->upgradeId, *decoration->object);
            }
        }
    }
}

}  // namespace

// Each connection names this object as its listener, also where the lambda captures nothing.
void TM_UpgradesManager::Init() {
    TM_EventManager& floor = *TM_Managers::EventManager();
    floor.OrderService.Connect(this, [](auto, auto, const std::vector<Ref<Item>>& served) {
        // Every served item counts by itself, so an order with two goods of the same name adds two
        // uses.
        for (const Ref<Item>& item : served) Managers::PlayerProfile()->AddItemUsage(item->object->Name());
    });
    floor.CleanStarted.Connect(this, [](const TM_OrderTarget* place) {
        // Cleaning counts when it starts, not when it is done, and only at a place that has an
        // item for it.
        if (place->CleaningItem) Managers::PlayerProfile()->AddItemUsage(place->CleaningItem->object->Name());
    });
    floor.ProcessClickCallbacks.Connect(this, &TM_UpgradesManager::HandleUpgradesPopup);
    Root::ROOT_EventManager& events = *Managers::EventManager();
    events.LevelStarted.Connect(this, &TM_UpgradesManager::InitUpgradesForCurrentLevel);
    events.TimelineStarted.Connect(this, [this](const Root::ROOT_Timeline* script) { FurnishEnding(script); });
    events.ChangeUpgradeStage.Connect(this, &TM_UpgradesManager::OnChangeUpgradeStage);
    events.PreIntroLoaded.Connect(this, [] { OfferStations(true); });
    events.PreIntroCleared.Connect(this, [] { OfferStations(false); });
}

int TM_UpgradesManager::GetUsageCountForItem(const std::string& itemName) {
    // A name that the floor doesn't know counts as never used.
    Item* item = nullptr;
    return TM_Managers::GameplayCore()->TryGetItem(itemName, item) ? GetUsageCountForItem(*item->object) : 0;
}

/// All that belongs together counts. What is only refilled counts by what it refills.
int TM_UpgradesManager::GetUsageCountForItem(const Object& item) {
    const CompoundHelper::Objects group =
        CompoundHelper::GetAllItemsInCompoundFromUpgradeData(const_cast<Object&>(item));
    const auto usesOf = [](const Object* one) {
        return Managers::PlayerProfile()->GetUsageCountForItem(one->Name());
    };
    // One restocker in the group decides the result, even if another member was asked about. If it
    // refills a good of the group that was used 12 times, the result is 12, and the uses of the
    // others are not added. Without such a pair the uses are summed, say 4 and 6 to 10. A group of
    // one can't hold a pair, so the search for a maker is skipped there.
    for (const Object* const one : group) {
        const auto* const maker = group.size() > 1 ? one->Get<ItemMaker>() : nullptr;
        if (!maker || !maker->IsRestocker()) continue;
        for (const Object* const other : group)
            if (const Item* const good = other == one ? nullptr : other->Get<Item>();
                good && maker->IsRestockerFor(*good))
                return usesOf(other);
    }
    int uses = 0;
    for (const Object* const one : group) uses += usesOf(one);
    return uses;
}

std::vector<Object*> TM_UpgradesManager::GetUpgradeTargetItems(const std::string& upgradeId) {
    // The item named in the sheet row comes first and is then the only target. If it can't be had,
    // the looks of exactly this stage are searched instead.
    const auto* const row = ROOT_UpgradesManager::GetItemUpgradesSheetDataByUpgradeId(upgradeId);
    if (row && !row->itemToUpgrade.empty()) {
        if (Item* item = nullptr; TM_Managers::GameplayCore()->TryGetItem(row->itemToUpgrade, item))
            return {item->object};
        // Reported only if no object of that name exists at all. An object that is there but isn't
        // known to the floor as an item leads on to the search below without a report.
        if (!engine::FindObject(row->itemToUpgrade, engine::Seek::All))
            Root::Report::Error("Item to upgrade <color=red>{0}</color> does not exist on scene!",
                                row->itemToUpgrade);
    }
    Upgrades stages;
    const std::string id = ROOT_UpgradesManager::GetUpgradeIdWithoutStageByUpgradeId(upgradeId);
    if (!ROOT_UpgradesManager::TryGetItemUpgradesDataByUpgradeIdWithoutStage(id, stages)) return {};
    const auto stage = std::ranges::find(stages, upgradeId, &ROOT_UpgradeData::upgradeId);
    if (stage == stages.end()) return {};

    std::vector<Object*> targets;
    Object* firstMaker = nullptr;
    for (const Root::ItemUpgradeData& part : (*stage)->itemUpgradeData) {
        Item* item = nullptr;
        if (!TM_Managers::GameplayCore()->TryGetItem(part.itemName, item)) continue;
        if (IsCooker(*item)) targets.push_back(item->object);
        // Cookers are targets themselves, while of the makers only the first is kept. What is
        // finally served from it is added after the loop, so the cookers come first in the result.
        // Parts that aren't on this floor are passed over, and the result may be empty.
        if (!firstMaker && item->object->Get<ItemMaker>()) firstMaker = item->object;
    }
    if (firstMaker)
        std::ranges::copy(CompoundHelper::GetFinalServedItems(*firstMaker), std::back_inserter(targets));
    return targets;
}

bool TM_UpgradesManager::TryGetItemUpgradesDataByUpgradeIdForLocation(const std::string& location,
                                                                      const std::string& upgradeId,
                                                                      std::vector<ROOT_UpgradeData*>& upgrades) {
    // The lookup's own result isn't used, since what remains after the filter decides. A full id
    // keeps the rows of just that stage, an id without stage keeps every stage of the upgrade.
    ROOT_UpgradesManager::TryGetItemUpgradesDataListByLocationId(location, upgrades);
    std::erase_if(upgrades, [&](const ROOT_UpgradeData* one) {
        return one->upgradeId != upgradeId && one->UpgradeIdWithoutStage() != upgradeId;
    });
    return !upgrades.empty();
}

// Runs at each level start, but does nothing when another mechanic is connected, when the profile
// uses no upgrades or when a cutscene is played by itself.
void TM_UpgradesManager::InitUpgradesForCurrentLevel() {
    if (!Root::MechanicsConnector::IsThisMechanicConnected(MechanicKey)) return;
    if (!Managers::PlayerProfile()->UseUpgrades() || Root::PlayedContent::Now().IsCutsceneStandalone) return;
    // The clearing has to come first: decorations that are celebrated and items with new stages
    // create notifications in the steps after it, and these would be lost.
    Managers::UpgradesManager()->ClearNotifications();
    ShowStages(Root::PlayedContent::Now().LevelSceneName);
    SetUpgradesForLocation();
    SetFirstSeenUpgradesNotificationForItems();
    Managers::UpgradesManager()->RefreshAllNotifications(Root::UpgradeNotificationType::HigherAvailable);
}

void TM_UpgradesManager::SetFirstSeenUpgradesNotificationForItems() {
    Upgrades fresh;
    // Each item with a new stage gets its own badge, but each stage is offered in a popup only
    // once. If two items share the row of one stage, that makes two badges and one popup. A stage
    // whose popup was shown before still gets its badge.
    for (const Item* const item : engine::FindAll<Item>()) {
        ROOT_UpgradeData* const stage = IsCooker(*item) ? nullptr : NewStageOf(*item);
        if (!stage) continue;
        Managers::UpgradesManager()->CreateFirstSeenUpgradeNotify(*item->object, item->object->Name());
        const bool wasTold = Managers::PlayerProfile()->SelectedSlot().upgradePopupShown.Contains(stage->upgradeId);
        if (!wasTold && std::ranges::find(fresh, stage) == fresh.end()) fresh.push_back(stage);
    }
    Managers::UpgradesManager()->ShowUpgradePopups(fresh);
}

// Before the level

std::vector<Object*> TM_UpgradesManager::AnimateCurrentUpgradeItemsByClickedItem(Object& clicked) {
    // Widens the tapped maker to everything that belongs with its first output, then adds the
    // restockers of a stocker and the maker itself. A maker without outputs starts from itself; a
    // thing that is no maker gives an empty list.
    const auto* const maker = clicked.Get<ItemMaker>();
    if (!maker) return {};
    const CompoundHelper::Items outputs = maker->GetAllOutputs();
    const Item* const first =
        outputs.empty() ? nullptr : CompoundHelper::GetAnyFirstItemInCompound(outputs.front());
    std::vector<Object*> group =
        CompoundHelper::GetAllItemsInCompoundByCompoundItem(first ? *first->object : clicked);
    // The compound may already hold the restockers or the tapped thing, so each object is added
    // only if it isn't in the group yet.
    const auto add = [&group](Object& one) {
        if (std::ranges::find(group, &one) == group.end()) group.push_back(&one);
    };
    if (const auto* const stocker = clicked.Get<TM_Stocker>())
        for (const Ref<ItemMaker>& restocker : stocker->restockers)
            if (restocker) add(*restocker->object);
    add(clicked);
    // Inactive members don't blink but stay in the returned list, which is what
    // StopAnimateCurrentUpgradeItems takes to end the blinking.
    for (const Object* const one : group)
        if (auto* const place = one->IsActive() ? one->Get<OperativeTarget>() : nullptr) place->StartBlinking();
    return group;
}

void TM_UpgradesManager::StopAnimateCurrentUpgradeItems(const std::vector<Object*>& items) {
    // Unlike the start, this doesn't ask whether a thing is active, so a place that was hidden in
    // the meantime stops blinking as well.
    for (const Object* const one : items)
        if (auto* const place = one->Get<OperativeTarget>()) place->StopBlinking();
}

/// A station that can become more than it is.
bool TM_UpgradesManager::HasStages(const Object& thing) {
    // The rows that are found are dropped; only whether there are any matters. Things that make
    // nothing are sorted out before the lookup.
    Upgrades stages;
    return thing.Get<ItemMaker>() && ROOT_UpgradesManager::TryGetItemUpgradesDataByItemName(thing.Name(), stages);
}

void TM_UpgradesManager::OfferStations(bool on) {
    Root::ROOT_IngameMenu* const screen = Managers::UIManager()->GameplayMenu();
    if (!screen) return;
    for (const ItemMaker* const station : engine::FindAll<ItemMaker>()) {
        if (!HasStages(*station->object)) continue;
        // Has to come before the next line, which needs a selectable part on the station.
        Root::SelectableObject::Provide<SelectablePlace>(*station->object);
        auto& place = station->object->Need<Root::SelectableObject>();
        on ? screen->AddSlotToView(place) : screen->RemoveSlotFromView(place);
    }
    if (!on) screen->CollectSelectableObjectsFromChildren();  // with those that come later
}

/// A tap on a station shows its stages; one on it again, or beside, puts them away.
void TM_UpgradesManager::HandleUpgradesPopup(const Root::ROOT_InputData& input, Object* tapped) {
    Root::ROOT_UpgradesPopup* popup = nullptr;
    const bool isTap = input.ActionButtonEventType == Root::ActionButtonEventType::ButtonUp;
    // The popup is looked up last and only if all else holds, so below this check it is set.
    if (!isTap || !Managers::LevelLauncher()->IsDuringPreLevelIntroState() ||
        Managers::Flow()->IsDuring<Root::ROOT_UpgradesShopState>() ||
        !Managers::UIManager()->TryGetUIElement(popup))
        return;
    const bool isStation = tapped && HasStages(*tapped);
    // With the popup open, a tap on its own station or on no station closes it and ends here. A
    // tap on another station goes on and opens the popup for that one, without closing it first.
    if (popup->IsOpen && (!isStation || popup->ClickedItem == tapped)) return popup->Close();
    if (isStation) popup->Open(*tapped);
}

/// Things stand in the scene without a picture until they are bought. What was bought is celebrated at the first
/// of its things.
void TM_UpgradesManager::SetUpgradesForLocation() {
    ShowDecorations(Root::PlayedContent::Now().LevelSceneName);
}

/// The story ends in the room as the player has furnished it. Its script is about to show that room.
void TM_UpgradesManager::FurnishEnding(const Root::ROOT_Timeline* script) {
    const std::string& content = Root::PlayedContent::Now().ContentID;
    const bool isEnding =
        content == Root::CONSTANTS::GAME_OUTRO_NAME || content == Root::CONSTANTS::GAME_CREDITS_NAME;
    // For other content, or without a script, the scene stays as it is.
    if (!isEnding || !script) return;
    ShowStages(script->CurrentSheetActiveScene);
    ShowDecorations(script->CurrentSheetActiveScene);
}

void TM_UpgradesManager::OnChangeUpgradeStage(int oldStage, int newStage, const std::string& itemName,
                                              const std::string&) {
    Item* changed = nullptr;
    // Nothing happens if the stage stays the same, say from 1 to 1, or if the item isn't on this
    // floor.
    if (oldStage == newStage || !TM_Managers::GameplayCore()->TryGetItem(itemName, changed)) return;
    const Mechanics::BaseUpgradesConfig& config = *ROOT_UpgradesManager::CurrentMechanicUpgradesConfig();
    // The pictures are set from the profile for all items of the scene, not from newStage for this
    // one, since one stage can change the looks of several things.
    ShowStages(Root::PlayedContent::Now().LevelSceneName);
    for (Object* const one : CompoundHelper::GetAllItemsInCompoundFromUpgradeData(*changed->object))
        SpawnParticleEffect(config.upgradeChangeVFX, *one);
    // The effect appears at each thing of the compound, but the sound is played once for all of
    // them.
    if (config.upgradeChangeAudioClip) Managers::AudioManager()->PlaySound(config.upgradeChangeAudioClip);
}

}  // namespace TimeManagement

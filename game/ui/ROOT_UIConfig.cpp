/*
 * Makes a configuration the game's current one and answers lookups of resources, level rewards and
 * minigame previews by id. Init registers it, turns the designer's lists into maps, and then lets
 * the skin models in the scene fill in the skins. The lookups read those maps, so they find
 * nothing before Init. When language assets are loaded, the remembered models are refreshed.
 */
#include "game/ui/ROOT_UIConfig.h"

#include "engine/base/Text.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/profile/ROOT_ResourceUIData.h"
#include "game/ui/ROOT_LoadingScreen.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/LevelRewardUIData.h"
#include "game/ui/level/ROOT_MinigamesPreviews.h"
#include "game/ui/skins/SkinTemplates.h"

namespace Root {

DESCRIBE(ROOT_UIConfig) {
    FIELDS(clockType, levelButtonsDefaultScale, defaultLocationMarkerScale, selectedLocationMarkerScale,
           currentLocationMarkerScale, lockedLocationMarkerScale, unlockedLocationMarkerScale,
           boosterDefaultLockSprite, boosterShopGameplayIcon, payoutSpritesFlying, levelRewardUIs,
           resourcesUIDataCollection, LoadingScreenPrefab, spendWarningResourcesNames, animationIdle,
           animationAmbient, animationWalk, minigamesPreviews);
}

// Null when there is no configuration manager, and also when none has been registered with it, so
// callers must check.
const ROOT_UIConfig* ROOT_UIConfig::Current() {
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    return configs ? configs->UIConfig.Get() : nullptr;
}

void ROOT_UIConfig::Init() {
    // Registered first, so that Current already gives this configuration to whatever runs in the
    // steps below.
    Managers::ConfigManager()->UIConfig = this;
    if (ROOT_UIManager* const ui = Managers::UIManager()) ui->SetGameSkin(this);
    PrepareLevelRewardsUIData();
    PrepareResourcesUIData();
    for (SkinTemplate* const model : engine::FindAll<SkinTemplate>()) {
        // The models are kept for RefreshTemplates. A second Init would list each of them again.
        skinTemplates.emplace_back(model);
        model->Init(*this);
    }
    Managers::EventManager()->LanguageAssetsLoaded.Connect(this, &ROOT_UIConfig::RefreshTemplates);
}

void ROOT_UIConfig::RefreshTemplates() {
    for (const Ref<SkinTemplate>& model : skinTemplates)
        if (model) model->Refresh(*this);
}

void ROOT_UIConfig::PrepareLevelRewardsUIData() {
    const auto isBad = [](const Ref<LevelRewardUIData>& one) {
        // Trimming serves the test alone: an id of blanks is thrown out, but " gem " stays as it
        // is and is found only with its blanks.
        return !one || engine::text::Trim(one->id).empty();
    };
    // Bad entries leave the list itself, which lets the loop below use each entry without a check.
    if (std::erase_if(levelRewardUIs, isBad) > 0)
        Report::InspectorError(
            "There are not properly set(empty or without id) LevelRewardUIDatas connected to UIConfig! Fix them! "
            "They will be currently skipped.");
    const ROOT_PersistentObjectsManager* const home = Managers::PersistentObjectsManager();
    for (const Ref<LevelRewardUIData>& one : levelRewardUIs)
        if (rewardNameToUIData.try_emplace(one->id, one).second)
            rewardNameToObjectPool[one->id] = std::make_shared<ROOT_RewardPlaceholderPool>(
                one->rewardPrefab, 10, 1, home ? home->persistentObjectsContainer.Get() : nullptr);
}

void ROOT_UIConfig::PrepareResourcesUIData() {
    if (!resourcesUIDataCollection)
        return Report::InspectorError("resourcesUIDataCollection is not added to UIConfig!");
    // A reference, so bad entries are erased from the shared collection and are missing from
    // AllResourceUIData too.
    auto& all = resourcesUIDataCollection->resourcesUIData;
    if (all.empty()) return Report::Warning("There are no resources in resourcesUIDataCollection");
    const auto isBad = [](const Ref<ROOT_ResourceUIData>& one) {
        return !one || engine::text::Trim(one->id).empty();
    };
    if (std::erase_if(all, isBad) > 0)
        Report::InspectorError(
            "There are not properly set(empty or without name) ROOT_ResourceUIDatas connected to UIConfig! "
            "Fix them! They will be currently skipped.");
    // Of two entries with the same id the lookup finds the first, while AllResourceUIData still
    // returns both.
    for (const Ref<ROOT_ResourceUIData>& one : all) resourceNameToUIData.try_emplace(one->id, one);
}

bool ROOT_UIConfig::TryGetResourceUIData(const std::string& resourceName, ROOT_ResourceUIData*& data) const {
    const auto found = resourceNameToUIData.find(resourceName);
    // The output is written in either case, so an unknown name leaves null there and no older
    // value. The lookups for rewards and pools work the same way.
    data = found == resourceNameToUIData.end() ? nullptr : found->second.Get();
    return data;
}

std::vector<Ref<ROOT_ResourceUIData>> ROOT_UIConfig::AllResourceUIData() const {
    if (!resourcesUIDataCollection) return {};
    return resourcesUIDataCollection->resourcesUIData;
}

bool ROOT_UIConfig::TryGetLevelRewardUIData(const std::string& rewardId, LevelRewardUIData*& data) const {
    const auto found = rewardNameToUIData.find(rewardId);
    data = found == rewardNameToUIData.end() ? nullptr : found->second.Get();
    return data;
}

bool ROOT_UIConfig::TryGetLevelRewardPool(const std::string& rewardId, ROOT_RewardPlaceholderPool*& pool) const {
    const auto found = rewardNameToObjectPool.find(rewardId);
    // The map keeps ownership of the pool; the caller gets a plain pointer and must not delete it.
    pool = found == rewardNameToObjectPool.end() ? nullptr : found->second.get();
    return pool;
}

void ROOT_UIConfig::ReturnLevelRewardToPool(const std::string& rewardId, RewardPlaceHolder* placeholder) const {
    // A null placeholder is passed over silently, whereas an unknown id is reported and the
    // placeholder stays with the caller.
    if (!placeholder) return;
    ROOT_RewardPlaceholderPool* pool = nullptr;
    if (TryGetLevelRewardPool(rewardId, pool)) return pool->ReturnToPool(*placeholder);
    Report::CodeError("Tried to return to pool reward with ID " + rewardId +
                      ", but there is no object pool for such ID");
}

// The two lookups below don't ask for this switch here, so a caller who wants to respect it has to
// check it first.
bool ROOT_UIConfig::UseMinigamesPreviews() const {
    return minigamesPreviews && minigamesPreviews->useMinigamesPreviews;
}

bool ROOT_UIConfig::TryGetMinigamePreviewSprite(const std::string& levelId, Sprite*& sprite) const {
    // Cleared first, so that the caller gets null even when no previews are set.
    sprite = nullptr;
    return minigamesPreviews && minigamesPreviews->TryGetMinigamePreviewSprite(levelId, sprite);
}

bool ROOT_UIConfig::TryGetMinigamePreviewLocation(const std::string& levelId, std::string& path) const {
    // Whatever the caller's string held is dropped, also when the lookup fails.
    path.clear();
    return minigamesPreviews && minigamesPreviews->TryGetMinigamePreviewLocation(levelId, path);
}

}  // namespace Root

#include "game/ui/ROOT_UIConfig.h"

#include "engine/base/Text.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/profile/ROOT_ResourceUIData.h"
#include "game/ui/ROOT_LoadingScreen.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinTemplates.h"

namespace Root {

DESCRIBE(ROOT_UIConfig) {
    FIELDS(clockType, levelButtonsDefaultScale, defaultLocationMarkerScale, selectedLocationMarkerScale,
           currentLocationMarkerScale, lockedLocationMarkerScale, unlockedLocationMarkerScale,
           boosterDefaultLockSprite, boosterShopGameplayIcon, payoutSpritesFlying, resourcesUIDataCollection,
           LoadingScreenPrefab, spendWarningResourcesNames, animationIdle, animationAmbient, animationWalk,
           difficultyStars);
}

void ROOT_UIConfig::Init() {
    if (ROOT_UIManager* const ui = Managers::UIManager()) ui->SetGameSkin(this);
    PrepareResourcesUIData();
    for (SkinTemplate* const model : engine::FindAll<SkinTemplate>()) {
        skinTemplates.emplace_back(model);
        model->Init(*this);
    }
    Managers::EventManager()->LanguageAssetsLoaded.Connect(this, &ROOT_UIConfig::RefreshTemplates);
}

void ROOT_UIConfig::RefreshTemplates() {
    for (const Ref<SkinTemplate>& model : skinTemplates)
        if (model) model->Refresh(*this);
}

void ROOT_UIConfig::PrepareResourcesUIData() {
    ROOT_DebugManager& log = *Managers::DebugManager();
    if (!resourcesUIDataCollection)
        return log.InspectorError("resourcesUIDataCollection is not added to UIConfig!");
    auto& all = resourcesUIDataCollection->resourcesUIData;
    if (all.empty()) return log.LogWarning("There are no resources in resourcesUIDataCollection");
    const auto isBad = [](const Ref<ROOT_ResourceUIData>& one) {
        return !one || engine::text::Trim(one->id).empty();
    };
    if (std::erase_if(all, isBad) > 0)
        log.InspectorError(
            "There are not properly set(empty or without name) ROOT_ResourceUIDatas connected to UIConfig! Fix "
            "them! "
            "They will be currently skipped.");
    for (const Ref<ROOT_ResourceUIData>& one : all) resourceNameToUIData.try_emplace(one->id, one);
}

bool ROOT_UIConfig::TryGetResourceUIData(const std::string& resourceName, ROOT_ResourceUIData*& data) const {
    const auto found = resourceNameToUIData.find(resourceName);
    data = found == resourceNameToUIData.end() ? nullptr : found->second.Get();
    return data;
}

}  // namespace Root

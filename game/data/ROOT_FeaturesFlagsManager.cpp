/*
 * Decides whether a named element may act, by the conditions of its flag, and runs the given
 * action if it may. The flags come from a pack on the configuration object, which a routine
 * started at creation looks up once the configuration scene is loaded. Until then, and for names
 * without a flag, the check lets the element through.
 */
#include "game/data/ROOT_FeaturesFlagsManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/FeatureFlag.h"
#include "game/data/ROOT_BaseSceneConfig.h"
#include "game/platform/ROOT_ScenesManager.h"

namespace Root {

LOCATED_AS(FlagsManager, ROOT_FeaturesFlagsManager)
DESCRIBE(ROOT_FeaturesFlagsManager) {}

void ROOT_FeaturesFlagsManager::Created() {
    Start(FindConfig());
}

Routine ROOT_FeaturesFlagsManager::FindConfig() {
    // The scenes manager may not be there yet; a null one counts as not loaded, and the wait goes
    // on.
    co_await Until([] {
        const ROOT_ScenesManager* const scenes = Managers::ScenesManager();
        return scenes && scenes->IsConfigSceneLoaded;
    });
    baseSceneConfig = engine::Find<ROOT_BaseSceneConfig>();
    if (!baseSceneConfig) engine::Log::Error("BaseSceneConfig not found!");
}

bool ROOT_FeaturesFlagsManager::CheckConditions(const std::string& elementName, const Action& action) const {
    const FeatureFlag* flag = nullptr;
    if (TryGetUIConditions(elementName, flag)) return CheckConditions(*flag, action);
    Report::Warning("No FeatureFlag with name {0} was found. Return: true", elementName);
    if (action) action();
    return true;
}

bool ROOT_FeaturesFlagsManager::CheckConditions(const FeatureFlag& flag, const Action& action) const {
    // One blocking condition is enough: AlwaysDisable blocks whatever else stands in the list, and
    // an empty list blocks nothing. Conditions that aren't named here don't block either.
    const bool isAllowed = std::ranges::none_of(flag.conditionsList, [&flag](Conditions condition) {
        return condition == Conditions::AlwaysDisable ||
               (condition == Conditions::RequiredLevelComplete && flag.IsBlockedByRequiredLevelComplete()) ||
               (condition == Conditions::EnabledByConfig && !flag.IsEnabledByConfig());
    });
    if (isAllowed && action) action();
    return isAllowed;
}

bool ROOT_FeaturesFlagsManager::TryGetUIConditions(const std::string& elementName, const FeatureFlag*& flag) const {
    flag = nullptr;
    const FeaturesFlagsPack* const pack = baseSceneConfig ? baseSceneConfig->featuresFlagPack.Get() : nullptr;
    if (!pack) {
        Report::InspectorWarning(
            "FeaturesFlagsPack is not attached in the configuration scene. The check is skipped.");
        return false;
    }
    // Empty entries in the list are passed over, and the first flag with the name wins.
    const auto found = std::ranges::find_if(pack->uiElementList, [&elementName](const auto& candidate) {
        return candidate && candidate->uiElementName == elementName;
    });
    if (found != pack->uiElementList.end()) flag = *found;
    if (!flag) Report::InspectorWarning("There is no FeatureFlag for {0}. Check the property name.", elementName);
    return flag;
}

}  // namespace Root

/*
 * Holds the parts of the event hub that need more than a plain raise: writing to the debug reports
 * and passing one event on as another. Loaded content also raises RefreshUI, and a changed
 * resource is told first by name and then, if it has one, by id. The Log methods differ only in
 * their LogType and write nothing when there is no report manager.
 */
#include "game/core/ROOT_EventManager.h"

#include "engine/data/Describe.h"
#include "game/core/DebugReports.h"
#include "game/core/Managers.h"

namespace Root {

using LogType = DebugReports::LogType;

LOCATED_AS(EventManager, ROOT_EventManager)
DESCRIBE(ROOT_EventManager) {}

void ROOT_EventManager::Init() {
    // The lambda drops the string, since RefreshUI carries no values.
    ContentLoaded.Connect([this](const std::string&) { OnRefreshUI(); });
}

void ROOT_EventManager::LogLevelEvent(const std::string& message, const std::string& valueNames,
                                      const std::vector<std::string>& values) {
    if (DebugReports* manager = Managers::Reports())
        manager->SaveLogFile(LogType::Gameplay, message, valueNames, values);
}

void ROOT_EventManager::LogRootEvent(const std::string& message, const std::string& valueNames,
                                     const std::vector<std::string>& values) {
    if (DebugReports* manager = Managers::Reports())
        manager->SaveLogFile(LogType::Root, message, valueNames, values);
}

void ROOT_EventManager::LogDefaultEvent(const std::string& message, const std::string& valueNames,
                                        const std::vector<std::string>& values) {
    if (DebugReports* manager = Managers::Reports())
        manager->SaveLogFile(LogType::Default, message, valueNames, values);
}

Signal<>& ROOT_EventManager::UISkinChanged() {
    // Made at the first call, so listeners can connect before any hub exists.
    static Signal<> changed;
    return changed;
}

void ROOT_EventManager::OnResourceChanged(const std::string& resourceName, int value) {
    ResourceChangedName.Raise(resourceName, value);
    TryToFireResourceChangedId(resourceName, value);
}

void ROOT_EventManager::TryToFireResourceChangedId(const std::string& resourceName, int value) {
    const ROOT_ResourceId id = ROOT_ResourcesIds::ResourceNameToId(resourceName);
    // A name without a proper id ends here; OnResourceChanged has raised ResourceChangedName by
    // then.
    if (ROOT_ResourcesIds::IsProperResourceId(id)) OnResourceChangedId(id, value);
}

}  // namespace Root

#pragma once

#include <functional>
#include <memory>
#include <unordered_map>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/profile/ResourceEntry.h"
#include "game/profile/Resources.h"

namespace Root {

/// What is known of a resource besides its amount.
struct ResourceAdditionalData {
    std::string Name;  ///< in tables and on screen
    std::string CodeName;
    std::uint32_t InitialValue = 0;
};

/// The one place where resources are earned and spent. It works on the selected slot, knows which resources there
/// are, tells everybody of each change, and saves. No amount falls below 0 or passes the largest number.
///
/// A resource may be called by its code name or by its name in the tables.
class ROOT_ResourcesManager : public Component {
    DESCRIBED(ROOT_ResourcesManager, Component)
public:
    using Action = std::function<void()>;

    void Init();
    /// Gives the selected slot what it lacks of the declared resources; with force, also of those that were
    /// already added to another slot.
    void ResetResourceManager(bool force = false);
    void AddResourcesSource(const std::shared_ptr<ResourcesSource>& source);
    void AddSingleResourceLimiter(std::shared_ptr<SingleResourceLimiter> limiter);
    void AddMultipleResourceLimiter(std::shared_ptr<MultipleResourcesLimiter> limiter);

    /// The selected slot's.
    Root::Resources& Resources();
    /// Its code name; empty for a resource that doesn't exist.
    const std::string& GetProperResourceName(const std::string& name) const;
    bool TryGetResourceByName(const std::string& name, Resource& resource);
    std::uint32_t GetResourceValueByName(const std::string& name);
    bool ResourceHasTag(const std::string& name, const std::string& tag);
    void AddTagToResource(const std::string& tag, const std::string& name);
    bool TryGetResourcesByTag(const std::string& tag, std::vector<Resource>& resources);
    std::vector<std::string> GetResourceTags(const std::string& codeName) {
        return Resources().GetResourceTags(codeName);
    }
    std::vector<Resource> AllResources() { return Resources().AllResources(); }
    std::vector<std::string> AllTags() { return Resources().AllTags(); }
    std::vector<ResourceAdditionalData> AllResourcesAdditionalData() const;

    void EarnResource(const std::string& name, std::uint32_t value);
    /// Also tells what it was earned with. It doesn't save.
    void EarnResource(const ResourceEntry& entry);
    /// The limiters may refuse.
    bool TryEarningResource(const ResourceEntry& entry);
    bool TryEarningResources(const ResourceEntries& entries);
    bool CanEarnResource(const ResourceEntry& entry) const;
    bool CanEarnResources(const ResourceEntries& entries) const;

    bool CanSpendResource(const std::string& name, std::uint32_t value);
    std::uint32_t ClampResourceSpending(const std::string& name, std::uint32_t value);
    /// Partially means: as much as there is, which can be nothing.
    bool CheckCanSpendResource(const std::string& name, std::uint32_t& value, bool allowPartially,
                               const Action& onCanSpend = {}, const Action& onCannotSpend = {});
    /// Never more than there is.
    void SpendResource(const std::string& name, std::uint32_t value);
    /// Also tells what it was spent on, under the name as given: those who want to hear it pass code names.
    void SpendResource(const std::string& name, std::uint32_t value, const std::string& sourceType,
                       const std::string& source);
    void SpendResource(const ResourceEntry& entry);
    bool TrySpendingResource(ResourceEntry& entry, bool allowPartially);
    bool TrySpendingResource(const std::string& name, std::uint32_t value, bool allowPartially,
                             const Action& onCanSpend = {}, const Action& onCannotSpend = {});
    bool TrySpendingResource(const std::string& name, std::uint32_t value, const std::string& sourceType,
                             const std::string& source, bool allowPartially, const Action& onCanSpend = {},
                             const Action& onCannotSpend = {});

    void ResetResource(const std::string& name);
    void ResetResources(const std::vector<std::string>& names);
    void ResetAllResources();

    /// Asks the player first, if he wants to be asked and the resource is worth it.
    void OpenSpendResourceWarningPopup(const std::string& resourceName, const Action& onAccept,
                                       const Action& onCancel = {});

private:
    void PrepareSource(ResourcesSource& source);
    const Resource* Find(const std::string& name);
    /// The code name; empty, after a log line, for a resource that doesn't exist.
    std::string Add(const std::string& name, std::uint32_t value);
    static void SaveProfile();

    std::vector<std::shared_ptr<ResourcesSource>> sources;
    std::vector<std::shared_ptr<SingleResourceLimiter>> singleLimiters;
    std::vector<std::shared_ptr<MultipleResourcesLimiter>> multipleLimiters;
    std::unordered_map<std::string, std::string> codeNames;
    OrderedMap<std::string, ResourceAdditionalData> additionalData;
    bool initialized = false;
};

}  // namespace Root

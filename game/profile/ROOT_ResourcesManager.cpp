/*
 * Looks up, earns and spends resources on the player's profile, and tells the event manager of the
 * changes. Sources declare the resources: PrepareSource gives the profile the missing ones and
 * fills the name map that lookups read. Resources() runs Init on first use, so it has to be called
 * before a name is looked up. Earning goes past the limiters to Add, which caps the amount;
 * spending goes through CheckCanSpendResource to SpendResource, which takes no more than there is.
 */
#include "game/profile/ROOT_ResourcesManager.h"

#include <algorithm>
#include <limits>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_SpendResourcesWarningPopup.h"

namespace Root {

LOCATED_AS(ResourcesManager, ROOT_ResourcesManager)
DESCRIBE(ROOT_ResourcesManager) {}

namespace {

// Calling an empty std::function throws, and the callbacks are optional.
void Run(const ROOT_ResourcesManager::Action& action) {
    if (action) action();
}

// Amounts are unsigned 32-bit numbers but the event takes an int, so a change is cut to what fits:
// 3000000000 earned is told as 2147483647.
void TellChange(const std::string& codeName, std::int64_t change) {
    constexpr std::int64_t most = std::numeric_limits<int>::max();
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->OnResourceChanged(codeName, static_cast<int>(std::clamp(change, -most, most)));
}

}  // namespace

void ROOT_ResourcesManager::Init() {
    // The flag is set before the work starts, so a listener that calls Resources() during the
    // event below comes back here and returns at once.
    if (std::exchange(initialized, true)) return;
    ResetResourceManager();
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnResourceManagerInitialized();
}

// Without force, a source already marked as added is passed over by PrepareSource.
void ROOT_ResourcesManager::ResetResourceManager(bool force) {
    for (const auto& source : sources) {
        if (force) source->ForceReset();
        PrepareSource(*source);
    }
}

void ROOT_ResourcesManager::AddResourcesSource(const std::shared_ptr<ResourcesSource>& source) {
    // The same source object is kept once; a null one is ignored.
    if (!source || std::ranges::find(sources, source) != sources.end()) return;
    sources.push_back(source);
    // Before Init a source is just stored, and Init prepares it with the others.
    if (initialized) PrepareSource(*source);
}

void ROOT_ResourcesManager::PrepareSource(ResourcesSource& source) {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // With no profile the source stays unmarked, so a later ResetResourceManager can still prepare
    // it.
    if (!profile || source.AddedToResourceManager) return;
    Root::Resources& resources = profile->PlayersResources();
    for (const ResourcesSourceEntry& entry : source.Entries) {
        if (entry.CodeName.empty()) continue;  // an empty row of the table
        // An amount that the profile already has is kept: with 40 saved and an initial value of
        // 100, it stays 40.
        if (!resources.Contains(entry.CodeName))
            resources.AddResource(entry.CodeName, entry.Tags, entry.InitialValue);
        // Both names lead to the code name, so a lookup accepts either and resolving a code name
        // again changes nothing.
        codeNames[entry.CodeName] = entry.CodeName;
        codeNames[entry.Name] = entry.CodeName;
        additionalData[entry.CodeName] = {entry.Name, entry.CodeName, entry.InitialValue};
    }
    source.MarkAsAdded();
}

// The limiter must not be null, as CanEarnResource reads its name without a check.
void ROOT_ResourcesManager::AddSingleResourceLimiter(std::shared_ptr<SingleResourceLimiter> limiter) {
    singleLimiters.push_back(std::move(limiter));
}

void ROOT_ResourcesManager::AddMultipleResourceLimiter(std::shared_ptr<MultipleResourcesLimiter> limiter) {
    multipleLimiters.push_back(std::move(limiter));
}

Root::Resources& ROOT_ResourcesManager::Resources() {
    static Root::Resources none;  // before there is a player
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // Emptied on each call, so nothing written while there is no player is found by the next
    // caller.
    if (!profile) return none = {};
    Init();
    return profile->PlayersResources();
}

// Doesn't call Init itself, so names come back empty until a source has been prepared. The
// reference points into the map or to a static empty string, never to a temporary.
const std::string& ROOT_ResourcesManager::GetProperResourceName(const std::string& name) const {
    static const std::string none;
    const auto found = codeNames.find(name);
    return found == codeNames.end() ? none : found->second;
}

// The pointer leads into the profile's own record. Callers that go on to change the record copy
// the name out first.
const Resource* ROOT_ResourcesManager::Find(const std::string& name) {
    const Root::Resources& resources = Resources();  // first, since it may bring the names
    return resources.Find(GetProperResourceName(name));
}

bool ROOT_ResourcesManager::TryGetResourceByName(const std::string& name, Resource& resource) {
    const Resource* const found = Find(name);
    // A failed lookup leaves a default Resource, not what the caller had in there before.
    resource = found ? *found : Resource();
    return found;
}

// Gives 0 both for an unknown resource and for one that is used up; TryGetResourceByName tells
// them apart.
std::uint32_t ROOT_ResourcesManager::GetResourceValueByName(const std::string& name) {
    const Resource* const found = Find(name);
    return found ? found->value : 0;
}

bool ROOT_ResourcesManager::ResourceHasTag(const std::string& name, const std::string& tag) {
    const Resource* const found = Find(name);
    return found && found->HasTag(tag);
}

void ROOT_ResourcesManager::AddTagToResource(const std::string& tag, const std::string& name) {
    if (const Resource* const found = Find(name)) Resources().AddTagToResource(tag, std::string(found->name));
}

bool ROOT_ResourcesManager::TryGetResourcesByTag(const std::string& tag, std::vector<Resource>& resources) {
    return Resources().TryGetFromTag(tag, resources);
}

std::vector<ResourceAdditionalData> ROOT_ResourcesManager::AllResourcesAdditionalData() const {
    std::vector<ResourceAdditionalData> all;
    for (const auto& [codeName, data] : additionalData) all.push_back(data);
    return all;
}

void ROOT_ResourcesManager::SaveProfile() {
    if (ROOT_PlayerProfile* const profile = Managers::PlayerProfile()) profile->Save();
}

std::string ROOT_ResourcesManager::Add(const std::string& name, std::uint32_t value) {
    // Has to come before the name lookup, since the first call may be what fills the name map.
    Root::Resources& resources = Resources();
    const std::string codeName = GetProperResourceName(name);
    if (codeName.empty()) {
        Report::Error("There is no resource \"{0}\" to earn.", name);
        return "";
    }
    const Resource* const present = resources.Find(codeName);
    // What still fits under the largest number: with 4294967290 present there is room for 5, so
    // earning 10 adds 5 instead of wrapping round to a small amount.
    const std::uint32_t room = std::numeric_limits<std::uint32_t>::max() - (present ? present->value : 0);
    resources.AddToResource(codeName, std::min(value, room), true);
    TellChange(codeName, value);
    return codeName;
}

void ROOT_ResourcesManager::EarnResource(const std::string& name, std::uint32_t value) {
    if (!Add(name, value).empty()) SaveProfile();
}

// Add has already told of the change; this tells in addition where it came from, once for the
// resource and once for each of its tags. Without an event manager the amount is still added.
void ROOT_ResourcesManager::EarnResource(const ResourceEntry& entry) {
    const std::string codeName = Add(entry.ResourceName, entry.Value);
    ROOT_EventManager* const events = Managers::EventManager();
    if (codeName.empty() || !events) return;
    events->OnResourceEarned(codeName, entry.Value, entry.SourceType, entry.Source);
    for (const std::string& tag : GetResourceTags(codeName))
        events->OnResourceWithTagEarned(codeName, tag, entry.Value, entry.SourceType, entry.Source);
}

// With no limiter for the resource, it can be earned.
bool ROOT_ResourcesManager::CanEarnResource(const ResourceEntry& entry) const {
    return std::ranges::none_of(singleLimiters, [&](const auto& limiter) {
        return limiter->Name == entry.ResourceName && limiter->IsOverLimit(entry);
    });
}

// Entries are checked one by one, then the batch as a whole, so entries that pass alone can still
// be refused together.
bool ROOT_ResourcesManager::CanEarnResources(const ResourceEntries& entries) const {
    return std::ranges::all_of(entries.resourceEntries,
                               [this](const auto& entry) { return CanEarnResource(entry); }) &&
           std::ranges::none_of(multipleLimiters,
                                [&](const auto& limiter) { return limiter->IsOverLimit(entries); });
}

bool ROOT_ResourcesManager::TryEarningResource(const ResourceEntry& entry) {
    if (!CanEarnResource(entry)) {
        Report::Error("Resource with codename {0} cannot be added to the player inventory.", entry.ResourceName);
        return false;
    }
    // Sent on as a batch of one, so that the limiters for whole batches have their say too.
    return TryEarningResources({{entry}});
}

bool ROOT_ResourcesManager::TryEarningResources(const ResourceEntries& entries) {
    // Checked before anything is added, so a refused batch changes nothing.
    if (!CanEarnResources(entries)) return false;
    for (const ResourceEntry& entry : entries.resourceEntries) EarnResource(entry);
    // One save for the batch, since earning by entry leaves saving to its caller.
    SaveProfile();
    // False can also mean a partly earned batch: with one declared and one undeclared name, the
    // first has been added and saved by now.
    return std::ranges::none_of(entries.resourceEntries, [this](const ResourceEntry& entry) {
        return GetProperResourceName(entry.ResourceName).empty();  // which no table declares
    });
}

// An unknown resource can't be spent, not even an amount of 0.
bool ROOT_ResourcesManager::CanSpendResource(const std::string& name, std::uint32_t value) {
    const Resource* const found = Find(name);
    return found && found->value >= value;
}

std::uint32_t ROOT_ResourcesManager::ClampResourceSpending(const std::string& name, std::uint32_t value) {
    return std::min(value, GetResourceValueByName(name));
}

bool ROOT_ResourcesManager::CheckCanSpendResource(const std::string& name, std::uint32_t& value,
                                                  bool allowPartially, const Action& onCanSpend,
                                                  const Action& onCannotSpend) {
    // Written back through the reference, so the caller goes on to spend the amount checked here:
    // 30 asked with 12 present becomes 12.
    if (allowPartially) value = ClampResourceSpending(name, value);
    // Partial spending passes even when the amount has come down to 0.
    const bool canSpend = allowPartially || CanSpendResource(name, value);
    // Runs before the caller subtracts anything, so onCanSpend still sees the old amount.
    Run(canSpend ? onCanSpend : onCannotSpend);
    return canSpend;
}

void ROOT_ResourcesManager::SpendResource(const std::string& name, std::uint32_t value) {
    const Resource* const found = Find(name);
    if (!found) return;
    // Copied before the subtraction, because found points into the record that is about to change.
    const std::string codeName = found->name;
    const std::uint32_t spent = std::min(value, found->value);
    Resources().SubFromResource(codeName, spent, false);
    // Widened before the minus sign; negating the unsigned 5 would give 4294967291.
    TellChange(codeName, -std::int64_t{spent});
    SaveProfile();
}

void ROOT_ResourcesManager::SpendResource(const std::string& name, std::uint32_t value,
                                          const std::string& sourceType, const std::string& source) {
    // Has to happen before the spending, so that the events tell what was really taken. With 12
    // present and 30 asked they say 12; clamped afterwards, it would be 0.
    value = ClampResourceSpending(name, value);
    SpendResource(name, value);
    ROOT_EventManager* const events = Managers::EventManager();
    if (!events || !Resources().Contains(name)) return;
    events->OnResourceSpend(name, value, sourceType, source);
    for (const std::string& tag : GetResourceTags(name))
        events->OnResourceWithTagSpend(name, tag, value, sourceType, source);
}

void ROOT_ResourcesManager::SpendResource(const ResourceEntry& entry) {
    SpendResource(entry.ResourceName, entry.Value, entry.SourceType, entry.Source);
}

// With partial spending the entry comes back holding the amount that was taken.
bool ROOT_ResourcesManager::TrySpendingResource(ResourceEntry& entry, bool allowPartially) {
    if (!CheckCanSpendResource(entry.ResourceName, entry.Value, allowPartially)) return false;
    SpendResource(entry);
    return true;
}

// The value is a copy here, so the caller doesn't learn of a reduced amount.
bool ROOT_ResourcesManager::TrySpendingResource(const std::string& name, std::uint32_t value, bool allowPartially,
                                                const Action& onCanSpend, const Action& onCannotSpend) {
    if (!CheckCanSpendResource(name, value, allowPartially, onCanSpend, onCannotSpend)) return false;
    SpendResource(name, value);
    return true;
}

bool ROOT_ResourcesManager::TrySpendingResource(const std::string& name, std::uint32_t value,
                                                const std::string& sourceType, const std::string& source,
                                                bool allowPartially, const Action& onCanSpend,
                                                const Action& onCannotSpend) {
    if (!CheckCanSpendResource(name, value, allowPartially, onCanSpend, onCannotSpend)) return false;
    SpendResource(name, value, sourceType, source);
    return true;
}

void ROOT_ResourcesManager::ResetResource(const std::string& name) {
    const Resource* const found = Find(name);
    // Passes 0, not the initial value that the source declares.
    Resources().AddResource(found ? std::string(found->name) : name, true, 0);
    SaveProfile();
}

void ROOT_ResourcesManager::ResetResources(const std::vector<std::string>& names) {
    for (const std::string& name : names) ResetResource(name);
}

void ROOT_ResourcesManager::ResetAllResources() {
    // AllResources returns a copy, so the loop isn't disturbed while ResetResource changes the
    // record.
    for (const Resource& resource : AllResources()) ResetResource(resource.name);
}

// onAccept may run before this returns, or later from the popup; callers have to be ready for
// both.
void ROOT_ResourcesManager::OpenSpendResourceWarningPopup(const std::string& resourceName, const Action& onAccept,
                                                          const Action& onCancel) {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    const ROOT_UIConfig* const config = ROOT_UIConfig::Current();
    const bool isWorthAsking = profile && profile->ShowSpendResourcesWarning() && config &&
                               std::ranges::find(config->spendWarningResourcesNames, resourceName) !=
                                   config->spendWarningResourcesNames.end();
    ROOT_UIManager* const ui = Managers::UIManager();
    ROOT_SpendResourcesWarningPopup* popup = nullptr;
    // If any condition fails, even for want of a popup, the action goes ahead as accepted.
    // onCancel is handed to the popup alone.
    if (isWorthAsking && ui && ui->TryGetUIElement(popup))
        popup->Open(resourceName, onAccept, onCancel);
    else
        Run(onAccept);
}

}  // namespace Root

/*
 * Answers the words that may stand before the parentheses in a lesson's condition. Each word is
 * tied in one table to a function that takes the argument as text and says yes or no, and FindTest
 * hands out that function so that it can be kept and asked later. The tests keep nothing
 * themselves: most read the selected profile, its slot, the resources or the open popups at the
 * moment of the call, so the same condition can change its answer from one call to the next.
 */
#include "game/tutorial/TutorialCondition.h"

#include <algorithm>
#include <map>

#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {
namespace {

ROOT_Slot& Slot() {
    return Managers::PlayerProfile()->SelectedSlot();
}

/// A level without a record is neither; "[all]" are those that have one.
bool IsLevelCompleted(const std::string& level, bool wanted) {
    // Calls this same function with the name of one level, so that "[all]" and a single level are
    // judged alike.
    const auto isAsWanted = [wanted](const auto& entry) { return IsLevelCompleted(entry.first, wanted); };
    // Without any records all_of is true, so levComp([all]) and levNotComp([all]) both hold for a
    // profile that has none.
    if (level == "[all]") return std::ranges::all_of(Managers::PlayerProfile()->AllLevelsDatas(), isAsWanted);
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(level);
    return data && data->completed == wanted;
}

bool IsPopupOpen(const std::string& name) {
    const ROOT_UIManager& ui = *Managers::UIManager();
    return name.empty() ? ui.OpenedPopupsCount() > 0 : ui.IsPopupOpened(name);
}

bool IsTutorialSeen(const std::string& id) {
    const auto& seen = Managers::PlayerProfile()->SeenTutorials();
    return id.empty() ? !seen.empty() : std::ranges::find(seen, id) != seen.end();
}

bool IsCurrentLevel(const std::string& id) {
    const PlayedContent& played = PlayedContent::Now();
    return id == played.LevelID || engine::text::EqualIgnoringCase(id, played.ContentID);
}

std::uint32_t Owned(const std::string& resource) {
    return Managers::ResourcesManager()->GetResourceValueByName(resource);
}

/// "coins,150"
bool AreResourcesEnough(const std::string& price) {
    // "coins,150" gives the amount 150: owning 150 is enough, 149 is not. "coins" alone has no
    // amount, and the answer is no, as it is for an unreadable number or an unknown resource.
    const auto parts = engine::text::Split(price, ',');
    const auto amount = parts.size() > 1 ? engine::text::ToInteger(parts[1]) : std::nullopt;
    Resource resource;
    // The owned value is unsigned; cmp_greater_equal keeps a negative amount from turning into a
    // huge one.
    return amount && Managers::ResourcesManager()->TryGetResourceByName(std::string(parts[0]), resource) &&
           std::cmp_greater_equal(Owned(std::string(parts[0])), *amount);
}

bool IsCollectibleMissing(const std::string& name) {
    // The collectibles are kept per scene, so a name counts as missing only if no scene has it
    // purchased.
    return std::ranges::none_of(Slot().collectiblesData, [&name](const auto& scene) {
        return name == "any" ? scene.second.PurchasedCollectiblesCount() > 0
                             : scene.second.IsCollectiblePurchased(name);
    });
}

bool IsLocationUpgradeMissing(const std::string& name) {
    const auto& bought = Slot().locationUpgrades;
    return name == "any" ? bought.IsEmpty() : !bought.Contains(name);
}

bool IsItemUpgradeUnused(const std::string& name) {
    const auto& stages = Slot().itemUpgrades;
    if (name == "any") return std::ranges::none_of(stages, [](const auto& item) { return item.second > 0; });
    // A named item must be in the slot with stage 0; one that isn't there gives no. With "any" it
    // is different: a slot without items gives yes.
    const int* const stage = stages.Find(name);
    return stage && *stage == 0;
}

// The lambdas capture nothing, which lets them turn into the plain function pointers of Test. A
// new one has to do without captures too.
const std::map<std::string_view, TutorialCondition::Test> tests{
    {"levComp", [](const std::string& level) { return IsLevelCompleted(level, true); }},
    {"levNotComp", [](const std::string& level) { return IsLevelCompleted(level, false); }},
    {"popupOpen", IsPopupOpen},
    {"popupNotOpen", [](const std::string& name) { return !IsPopupOpen(name); }},
    {"tutSeen", IsTutorialSeen},
    {"curLevel", IsCurrentLevel},
    {"resOwned", [](const std::string& resource) { return Owned(resource) > 0; }},
    {"platform", [](const std::string& platform) { return platform == "mobile"; }},
    {"buildType", [](const std::string& type) { return engine::text::Lower(type) == "novanilla"; }},
    {"notPurchasedCollectible", IsCollectibleMissing},
    {"notPurchasedUpgrade", IsLocationUpgradeMissing},
    {"notSelectedUpgrade", IsItemUpgradeUnused},
    {"enoughResources", AreResourcesEnough}};

}  // namespace

TutorialCondition::Test TutorialCondition::FindTest(std::string_view word) {
    const auto found = tests.find(word);
    return found == tests.end() ? nullptr : found->second;
}

}  // namespace Root

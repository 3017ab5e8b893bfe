/*
 * Builds a window that adds to, spends or resets the player's resources. Tags filter which
 * resource buttons are seen, a resource button makes the choice, and the change buttons act on it
 * through ForSelected and SpendOrAddResources. A resource with custom actions goes to those, the
 * rest to the resources manager, with an event for each change that it accepts. The choice of all
 * resources is held as a reserved name in selectedResource and covers those of the selected tag.
 */
#include "game/debug/ROOT_ChangeResourcesDebugPopup.h"

#include <algorithm>
#include <cstdlib>

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ResourceEntry.h"

namespace Root {

DESCRIBE(ROOT_ChangeResourcesDebugPopup) {
    NEEDS(tagsSelectButtonsPanel, resourceSelectButtonsPanel, addButtonsPanel);
    FIELDS(currentAmountText, resourceButtonNotSelectedColor, resourceButtonSelectedColor,
           tagButtonNotSelectedColor, tagButtonSelectedColor);
}

namespace {

// Belongs to this window and isn't asked of the manager: each resource is filed under it besides
// its own tags.
constexpr const char* allTags = "all_resources_tag";

}  // namespace

void ROOT_ChangeResourcesDebugPopup::Build() {
    // Must run before the tags, since InitTagsButtons already selects one and so reads the lists
    // of resources that are filled here.
    InitResourcesButtons();
    InitTagsButtons();
    InitChangeButtons();
}

void ROOT_ChangeResourcesDebugPopup::InitResourcesButtons() {
    const auto add = [this](const std::string& label, const std::string& codeName) {
        return Ref(Managers::DebugManager()->CreateDebugButton(
            resourceSelectButtonsPanel, label,
            [this, codeName](engine::Button& button) { SelectResource(codeName, button); }));
    };
    ROOT_ResourcesManager& manager = *Managers::ResourcesManager();
    const std::vector<ResourceAdditionalData> all = manager.AllResourcesAdditionalData();
    // With a single resource, a choice of all would add nothing. The button isn't put into
    // resources, so no tag hides it.
    if (all.size() > 1) add(CONSTANTS::ALL_RESOURCES_NAME, CONSTANTS::ALL_RESOURCES_NAME);
    // Creates the entry, so that it exists, empty, even when there are no resources.
    tagToResources[allTags];
    for (const ResourceAdditionalData& resource : all) {
        const Ref<engine::Button> button = add(resource.Name, resource.CodeName);
        ChangeColor(*button, resourceButtonNotSelectedColor);
        resources.push_back({button->object, resource.CodeName});
        // A resource with two tags ends up in three lists: one for each tag, and the one for all.
        for (const std::string& tag : manager.GetResourceTags(resource.CodeName))
            tagToResources[tag].push_back(resource.CodeName);
        tagToResources[allTags].push_back(resource.CodeName);
    }
}

void ROOT_ChangeResourcesDebugPopup::InitTagsButtons() {
    std::vector<std::string> tags = Managers::ResourcesManager()->AllTags();
    tags.insert(tags.begin(), allTags);
    for (const std::string& tag : tags) {
        const Ref added = Managers::DebugManager()->CreateDebugButton(
            tagsSelectButtonsPanel, tag, [this, tag](engine::Button& button) { SelectTag(tag, button); });
        ChangeColor(*added, tagButtonNotSelectedColor);
        // Selected from the start, so a change button finds a valid tag. It has to follow the
        // resting colour above, which would otherwise paint over the mark.
        if (tag == allTags) SelectTag(tag, *added);
    }
}

void ROOT_ChangeResourcesDebugPopup::InitChangeButtons() {
    ROOT_DebugManager& tools = *Managers::DebugManager();
    for (const int amount : ChangeAmounts)
        tools.CreateDebugButton(
            addButtonsPanel, (amount > 0 ? "+" : "") + std::to_string(amount), [this, amount](engine::Button&) {
                const bool isAny = ForSelected(
                    [this, amount](const std::string& resource) { SpendOrAddResources(resource, amount); });
                // The step counts once, not once for each resource, and not at all when nothing is
                // selected.
                if (isAny && AreAllSelected()) allResourcesChangedAmount += amount;
                ShowAmount();
            });
    tools.CreateDebugButton(addButtonsPanel, "Reset", [this](engine::Button&) {
        const bool isAny = ForSelected([this](const std::string& resource) {
            // Spends exactly what is there: with 250 in hand the change is -250. The value is
            // widened to a signed 64-bit number before the minus is applied.
            SpendOrAddResources(resource,
                                -std::int64_t{Managers::ResourcesManager()->GetResourceValueByName(resource)});
        });
        allResourcesChangedAmount = 0;
        // The reset message is for all resources; a single one shows its amount as it is read
        // back.
        ShowAmount(isAny && AreAllSelected());
    });
}

// What is selected

bool ROOT_ChangeResourcesDebugPopup::AreAllSelected() const {
    return selectedResource == CONSTANTS::ALL_RESOURCES_NAME;
}

/// The selected resource stays selected, also when its button is hidden now.
void ROOT_ChangeResourcesDebugPopup::SelectTag(const std::string& tag, engine::Button& button) {
    if (selectedTagButton) ChangeColor(*selectedTagButton, tagButtonNotSelectedColor);
    ChangeColor(button, tagButtonSelectedColor);
    selectedTag = tag;
    selectedTagButton = button;
    // A tag that no resource carries gets an empty list here, which hides all the buttons that are
    // filed in resources.
    const std::vector<std::string>& tagged = tagToResources[tag];
    for (const ResourceData& resource : resources)
        resource.button->SetActive(std::ranges::find(tagged, resource.codeName) != tagged.end());
    ShowAmount();
}

void ROOT_ChangeResourcesDebugPopup::SelectResource(const std::string& codeName, engine::Button& button) {
    // Reset before the new button is coloured, so that a second press on the same one keeps its
    // mark.
    if (selectedResourceButton) ChangeColor(*selectedResourceButton, resourceButtonNotSelectedColor);
    ChangeColor(button, resourceButtonSelectedColor);
    allResourcesChangedAmount = 0;
    selectedResource = codeName;
    selectedResourceButton = button;
    ShowAmount();
}

// The result says only that something was selected, not that the action changed anything. A single
// resource is used even if the tag doesn't contain it.
bool ROOT_ChangeResourcesDebugPopup::ForSelected(const std::function<void(const std::string&)>& action) const {
    if (selectedResource.empty()) return false;
    if (AreAllSelected())
        std::ranges::for_each(tagToResources.At(selectedTag), action);
    else
        action(selectedResource);
    return true;
}

// Changes

void ROOT_ChangeResourcesDebugPopup::SpendOrAddResources(const std::string& codeName, std::int64_t change) const {
    // From here on the sign only chooses the direction: -250 becomes an amount of 250 to spend. A
    // change of 0 takes the earning path.
    const auto amount = static_cast<std::uint32_t>(std::abs(change));
    if (const CustomActions* const custom = customActions.Find(codeName)) {
        const Change& action = change < 0 ? custom->spent : custom->earned;
        if (action) action(amount);
        // Custom actions replace the manager and its events altogether, also when the one for this
        // direction is empty.
        return;
    }
    ResourceEntry entry{codeName, amount, "Debug", object->Name()};
    if (change < 0) {
        // The event follows only if the manager agreed, so listeners don't hear of a refused
        // change.
        if (Managers::ResourcesManager()->TrySpendingResource(entry, true))
            Managers::EventManager()->OnResourceSpendWithDebug(codeName, amount);
    } else if (Managers::ResourcesManager()->TryEarningResource(entry)) {
        Managers::EventManager()->OnResourceEarnedWithDebug(codeName, amount);
    }
}

void ROOT_ChangeResourcesDebugPopup::ShowAmount(bool isReset) const {
    // Before the first choice the text stays as it was.
    if (!currentAmountText || selectedResource.empty()) return;
    if (isReset)
        currentAmountText->Set("All resources have been reset");
    else if (AreAllSelected())
        currentAmountText->Set(engine::Format("All_resources changed amount {0}", allResourcesChangedAmount));
    else
        currentAmountText->Set(
            engine::Format("Resource: {0} Current amount: {1}", selectedResource,
                           Managers::ResourcesManager()->GetResourceValueByName(selectedResource)));
}

}  // namespace Root

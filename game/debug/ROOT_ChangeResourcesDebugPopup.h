#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "game/debug/DebugPopup.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

/// Gives and takes what the player has: one resource, or all with a tag. A mode of the game that keeps a resource
/// elsewhere brings actions of its own for it.
class ROOT_ChangeResourcesDebugPopup : public DebugPopup {
    DESCRIBED(ROOT_ChangeResourcesDebugPopup, DebugPopup)
public:
    using Change = std::function<void(std::uint32_t)>;
    static constexpr int ChangeAmounts[]{1, 10, 100, 1000, -1, -10, -100, -1000};

    void AddCustomResourceChangedActions(const std::string& resourceName, Change earned, Change spent) {
        customActions[resourceName] = {std::move(earned), std::move(spent)};
    }

protected:
    void Build() override;
    void Refresh() override { ShowAmount(); }

private:
    struct ResourceData {
        Ref<Object> button;
        std::string codeName;
    };
    struct CustomActions {
        Change earned;
        Change spent;
    };

    void InitResourcesButtons();
    void InitTagsButtons();
    void InitChangeButtons();
    void SelectTag(const std::string& tag, engine::Button& button);
    void SelectResource(const std::string& codeName, engine::Button& button);
    /// Answers whether something is selected.
    bool ForSelected(const std::function<void(const std::string& codeName)>& action) const;
    void SpendOrAddResources(const std::string& codeName, std::int64_t change) const;
    void ShowAmount(bool isReset = false) const;
    bool AreAllSelected() const;

    Ref<Object> tagsSelectButtonsPanel;
    Ref<Object> resourceSelectButtonsPanel;
    Ref<Object> addButtonsPanel;
    Ref<engine::Text> currentAmountText;
    Color resourceButtonNotSelectedColor{0, 0, 1, 1};
    Color resourceButtonSelectedColor{0, 1, 0, 1};
    Color tagButtonNotSelectedColor{0, 1, 1, 1};
    Color tagButtonSelectedColor{1, 0, 1, 1};

    std::vector<ResourceData> resources;
    OrderedMap<std::string, std::vector<std::string>> tagToResources;  ///< by their code names
    OrderedMap<std::string, CustomActions> customActions;
    std::string selectedResource;
    std::string selectedTag;
    Ref<engine::Button> selectedResourceButton;
    Ref<engine::Button> selectedTagButton;
    std::int64_t allResourcesChangedAmount = 0;
};

}  // namespace Root

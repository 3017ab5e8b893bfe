#pragma once

#include <utility>
#include <vector>

#include "engine/base/Color.h"
#include "game/debug/DebugPopup.h"

namespace Root {

class ROOT_CollectiblesParent;

/// For a scene that the player decorates: what chance may put around its things is shown and hidden here, and all
/// purchases can be undone.
class ROOT_CollectiblesDebugPopup : public DebugPopup {
    DESCRIBED(ROOT_CollectiblesDebugPopup, DebugPopup)
protected:
    void Build() override;
    void Refresh() override;

private:
    using Objects = std::vector<Ref<Object>>;

    void InitRandomObjectsButtons(const ROOT_CollectiblesParent& scene);
    void SetVisibilityOfAllRandomObjects(bool visible) const;
    void Show(const Objects& objects) const;
    void SetAllButtonsColor() const;
    void ResetCollectibles();

    Ref<Object> collectiblesContent;
    Ref<engine::Button> showAllButton;
    Ref<engine::Button> hideAllButton;
    Ref<engine::Button> showPurchasedButton;
    Ref<engine::Button> showActiveVariantsButton;
    Ref<engine::Button> resetCollectiblesButton;
    Color selectedButtonColor{0, 1, 0, 1};
    Color unselectedButtonColor{1, 0, 0, 1};

    std::vector<std::pair<Ref<engine::Button>, Ref<Object>>> buttons;  ///< and what each of them shows
    Objects ofPurchased;
    Objects ofShownVariants;
};

}  // namespace Root

#pragma once

#include <string>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

class ROOT_UpgradeButton;
class ROOT_UpgradeData;
class ROOT_UpgradeTypeDescription;
class Text;

/// Lies beside a thing of the room that the player has tapped before the level, and shows all its stages. One that
/// was earned by using the thing can be chosen; the others say how often it is still to be used.
class ROOT_UpgradesPopup : public ROOT_Popup {
    DESCRIBED(ROOT_UpgradesPopup, ROOT_Popup)
public:
    Ref<Object> upgradesParent;
    Template<ROOT_UpgradeButton> upgradeButtonPrefab;
    Ref<Object> rectTransform;  ///< the panel, which makes way for the thing
    Ref<engine::Text> itemCategory;
    Template<ROOT_UpgradeTypeDescription> upgradeTypeDescriptionPrefab;

    Ref<Object> ClickedItem;  ///< none while it is closed
    std::vector<Ref<ROOT_UpgradeButton>> UpgradeButtons;

    // Keys choose a stage, while a pointer may go on to the next thing of the room
    bool TakesInput() const override { return true; }
    bool LiesAboveScreens() const override { return false; }

    using ROOT_Popup::Close;
    using ROOT_Popup::Open;
    void Open(Object& clickedItem);
    void Close(bool instant) override;
    void OnPopupClosed() override;
    /// How far the level's menu reaches into the screen, from the left and from the right.
    void SetPopupPositionOffset(float x, float y);

private:
    void Clear();
    void SetPopupPosition();
    void AddButton(ROOT_UpgradeData& stage);
    void SetPopupDescription();
    void OnUpgradeButtonClick(const std::string& upgradeId, ROOT_UpgradeButton& button);

    std::string upgradeIdWithoutStage;
    std::vector<Ref<ROOT_UpgradeData>> stages;  ///< from 0 on
    std::vector<Ref<Object>> currentUpgradeItems;
    Ref<ROOT_UpgradeButton> currentUpgradeButton;
    int itemUsageCount = 0;
    Vector2 popupPositionOffset;
};

}  // namespace Root

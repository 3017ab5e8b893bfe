#pragma once

#include "game/meta/inventory/ROOT_BaseSlotsPopup.h"

namespace Root {

class ROOT_SlotsObject;

/// The player's bag, opened from a place that wants to be filled: a tab for each kind of items, and what the player
/// has of it. The description of an item packs it; a button empties the place.
class ROOT_PlayerInventoryPopup : public ROOT_BaseSlotsPopup {
    DESCRIBED(ROOT_PlayerInventoryPopup, ROOT_BaseSlotsPopup)
public:
    Ref<engine::Button> unequipButton;
    Ref<ROOT_SlotsObject> CurrentSlot;  ///< none once its briefing has gone

    std::string CurrentSlotType() const;

    void Started() override;
    void OnPopupClosed() override;
    using ROOT_BaseSlotsPopup::Open;
    void Open(ROOT_SlotsObject& slot);
    void SetUnequipButton();
    void SetEquippedMarks() override;
    /// Shows the tab anew.
    void RefreshTab(const std::string& itemType);
    void HandleLeftBumper() override { GoByTabs(-1); }
    void HandleRightBumper() override { GoByTabs(1); }

protected:
    void InitFirstPage() override;
    void SetTabButtons() override;
    /// It stands out among the others.
    void ShowTab(const std::string& itemType);
    /// What the player has of a kind.
    virtual void InitCategory(const std::string& itemType);
    virtual void InitMultiplayerCategory(const std::string& itemType) { InitCategory(itemType); }

private:
    void OpenTabByType(const std::string& itemType);
    void GoByTabs(int step);
    void OnUnequipButtonClick();

    std::string _currentInventoryTab;
};

}  // namespace Root

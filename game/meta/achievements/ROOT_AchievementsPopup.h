#pragma once

#include <vector>

#include "game/ui/popups/ROOT_ScrollableListPopup.h"

namespace engine {
class ScrollView;
}

namespace Root {

class ROOT_AchievementsPopupRow;

/// All that a player can achieve, and has. When it opens it walks to each stage that is new and unlocks it there.
class ROOT_AchievementsPopup : public ROOT_ScrollableListPopup {
    DESCRIBED(ROOT_AchievementsPopup, ROOT_ScrollableListPopup)
public:
    Ref<Object> achievementRowParent;
    float scrollSpeed = 7.5F;
    Ref<engine::ScrollView> scrollRect;

    void Init() override;
    void Open() override;
    void OnPopupClosed() override;

protected:
    void OnClose() override;
    virtual void OpenCoroutineFinishingActions();

private:
    void AddRows();
    Routine OpenCoroutine();
    Routine RefreshRows();
    Routine WalkToUnseen();
    Routine ScrollToRow(Ref<ROOT_AchievementsPopupRow> row);
    std::vector<Ref<ROOT_AchievementsPopupRow>> GetUnseenAchievementRows() const;
    void SetScrollRect(bool isLocked);

    std::vector<Ref<ROOT_AchievementsPopupRow>> rows;
    Running opening;
};

}  // namespace Root

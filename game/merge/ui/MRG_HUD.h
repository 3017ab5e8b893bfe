#pragma once

#include <vector>

#include "game/ui/level/ROOT_HUD.h"

namespace engine {
class Image;
}

namespace Merge {

class MRG_CoinCounter;
class MRG_DiaryButton;
class MRG_HudObjective;
class MRG_ItemDescription;
class MRG_ObjectiveDescription;

/// What stands beside the board: the goals, what was touched last, coins, and the ways to hints, to the collection
/// and to the settings.
class MRG_HUD : public Root::ROOT_HUD {
    DESCRIBED(MRG_HUD, Root::ROOT_HUD)
public:
    Ref<engine::Text> levelId;
    Ref<engine::Button> hintButton;
    Ref<engine::Button> shopButton;
    Ref<engine::Button> settingsButton;
    Ref<MRG_ItemDescription> itemDescription;
    Ref<MRG_HudObjective> mainHudObjective;
    Ref<engine::Image> mainObjectiveCrown;  ///< shown when the main goal is reached
    Ref<MRG_HudObjective> sideHudObjective1;
    Ref<MRG_HudObjective> sideHudObjective2;
    Ref<MRG_HudObjective> sideHudObjective3;
    Ref<MRG_ObjectiveDescription> objectiveDescription;
    Ref<MRG_DiaryButton> diaryButton;
    Ref<MRG_CoinCounter> coinCounter;

    void Show() override;
    /// Once the genre's managers are there; again does no harm.
    void InitStartUI();
    void UpdateHudOnGameplayStart();
    /// As they look before anything is reached.
    void ResetInitialObjectives();
    void HideAllObjectives();
    void HandleDiaryButtonNotification(bool isActive);

    MRG_ItemDescription* ItemDescription() const { return itemDescription; }
    MRG_HudObjective* MainHudObjective() const { return mainHudObjective; }
    engine::Image* MainObjectiveCrown() const { return mainObjectiveCrown; }
    MRG_ObjectiveDescription* ObjectiveDescription() const { return objectiveDescription; }
    const std::vector<Ref<MRG_HudObjective>>& SideObjectives() const { return sideObjectives; }
    MRG_CoinCounter* CoinCounter() const { return coinCounter; }

protected:
    void OnGameplayStart() override;

private:
    void RefreshLevelId();
    void InitShopButton();
    void OpenSideMenu();
    void OpenDiary();
    void ShowHint();
    void OnShopButtonClick();

    std::vector<Ref<MRG_HudObjective>> sideObjectives;
    bool isShopEmpty = true;
};

}  // namespace Merge

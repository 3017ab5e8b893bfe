#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
class ScrollView;
}  // namespace engine
namespace Root {
class ROOT_NotificationHandler;
}

namespace Merge {

class MRG_TabContent;
class MRG_TabToggle;
struct MRG_DiaryData;

/// The collection: all things that can lie on a board, by families. Each family has a label in a row that can be
/// longer than the popup; the arrows beside the row tell when there is something new further on.
class MRG_DiaryPopup : public Root::ROOT_Popup {
    DESCRIBED(MRG_DiaryPopup, Root::ROOT_Popup)
public:
    Template<MRG_TabContent> TabContentTemplate;
    Template<MRG_TabToggle> TabTemplate;
    Ref<Object> TabHorizontalLayoutGroup;  ///< the row
    Ref<engine::Image> TabContainerImage;  ///< holds the families, and has the colour of the one that is shown
    Ref<engine::ScrollView> ScrollRect;    ///< of the row
    Ref<engine::Button> leftButton;
    Ref<engine::Button> rightButton;
    Ref<Root::ROOT_NotificationHandler> leftButtonNotification;
    Ref<Root::ROOT_NotificationHandler> rightButtonNotification;
    float buttonScrollValue = 0.5F;  ///< by which share an arrow moves the row
    float scrollSeconds = 0.25F;

    OrderedMap<std::string, Ref<MRG_TabToggle>> Tabs;  ///< by the families' names
    Ref<MRG_TabToggle> ActualTabToggle;

    void Init() override;
    void Open() override;
    void Close() override;

    /// A tab for each family that has things, and a panel for each thing.
    void CreateTabs(const OrderedMap<std::string, MRG_DiaryData>& items);
    void UpdateDiaryItemPanelState(const std::string& id, const std::string& hierarchy);
    /// Of everything: another player is here.
    void ShowStates();

private:
    /// In the present language.
    void ShowTexts() const;
    void AddTab(const MRG_DiaryData& first);
    void OnToggleClick(MRG_TabToggle* tab);
    void ShowActualTab();
    Routine CenterActualTab();
    void SmoothScroll(float addValue);
    void SetNotificationsOnArrowButtons();

    engine::Tween scrolling;
};

}  // namespace Merge

/*
 * Builds the collection from the diary's items and keeps its row of labels in step with what is
 * shown. CreateTabs fills Tabs, and the texts, states and arrow marks are later brought up to date
 * by walking through that map. ActualTabToggle is the family on view, and it stays empty until
 * CreateTabs has found at least one. Clicks on labels change it, while the arrows only scroll the
 * row. Each change of the scroll position works out anew which arrow has something to tell.
 */
#include "game/merge/ui/MRG_DiaryPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/merge/level/MRG_DiaryData.h"
#include "game/merge/ui/MRG_DiaryItemPanel.h"
#include "game/merge/ui/MRG_TabContent.h"
#include "game/merge/ui/MRG_TabToggle.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Merge {

DESCRIBE(MRG_DiaryPopup) {
    NEEDS(TabHorizontalLayoutGroup, TabContainerImage, ScrollRect, leftButton, rightButton);
    NEEDS(leftButtonNotification, rightButtonNotification);
    FIELDS(TabContentTemplate, TabTemplate, buttonScrollValue, scrollSeconds);
}

void MRG_DiaryPopup::Init() {
    ROOT_Popup::Init();
    ShowTexts();
    // The arguments of the signal aren't needed: ShowTexts asks the LangManager again for each
    // text.
    Root::Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) { ShowTexts(); });
    ScrollRect->changed.Connect(this, &MRG_DiaryPopup::SetNotificationsOnArrowButtons);
    rightButton->clicked.Connect(this, [this] { SmoothScroll(buttonScrollValue); });
    leftButton->clicked.Connect(this, [this] { SmoothScroll(-buttonScrollValue); });
}

// Goes through hidden families too, so that a change of language needs no further work when
// another tab is chosen.
void MRG_DiaryPopup::ShowTexts() const {
    header->Set(Root::Managers::LangManager()->Item("ui_MRGDiaryTitle"));
    for (const auto& [family, tab] : Tabs) {
        tab->ShowName();
        for (const Ref<MRG_DiaryItemPanel>& panel : tab->tabContent->DiaryItemPanels) panel->ShowTexts();
    }
}

/// Keys and gamepads begin at the family that is shown, and not at the first one, which may be out of sight.
void MRG_DiaryPopup::Open() {
    ROOT_Popup::Open();
    // Without families there is nothing to select or to centre, and ShowActualTab would have no
    // tab to work with.
    if (!ActualTabToggle) return;
    Root::Managers::InputManager()->SetSelectableObject(ActualTabToggle->object->Get<Root::SelectableObject>());
    Start(CenterActualTab());
}

/// When the row has been laid out.
Routine MRG_DiaryPopup::CenterActualTab() {
    co_await engine::EndOfFrame();
    co_await engine::EndOfFrame();
    // CreateTabs has scrolled to this tab before, but perhaps with sizes that weren't final; so it
    // is centred once more, and the arrows are judged after that.
    ShowActualTab();
    SetNotificationsOnArrowButtons();
}

void MRG_DiaryPopup::Close() {
    ROOT_Popup::Close();
    // Otherwise the tween would go on moving the row of a closed popup.
    scrolling.Kill();
}

// Families

void MRG_DiaryPopup::CreateTabs(const OrderedMap<std::string, MRG_DiaryData>& items) {
    // Pointers into the caller's map, used only during this call.
    std::vector<const MRG_DiaryData*> inOrder;
    for (const auto& [id, item] : items) {
        if (!Tabs.Contains(item.hierarchiesSheetData.hierarchy)) AddTab(item);
        inOrder.push_back(&item);
    }
    // Sorts across all families at once, which also puts each family in order. Given a2, b1, a1,
    // the tabs are made for a and then b, the sorted list is b1, a1, a2, and family a receives a1
    // before a2. Things of equal level keep the order of the map.
    std::ranges::stable_sort(inOrder, {},
                             [](const MRG_DiaryData* item) { return item->mergePiecesSheetData.hierarchyLvl; });
    for (const MRG_DiaryData* const item : inOrder)
        Tabs.At(item->hierarchiesSheetData.hierarchy)->tabContent->AddDiaryItemPanel(*item);
    // An arrow depends on the next panel, so it can be set only when the families are complete.
    for (const auto& [family, tab] : Tabs) tab->tabContent->SetDiaryItemPanelsArrows();
    if (!Tabs.IsEmpty()) OnToggleClick(Tabs.First().second);
}

void MRG_DiaryPopup::AddTab(const MRG_DiaryData& first) {
    const MRG_HierarchiesSheetData& family = first.hierarchiesSheetData;
    const Ref<MRG_TabToggle> tab = TabTemplate.Copy(TabHorizontalLayoutGroup);
    const Ref<MRG_TabContent> content = TabContentTemplate.Copy(TabContainerImage->object);
    tab->Init(family, *content);
    // The tab is captured by value, because the local reference is gone when the click comes.
    tab->skinableButton->clicked.Connect(this, [this, tab] { OnToggleClick(tab); });
    Tabs[family.hierarchy] = tab;
}

void MRG_DiaryPopup::OnToggleClick(MRG_TabToggle* tab) {
    // The old tab is left before the new one is chosen. A click on the tab that is already shown
    // thus turns it off and on again, and it stays chosen.
    if (ActualTabToggle) ActualTabToggle->SetChosen(false);
    ActualTabToggle = tab;
    ShowActualTab();
}

// Needs ActualTabToggle to be set; Open and OnToggleClick see to that.
void MRG_DiaryPopup::ShowActualTab() {
    TabContainerImage->color = ActualTabToggle->color;
    Extensions::ScrollToCenter(*ScrollRect, *ActualTabToggle->object);
    ActualTabToggle->SetChosen(true);
}

// An unknown family or id is passed over. Only the pictures are renewed, since texts and arrows
// don't depend on the state.
void MRG_DiaryPopup::UpdateDiaryItemPanelState(const std::string& id, const std::string& hierarchy) {
    const Ref<MRG_TabToggle>* const tab = Tabs.Find(hierarchy);
    MRG_DiaryItemPanel* const panel = tab ? (*tab)->tabContent->GetDiaryItemPanel(id) : nullptr;
    if (panel) panel->SetImageByState();
}

void MRG_DiaryPopup::ShowStates() {
    for (const auto& [family, tab] : Tabs)
        for (const Ref<MRG_DiaryItemPanel>& panel : tab->tabContent->DiaryItemPanels) panel->SetImageByState();
}

// The row

void MRG_DiaryPopup::SmoothScroll(float addValue) {
    const Vector2 from = ScrollRect->Position();
    // The position is a share from 0 to 1. With a step of 0.5, a row at 0.75 goes to 1 and not to
    // 1.25. A click during the motion counts from where the row is now, not from where it was
    // going.
    const Vector2 to{std::clamp(from.x + addValue, 0.0F, 1.0F), from.y};
    // Two tweens at once would both set the position and pull the row to different places.
    scrolling.Kill();
    scrolling = engine::Change(*ScrollRect, from, to, scrollSeconds, [this](Vector2 place) {
                    ScrollRect->SetPosition(place);
                }).Unscaled();
}

/// Each tells of what is new beyond its end of the row.
void MRG_DiaryPopup::SetNotificationsOnArrowButtons() {
    bool isNewAtTheLeft = false;
    bool isNewAtTheRight = false;
    const float middle = ScrollRect->object->transform.WorldBounds().Center().x;
    for (const auto& [family, tab] : Tabs) {
        if (!tab->IsNotificationActive() || tab->IsNotificationVisible(*ScrollRect->object)) continue;
        // The tab is out of sight here, so the side of the view's middle on which it lies tells
        // which arrow leads to it.
        const bool isLeft = tab->object->transform.WorldPosition().x < middle;
        (isLeft ? isNewAtTheLeft : isNewAtTheRight) = true;
    }
    // Both arrows are told each time, also when there is nothing, so that an earlier mark can go.
    Root::ROOT_NotificationHandler::HandleNotification(*leftButton->object, leftButtonNotification, isNewAtTheLeft);
    Root::ROOT_NotificationHandler::HandleNotification(*rightButton->object, rightButtonNotification,
                                                       isNewAtTheRight);
}

}  // namespace Merge

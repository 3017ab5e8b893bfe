/*
 * Builds a popup's tabs and its grid of slots from templates, and empties the grid before another
 * page fills it. Derived classes supply the first page and set up tabs through the ByKey methods;
 * CreateTabsByKeys has to come first, since the others skip a key without a tab. The copies are
 * kept in tabButtons and uiSlots, through which they are later destroyed.
 */
#include "game/meta/inventory/ROOT_BaseSlotsPopup.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/ScrollView.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/inventory/SlotUI.h"
#include "game/ui/UIElements.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_BaseSlotsPopup) {
    NEEDS(slotsContainer, slotPrefab, scrollRect, tabButtonPrefab, tabsParent, slotsBackground);
}

namespace {

const ForbidReplacementFromDerived baseSlotsPopup(ROOT_BaseSlotsPopup::ClassType());

}  // namespace

void ROOT_BaseSlotsPopup::Open() {
    ROOT_Popup::Open();
    ClearUISlots();  // it may have been on its way out
    InitFirstPage();
    SetScrollPosition(1, 0.25F);
}

void ROOT_BaseSlotsPopup::OnPopupClosed() {
    // The popup may have been opened again while it was closing; its new slots must stay then.
    if (!IsOpen) ClearUISlots();
    ROOT_Popup::OnPopupClosed();
}

void ROOT_BaseSlotsPopup::SetScrollPosition(float position, float seconds) {
    // An earlier glide would go on setting the position against the new one.
    glide.Kill();
    // Only the vertical place changes. The glide is unscaled, so it also runs while game time
    // stands still.
    glide = engine::Change(*this, scrollRect->Position(), Vector2{scrollRect->Position().x, position}, seconds,
                           [this](Vector2 place) { scrollRect->SetPosition(place); })
                .With(engine::Ease::InOutQuart)
                .Unscaled();
    SetFirstSelectableObject();
}

// Prefers the first slot, then the first tab. With neither, the selection stays as it is.
void ROOT_BaseSlotsPopup::SetFirstSelectableObject() {
    const Object* const first = !uiSlots.empty()        ? uiSlots.front()->object
                                : !tabButtons.IsEmpty() ? tabButtons.First().second->object
                                                        : nullptr;
    if (first) Managers::InputManager()->SetSelectableObject(first->Get<SelectableObject>());
}

// Tabs

SkinableButton* ROOT_BaseSlotsPopup::TabOf(const std::string& key) const {
    const Ref<SkinableButton>* const tab = tabButtons.Find(key);
    return tab ? tab->Get() : nullptr;
}

void ROOT_BaseSlotsPopup::CreateTabsByKeys(const std::vector<std::string>& keys) {
    // Keys should be new: a tab already kept under the same key would drop out of the map and no
    // longer be reached by ClearTabButtons.
    for (const std::string& key : keys) tabButtons[key] = tabButtonPrefab.Copy(tabsParent);
}

void ROOT_BaseSlotsPopup::SetTabButtonNameByKey(const std::string& key, const std::string& name) {
    SkinableButton* const tab = TabOf(key);
    if (!tab) return;
    // The name serves twice, as the object's name and as the key of the translated text.
    tab->object->SetName(name);
    tab->text->Set(Managers::LangManager()->Item(name));
}

void ROOT_BaseSlotsPopup::SetTabButtonActionByKey(const std::string& key, std::function<void()> action) {
    if (SkinableButton* const tab = TabOf(key))
        tab->clicked.Connect(this, [this, action = std::move(action)] {
            ClearUISlots();
            action();
        });
}

void ROOT_BaseSlotsPopup::SetTabButtonSkinByKey(const std::string& key, ButtonSkinType skin) {
    if (SkinableButton* const tab = TabOf(key)) tab->SetSkin(skin);
}

void ROOT_BaseSlotsPopup::ClearTabButtons() {
    // The map is emptied before the first tab is destroyed, so nothing that runs meanwhile finds a
    // dying button in it. ClearUISlots does the same.
    for (const auto& [key, tab] : std::exchange(tabButtons, {})) tab->object->Destroy();
}

// The grid

void ROOT_BaseSlotsPopup::CreateUISlot(const Resource& resource, ImageSkinType emptySkin) {
    SlotUI& slot = *Ref(slotPrefab.Copy(slotsContainer));
    slot.Init(resource);
    // Init has to come before this, so that IsNotEmpty speaks of the new resource.
    slot.backgroundImage->SetSkin(slot.IsNotEmpty ? ImageSkinType::SuitcaseSlotFilledBG : emptySkin);
    uiSlots.emplace_back(slot);
}

void ROOT_BaseSlotsPopup::ClearUISlots() {
    for (const Ref<SlotUI>& slot : std::exchange(uiSlots, {})) slot->object->Destroy();
}

}  // namespace Root

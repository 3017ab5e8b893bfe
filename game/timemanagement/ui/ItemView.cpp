/*
 * Shows one slot of the tray and runs the delayed removal of its item. A tap marks the slot in the
 * worker's inventory and starts a countdown routine, which writes the remaining time back to the
 * worker and finally removes the item. Refresh() takes over the state the worker reports, and so
 * can also stop or resume that countdown. The slot number must match the worker's index, since it
 * is the key for all these calls.
 */
#include "game/timemanagement/ui/ItemView.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace TimeManagement {
namespace {

constexpr float removeTime = 0.75F;

TM_Operative* Carrier() {
    return Floor::Now()->GetMainOperative();
}

}  // namespace

DESCRIBE(ItemView) {
    NEEDS(picture, cancelMark);
    FIELDS(slotBackground);
}

void ItemView::Started() {
    if (auto* const button = object->Get<engine::Button>())
        button->clicked.Connect(this, &ItemView::RemoveInventoryItem);
}

void ItemView::Init(int slotNumber, std::function<void()> onItemRemoved) {
    _slotNumber = slotNumber;
    _onItemRemovedAction = std::move(onItemRemoved);
}

Item* ItemView::CurrentItem() const {
    return _currentItem;
}

void ItemView::Refresh(Item* item, bool isNowReserved, bool isUnderRemove, float timeLeftToRemove) {
    // The tray refreshes its slots again and again, so a running countdown must not be started
    // twice. The time passed in matters only when a countdown starts; while one runs, it is
    // ignored.
    if (!isUnderRemove) StopRemoving();
    if (isUnderRemove && !InventoryIsRemovingItem()) Start(ContinueRemovingItem(timeLeftToRemove), removing);
    _currentItem = item;
    isReserved = isNowReserved;
    _isUnderRemove = isUnderRemove;
    picture->sprite = item ? item->InventorySprite() : nullptr;
    picture->color.a = isReserved ? 0.5F : 1;
    picture->object->SetActive(item);
    // A promised item is drawn at half opacity and gets no cancel mark, as it cannot be thrown
    // away yet.
    cancelMark->object->SetActive(isUnderRemove && !isReserved);
}

void ItemView::Clear() {
    Refresh(nullptr, false, false, 0);
}

void ItemView::SetSlotBackground(Sprite* sprite) const {
    if (!slotBackground)
        return Root::Report::InspectorWarning("{0} has missing reference to the background image.", object->Name());
    slotBackground->sprite = sprite;
    slotBackground->object->SetActive(true);
}

void ItemView::RemoveInventoryItem() {
    TM_Operative* const carrier = Carrier();
    // Empty slots, promised items and items already on their way out ignore the tap, so a second
    // tap does not restart the countdown.
    if (!_currentItem || isReserved || _isUnderRemove || !carrier) return;
    if (IsForbidden()) return TM_Managers::EventManager()->OnDeleteItemAttempt();
    carrier->SetItemOnUnderRemove(_slotNumber);
    // Shows the mark and starts the countdown at once, without waiting for the tray's next update.
    // The punch below lasts just as long as the countdown.
    Refresh(_currentItem, false, true, removeTime);
    engine::PunchScale(*cancelMark->object, {1, 1}, removeTime, 10, 0).With(engine::Ease::OutBounce);
}

/// A lesson may be about throwing away what lies here.
bool ItemView::IsForbidden() const {
    // During a lesson the tap works only if the input blocker has detached this very button.
    // Outside a lesson nothing is forbidden.
    const auto* const button = object->Get<engine::Button>();
    const bool isMeant = button && Root::Managers::InputManager()->inputBlocker->IsDetachedButton(*button);
    return Root::InputHold::ForLesson() && !isMeant;
}

Routine ItemView::ContinueRemovingItem(float timeLeft) {
    while (timeLeft > 0) {
        co_await NextFrame();
        timeLeft -= engine::Time::Delta();
        TM_Operative* const carrier = Carrier();
        if (!carrier || !carrier->GetItemData(_slotNumber).isUnderRemove) co_return;  // it was served just in time
        // The worker keeps the time left, so a countdown that was stopped can go on from there:
        // after 0.25 of the 0.75 seconds, it resumes with 0.5.
        carrier->SetItemRemovableTimeLeft(_slotNumber, timeLeft);
    }
    RemoveCurrentItem();
}

void ItemView::ForceRemoveItem() {
    // The countdown has to end first, or it would later remove an item from this slot a second
    // time.
    removing.Stop();
    RemoveCurrentItem();
}

void ItemView::RemoveCurrentItem() {
    // Keeps hold of the item for the calls below, whatever they do to the slot. _currentItem is
    // not cleared here; a later Refresh() replaces it.
    const Ref<Item> removed = _currentItem;
    _isUnderRemove = false;
    cancelMark->object->SetActive(false);
    if (TM_Operative* const carrier = Carrier()) carrier->RemoveInventoryItem(removed, _slotNumber);
    TM_Managers::EventManager()->ItemWasted.Raise(removed);
    Root::Managers::AudioManager()->PlaySound(UISoundMarker::ItemRemove);
    // The callback is empty until Init() has set it, and calling an empty std::function throws.
    if (_onItemRemovedAction) _onItemRemovedAction();
}

void ItemView::StopRemoving() {
    removing.Stop();
    cancelMark->object->SetActive(false);
}

}  // namespace TimeManagement

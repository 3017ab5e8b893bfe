/*
 * Brings a chosen item of an endless scroll to the centre. In each frame LateUpdate either glides
 * towards TargetChild or, without a glide, lets Settle pick the nearest item and start one when
 * the scroll is slow enough. The buttons and SetScreen choose the target themselves, and the
 * beginning of a drag ends the glide. Init has to run after the items are made, and before it
 * LateUpdate does nothing.
 */
#include "game/ui/carousel/UI_InfiniteScrollSnap.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widget.h"
#include "game/ui/carousel/InfiniteScroll.h"

namespace Root {
namespace {

float PlaceOf(const Object& item) {
    // World coordinates, since the items, the content and the centre may have different parents.
    return item.transform.WorldPosition().x;
}

void MoveTo(Object& item, float x) {
    item.transform.SetWorldPosition(Vector2{x, item.transform.WorldPosition().y});
}

}  // namespace

DESCRIBE(UI_InfiniteScrollSnap) {
    NEEDS(_center);
    FIELDS(prevButton, nextButton, InitByUser, velocityToSnap, TargetChild);
    CALLS(Init, NextScreen, PreviousScreen);
}
DESCRIBE(UI_ResizableInfiniteScrollSnap) {
    FIELDS(resizeItemsOnMove, currentItemScale, resizeSpeedFactor);
}

void UI_InfiniteScrollSnap::Created() {
    if (!InitByUser) Init();
}

void UI_InfiniteScrollSnap::Init() {
    _initialized = true;
    // Without an InfiniteScroll beside it there is no scroll and so no Content, and the other
    // methods then leave the carousel alone.
    if (object->Get<InfiniteScroll>()) _scrollRect = object->Get<engine::ScrollView>();
    FindNearest();
    const auto bind = [this](const Ref<Object>& owner, int way) {
        engine::Button* const button = owner ? owner->Get<engine::Button>() : nullptr;
        if (!button) return;
        // Init may run again for new items; without this a click would step twice. It also drops
        // what others have connected to the button.
        button->clicked.DisconnectAll();
        button->clicked.Connect(this, [this, way] { Step(way); });
    };
    bind(nextButton, 1);
    bind(prevButton, -1);
}

Object* UI_InfiniteScrollSnap::Content() const {
    return _scrollRect ? _scrollRect->content.Get() : nullptr;
}

float UI_InfiniteScrollSnap::centerPosition() const {
    return PlaceOf(*_center);
}

void UI_InfiniteScrollSnap::SetScreen(Object& child) {
    TargetChild = child;
    // Nothing moves here: LateUpdate does the gliding, and while it lasts FindNearest can't
    // replace the target.
    _isLerping = true;
}

/// Nothing at the last or the first item, until that has come round.
void UI_InfiniteScrollSnap::Step(int way) {
    const Object* const content = Content();
    if (!content || !TargetChild) return;
    // Must come before the index is read, as it may reorder the items. With two items, the target
    // at index 1 and way 1, the other comes round, the target falls to 0, and index 1 is the other
    // one.
    object->Need<InfiniteScroll>().BringBeside(*TargetChild, way);
    const int index = TargetChild->Index() + way;
    if (index >= 0 && index < std::ssize(content->Children()))
        SetScreen(*content->Children()[static_cast<std::size_t>(index)]);
}

void UI_InfiniteScrollSnap::DragBegan(const engine::PointerEvent&) {
    _beingDragged = true;
    _isLerping = false;
}

void UI_InfiniteScrollSnap::LateUpdate() {
    if (!_initialized || !Content()) return;
    if (TargetChild && _isLerping)
        Glide();
    else if (_scrollRect->Velocity().y < velocityToSnap)
        Settle();
}

void UI_InfiniteScrollSnap::Settle() {
    constexpr float reserve = 10;
    FindNearest();
    // The limit lies 10 below velocityToSnap, so at 300 the scroll must be slower than 290. A
    // finger that holds it still doesn't count as letting go.
    if (_beingDragged || _scrollRect->Velocity().Length() >= velocityToSnap - reserve) return;
    // What is left of the scroll's own speed would work against the glide.
    _scrollRect->SetVelocity({});
    _isLerping = true;
}

void UI_InfiniteScrollSnap::FindNearest() {
    if (!Content()) return;
    const auto toCenter = [this](const Object& item) { return std::abs(PlaceOf(item) - centerPosition()); };
    // A strict comparison: of two items equally near, the present target stays.
    for (Object* const item : Content()->Children())
        if (!TargetChild || toCenter(*item) < toCenter(*TargetChild)) TargetChild = item;
}

void UI_InfiniteScrollSnap::Glide() {
    // With 100 left to go, the next frames leave 80, 64 and 51.2. It is counted in frames, not in
    // seconds.
    constexpr float share = 0.2F;      // of the way that is left, in each frame
    constexpr float nothing = 0.002F;  // units: smaller ones are lost among the digits of large places
    const float way = PlaceOf(*TargetChild) - centerPosition();
    if (std::abs(way) <= nothing) {
        _isLerping = false;
    } else {
        Object& content = *Content();
        // The content moves against the item's offset: for an item 50 right of the centre it goes
        // 10 to the left.
        MoveTo(content, PlaceOf(content) - share * way);
        ComeBack();
    }
    // Also raised in the frame that finds the item in its place, after the last movement.
    OnCenterChildChanged();
}

/// Who turns it on and on gets no further away than numbers are exact. What is seen stays where it is.
void UI_InfiniteScrollSnap::ComeBack() const {
    constexpr float furthest = 10000;
    Object& content = *Content();
    const float way = PlaceOf(content);
    if (std::abs(way) <= furthest) return;
    // The items are carried along with the content and then put back by the same amount. With the
    // content at 10050, an item at 10100 goes to 50 and returns to 10100.
    MoveTo(content, 0);
    for (Object* const item : content.Children()) MoveTo(*item, PlaceOf(*item) + way);
}

void UI_ResizableInfiniteScrollSnap::LateUpdate() {
    // The glide comes first, so the sizes fit the places of this same frame.
    UI_InfiniteScrollSnap::LateUpdate();
    if (!IsInitialized() || !resizeItemsOnMove || !Content()) return;
    const std::vector<Object*>& items = Content()->Children();
    // The spacing of the first two items serves as the unit for distances. If it is 0 there is
    // nothing to divide by, and the sizes stay.
    const float width = items.size() < 2 ? 0 : std::abs(PlaceOf(*items[1]) - PlaceOf(*items[0]));
    if (width == 0) return;
    for (const Object* const item : items) {
        const float distance = std::nearbyint(100 * std::abs(PlaceOf(*item) - centerPosition()) / width) / 100;
        // With the default values an item in the centre gets 1.5, one spacing away 0.8, two away
        // 0.1, and from three on 0.
        const float scale = std::clamp(currentItemScale - resizeSpeedFactor * distance, 0.0F, currentItemScale);
        // The children are scaled and not the item, whose own scale stays untouched.
        for (Object* const part : item->Children()) part->transform.SetScale(scale);
    }
}

}  // namespace Root

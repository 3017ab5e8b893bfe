#pragma once

#include "engine/ui/Pointer.h"
#include "game/Forward.h"

namespace engine {
class ScrollView;
}  // namespace engine

namespace Root {

/// Makes a carousel of an InfiniteScroll: once it has been let go and has slowed down, the item nearest to the
/// centre glides there. Two buttons may step from item to item, and code may ask for one.
class UI_InfiniteScrollSnap : public Component, public engine::DragListener {
    DESCRIBED(UI_InfiniteScrollSnap, Component)
public:
    Ref<Object> prevButton;
    Ref<Object> nextButton;
    bool InitByUser = false;  ///< whoever makes the items calls Init then
    Ref<Object> _center;      ///< where the items snap to
    float velocityToSnap = 300;
    Signal<> CenterChildChanged;  ///< in every frame of the glide
    Ref<Object> TargetChild;      ///< that is, or will be, in the centre

    void Init();
    /// Glides to this item.
    void SetScreen(Object& child);
    void NextScreen() { Step(1); }
    void PreviousScreen() { Step(-1); }
    Object* NextButton() const { return nextButton; }
    float centerPosition() const;
    void OnCenterChildChanged() { CenterChildChanged.Raise(); }

    void Created() override;
    void LateUpdate() override;
    void DragBegan(const engine::PointerEvent&) override;
    void DragEnded(const engine::PointerEvent&) override { _beingDragged = false; }

protected:
    bool IsInitialized() const { return _initialized; }
    Object* Content() const;

private:
    void Step(int way);
    void Settle();
    void FindNearest();
    void Glide();
    void ComeBack() const;

    Ref<engine::ScrollView> _scrollRect;
    bool _initialized = false;
    bool _beingDragged = false;
    bool _isLerping = false;
};

/// The nearer an item is to the centre, the larger is what it holds.
class UI_ResizableInfiniteScrollSnap : public UI_InfiniteScrollSnap {
    DESCRIBED(UI_ResizableInfiniteScrollSnap, UI_InfiniteScrollSnap)
public:
    bool resizeItemsOnMove = true;
    float currentItemScale = 1.5F;
    float resizeSpeedFactor = 0.7F;  ///< scale that is lost with each item's width of distance

    void LateUpdate() override;
};

}  // namespace Root

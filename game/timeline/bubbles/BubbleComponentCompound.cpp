/*
 * Shows a thing on the left and lets added things slide onto it from the right. AddCompoundItem
 * runs the first stage, in which the body grows and the right item moves;
 * OnMovingRightItemComplete runs the second, in which the result fades in on the left. Both stages
 * are held in one tween, so killing it stops whichever is running, and updatedItem keeps the
 * result until the left item shows it.
 */
#include "game/timeline/bubbles/BubbleComponentCompound.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/Report.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(BubbleComponentCompound) {
    NEEDS(leftItemRI, signT, rightItemRI);
}

void BubbleComponentCompound::SetBubble(Bubble& newBubble) {
    BubbleComponent::SetBubble(newBubble);
    // The sign is remembered here because AddCompoundItem may blank it; Init puts it back for the
    // next use.
    signSymbol = signT->Get();
}

void BubbleComponentCompound::Init() {
    combining.Kill();
    updatedItem = nullptr;
    signT->Set(signSymbol);
}

void BubbleComponentCompound::ComponentSpecificUpdate() {
    combining.Kill();
    updatedItem = nullptr;
    const auto& sprites = bubble->Sprites();
    if (sprites.empty()) Report::InspectorError("{0}: There are no sprites for compound!", object->Name());
    ShowItem(*leftItemRI, sprites.empty() ? nullptr : sprites.front().Get());
    ShowItem(*rightItemRI, nullptr);
    // The layout has to be done before the size is read, or the bubble would fit the items shown
    // before.
    engine::LayoutNow(*object);
    bubble->SetOwnSize(object->transform.Size() + bubble->globalMargin);
}

void BubbleComponentCompound::ShowItem(engine::Image& item, Sprite* sprite) const {
    item.sprite = sprite;
    item.SetEnabled(sprite);
    // A fade that was stopped halfway may have left the item partly transparent.
    item.color.a = 1;
    if (sprite) item.object->transform.SetSize(sprite->Size() * bubble->iconsScale);
}

engine::Tween BubbleComponentCompound::Grow() {
    constexpr float seconds = 0.25F;
    // The old size is read first. The items take their new places at once, and only the body
    // follows gradually.
    const Vector2 before = bubble->backgroundsRT->transform.Size();
    engine::LayoutNow(*object);
    return Change(*this, before, object->transform.Size() + bubble->globalMargin, seconds,
                  [this](Vector2 size) { bubble->SetOwnSize(size); })
        .With(engine::Ease::Linear);
}

void BubbleComponentCompound::AddCompoundItem(Sprite* addedItem, Sprite* newUpdatedItem, bool closeAfterCombine) {
    constexpr float slide = 0.5F;
    shouldCloseAfterCombine = closeAfterCombine;
    if (closeAfterCombine) signT->Set("");
    if (!addedItem || !newUpdatedItem) return;
    combining.Kill();
    // If the last combination was stopped before its items met, its result is shown now, so that
    // no step is lost.
    if (updatedItem) ShowItem(*leftItemRI, updatedItem);
    updatedItem = newUpdatedItem;
    // A combination stopped during its fade has no updatedItem any more, so ShowItem was not
    // called for the left item and its alpha has to be restored here.
    leftItemRI->color.a = 1;
    ShowItem(*rightItemRI, addedItem);
    const engine::Tween grow = Grow();
    // The target is read after Grow, whose layout may have moved the left item to make room.
    const Vector2 target = leftItemRI->object->transform.Position();
    combining = engine::Sequence(this)
                    .Add(grow)
                    .Add(MoveLocallyTo(*rightItemRI->object, target, slide).With(engine::Ease::InOutQuad))
                    .Call([this] { OnMovingRightItemComplete(); })
                    .Start();
}

void BubbleComponentCompound::OnMovingRightItemComplete() {
    constexpr float appear = 0.35F;
    ShowItem(*rightItemRI, nullptr);
    // Taking the result out also empties updatedItem, which tells the next call that the left item
    // is up to date.
    ShowItem(*leftItemRI, std::exchange(updatedItem, nullptr));
    leftItemRI->color.a = 0;
    combining = engine::Sequence(this)
                    .Add(Grow())
                    .Add(FadeTo(*leftItemRI->object, 1, appear).With(engine::Ease::Linear))
                    .Call([this] {
                        if (shouldCloseAfterCombine) bubble->Hide();
                    })
                    .Start();
}

}  // namespace Root

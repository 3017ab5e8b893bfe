/*
 * Keeps an image around the current target. Most setters only store what is wanted; LateUpdate
 * then decides through MayBeSeen whether the image shows, and moves and sizes it a step towards
 * the target's bounds. Whether the image is enabled also serves as the memory of the last frame: a
 * frame that was seen flies, one that was hidden jumps.
 */
#include "game/ui/selection/FlyingSelectionFrame.h"

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/ui/Curtain.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {
namespace {

/// A scene has faded out, and the buttons over it with it.
bool IsSceneDark() {
    const ROOT_UIManager* const ui = Managers::UIManager();
    const InputView* const view = Managers::InputManager()->CurrentView();
    return ui && ui->SheetCurtain() && ui->SheetCurtain()->object->IsActive() && view && !view->LiesAboveScreens();
}

/// The target's place in the world, as it lies now.
engine::Rect TargetBounds(const SelectableObject& target) {
    if (target.FrameTargetRect) return target.FrameTargetRect->transform.WorldBounds();
    const std::vector<Vector2> corners = target.GetCorners();
    // Corners 0 and 2 are used as the lowest and the highest point, so this relies on the order in
    // which GetCorners lists them.
    return corners.empty() ? engine::Rect{target.GetCenter(), target.GetCenter()}
                           : engine::Rect{corners[0], corners[2]};
}

}  // namespace

DESCRIBE(FlyingSelectionFrame) {
    FIELDS(margin);
}

void FlyingSelectionFrame::Created() {
    originalPosition = object->transform.WorldPosition();
    image = object->Get<engine::Image>();
    if (image) image->SetEnabled(false);
}

void FlyingSelectionFrame::Init() {
    object->SetActive(tables::Config() && tables::Config()->useController);
}

void FlyingSelectionFrame::TurnFrameOff() {
    isOn = false;
    if (image) image->SetEnabled(false);
}

void FlyingSelectionFrame::SetColor(const Color& color) {
    if (image) image->color = color;
}

void FlyingSelectionFrame::ResetPosition() {
    // Without a target the next LateUpdate hides the image, and the one set after that is jumped
    // to, not flown to.
    currTarget = nullptr;
    object->transform.SetWorldPosition(originalPosition);
}

bool FlyingSelectionFrame::IsCursorVisible() const {
    return image && image->IsEnabled();
}

bool FlyingSelectionFrame::MayBeSeen() const {
    return isOn && currTarget && currTarget->object->IsActive() && currTarget->IsInSight() &&
           !InputHold::OnScreen() && !IsSceneDark();
}

void FlyingSelectionFrame::LateUpdate() {
    if (!image) return;
    // Has to be read before the next line overwrites it, or each newly shown frame would fly in
    // from its old place.
    const bool wasSeen = image->IsEnabled();
    image->SetEnabled(MayBeSeen());
    if (!image->IsEnabled()) return;

    engine::Transform& place = object->transform;
    const engine::Rect goal = TargetBounds(*currTarget);
    const float distance = Distance(place.WorldPosition(), goal.Center());
    // At 60 units a second, a frame of 1/60 s gives a step of 1. With 4 units to go the share is
    // 0.25, and the size closes a quarter of its difference too, so both arrive together. Within
    // one step the share is 1, which also avoids dividing by a distance of 0.
    const float step = moveSpeed * engine::Time::UnscaledDelta();
    const float share = wasSeen && distance > step ? step / distance : 1;  // a new one is there at once

    const Vector2 position = place.WorldPosition();
    place.SetWorldPosition(position + (goal.Center() - position) * share);
    // World size divided by scale gives the frame's own units, and the margin is added on both
    // sides: 2 wide at a scale of 0.01 with a margin of 10 becomes 200 + 20 = 220.
    const Vector2 size = goal.Size() / place.WorldScale() + Vector2{margin, margin} * 2;
    place.SetSize(place.Size() + (size - place.Size()) * share);
}

}  // namespace Root

/*
 * Fits an on-screen canvas to the cameras' shared view by giving its transform a size in pixels
 * and a scale that turns those into world units. Content below it can then be laid out in pixels
 * whatever the screen's shape.
 */
#include "engine/ui/Canvas.h"

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"

namespace engine {

DESCRIBE(Canvas) {
    FIELDS(isOnScreen, isHit);
}

Canvas::Canvas() {
    order = 100;  // above the world's own pictures, unless its file says otherwise
}

float Canvas::UnitsPerPixel() const {
    return object->transform.WorldScale().y;
}

void Canvas::FitToScreen() {
    if (!isOnScreen || IsInside()) return;
    const Rect view = Camera::ScreenView();
    const float aspect = view.Width() / view.Height();
    // At 16:9 the least width needs a height of only 768, so 1024 stays and the width is 1820. A
    // square view gets 1365 both ways.
    const float height = std::max(Height, LeastWidth / aspect);
    const float scale = view.Height() / height;
    Transform& transform = object->transform;
    // A transform's position is that of its pivot, so the pivot must be in the middle for the
    // centring below.
    transform.SetPivot({0.5F, 0.5F});
    transform.SetSizeDelta({height * aspect, height});
    transform.SetScale(scale);
    constexpr float unseen = 1e-4F;  // a parent's place makes for rounding
    if (Distance(transform.WorldPosition(), view.Center()) > unseen) transform.SetWorldPosition(view.Center());
}

bool Canvas::IsInside() const {
    return object->Parent() && object->Parent()->GetAbove<Canvas>();
}

void Canvas::Draw(Painter& painter) {
    content.Draw(painter);
}

float Canvas::PixelAt(const Object& object) {
    return object.GetAbove<Canvas>() ? 1 : 1 / Sprite::PixelsPerUnit;
}

}  // namespace engine

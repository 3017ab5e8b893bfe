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
    if (!isOnScreen) return;
    const Rect view = Camera::ScreenView();
    const float aspect = view.Width() / view.Height();
    const float height = std::max(Height, LeastWidth / aspect);
    const float scale = view.Height() / height;
    Transform& transform = object->transform;
    const Vector2 size{height * aspect, height};
    if (transform.Size() == size && transform.Scale() == Vector2{scale, scale} &&
        Vector2(transform.WorldPosition()) == view.Center())
        return;
    transform.SetPivot({0.5F, 0.5F});
    transform.SetSize(size);
    transform.SetScale(scale);
    transform.SetWorldPosition(view.Center());
}

void Canvas::Draw(Painter& painter) {
    content.Draw(painter);
}

float Canvas::PixelAt(const Object& object) {
    return object.GetAbove<Canvas>() ? 1 : 1 / Sprite::PixelsPerUnit;
}

}  // namespace engine

/*
 * Turns places in the world into points on the screen or in a target's picture, and back. Without
 * a target a camera reads and writes the one static eye; with one it uses its own height and its
 * object's place. Conversions go through the visible rectangle, worked out anew from centre, half
 * height and pixel size.
 */
#include "engine/draw/Camera.h"

#include "engine/data/Describe.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"

namespace engine {

DESCRIBE(Camera) {
    FIELDS(order, layers, background, isMain, halfHeight);
}

Camera::ScreenEye Camera::screen;

void Camera::Created() {
    if (isMain) SetCenter(object->transform.WorldPosition());
    if (isMain) SetHalfHeight(halfHeight);
}

float Camera::HalfHeight() const {
    return target ? halfHeight : screen.halfHeight;
}

void Camera::SetHalfHeight(float units) {
    (target ? halfHeight : screen.halfHeight) = units;
}

Vector2 Camera::Center() const {
    return target ? Vector2(object->transform.WorldPosition()) : screen.center;
}

void Camera::SetCenter(Vector2 center) {
    // Both places are written, because without a target Center() reads the shared eye and not the
    // object.
    object->transform.SetWorldPosition(center);
    if (!target) screen.center = center;
}

Vector2 Camera::Pixels() const {
    return target ? Vector2{static_cast<float>(target->Width()), static_cast<float>(target->Height())}
                  : Screen::Size();
}

Rect Camera::ViewOf(Vector2 center, float halfHeight, Vector2 pixels) {
    // The height is given and the width follows from the shape of the picture: 2048 by 1024 pixels
    // at a half height of 5.12 show 20.48 by 10.24 units.
    return Rect::Around(center, Vector2{pixels.x / pixels.y, 1} * (2 * halfHeight));
}

Rect Camera::View() const {
    return ViewOf(Center(), HalfHeight(), Pixels());
}

Rect Camera::ScreenView() {
    return ViewOf(screen.center, screen.halfHeight, Screen::Size());
}

Vector2 Camera::ViewportToWorld(Vector2 point) const {
    return View().min + View().Size() * point;
}

Vector2 Camera::WorldToViewport(Vector2 point) const {
    const Rect view = View();
    return {(point.x - view.min.x) / view.Width(), (point.y - view.min.y) / view.Height()};
}

Vector2 Camera::ScreenToWorld(Vector2 point) const {
    return ViewportToWorld({point.x / Pixels().x, point.y / Pixels().y});
}

Vector2 Camera::WorldToScreen(Vector2 point) const {
    return WorldToViewport(point) * Pixels();
}

void Camera::SetTarget(RenderTarget* newTarget) {
    target = newTarget;
}

void Camera::DrawNow() {
    World::Part<Rendering>().DrawNow(*this);
}

Camera* Camera::Main() {
    static Ref<Camera> known;  // asked for in every frame
    if (known && known->isMain && known->IsActive()) return known;
    const std::vector<Camera*> all = FindAll<Camera>();
    for (Camera* camera : all)
        if (camera->isMain) return known = camera;
    // This fallback isn't put into known, so without a main camera the search runs again at each
    // call.
    return all.empty() ? nullptr : all.front();
}

}  // namespace engine

/*
 * Lets a camera draw into a sprite that the image on the same object shows, with as many pixels as
 * the object covers on the screen. The sprite is made when the component is enabled and again
 * whenever the screen is resized. Places are carried across as shares of a rectangle: the camera's
 * viewport on one side, the object's local rectangle on the other.
 */
#include "engine/ui/CameraPicture.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace engine {

namespace {

/// At least one, whatever a broken template makes of its size.
int WholePixels(float length) {
    constexpr float most = 8192;
    // Not-a-number fails the comparison and gives 1. The limit comes before the cast, which is
    // undefined for a float beyond an int's range. 100.2 gives 101.
    return length > 1 ? static_cast<int>(std::ceil(std::min(length, most))) : 1;
}

}  // namespace

DESCRIBE(CameraPicture) {
    NEEDS(camera);
}

void CameraPicture::Enabled() {
    Paint();
    Screen::Resized().Connect(this, &CameraPicture::Paint);
}

void CameraPicture::Disabled() {
    Screen::Resized().Disconnect(this, &CameraPicture::Paint);
    // The camera and the image let go of the sprite before it is destroyed below.
    camera->SetTarget(nullptr);
    object->Need<Image>().sprite = nullptr;
    picture = nullptr;
}

/// Anew, for the present size of the screen.
void CameraPicture::Paint() {
    // The same scale as an on-screen canvas has. At 1920 by 1080 it is the smaller of 1.41 and
    // 1.05, so a width of 512 gets 540 pixels.
    const float pixels = std::min(Screen::Size().x / Canvas::LeastWidth, Screen::Size().y / Canvas::Height);
    const Vector2 size = object->transform.Size() * pixels;
    auto finer = Sprite::FromCamera(WholePixels(size.x), WholePixels(size.y));
    camera->SetTarget(finer->Target());
    object->Need<Image>().sprite = finer.get();
    // Last, because this destroys the old sprite, which the camera and the image used until now.
    picture = std::move(finer);
}

Vector2 CameraPicture::ToScreen(Vector2 seen) const {
    const Rect shape = object->transform.LocalRect();
    return object->transform.ToWorld(shape.min + shape.Size() * camera->WorldToViewport(seen));
}

Vector2 CameraPicture::FromScreen(Vector2 shown) const {
    const Rect shape = object->transform.LocalRect();
    const Vector2 inside = object->transform.FromWorld(shown) - shape.min;
    return camera->ViewportToWorld({inside.x / shape.Width(), inside.y / shape.Height()});
}

const CameraPicture* CameraPicture::Of(Vector2 seen) {
    // What the screen itself shows comes first, even if a picture's camera sees it as well.
    if (Camera::ScreenView().Contains(seen)) return nullptr;
    for (const CameraPicture* const one : FindAll<CameraPicture>())
        if (one->camera->IsActive() && one->camera->View().Contains(seen)) return one;
    return nullptr;
}

Vector2 CameraPicture::OnScreen(Vector2 place) {
    const CameraPicture* const picture = Of(place);
    return picture ? picture->ToScreen(place) : place;
}

/// Also when its edge is cut off.
Rect CameraPicture::OnScreen(const Rect& area) {
    // The centre decides for the whole area, so both corners go through the same picture even when
    // one lies outside the camera's view.
    const CameraPicture* const picture = Of(area.Center());
    return picture ? Rect{picture->ToScreen(area.min), picture->ToScreen(area.max)} : area;
}

}  // namespace engine

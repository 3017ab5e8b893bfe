/*
 * Takes the world through its cameras, either to the window or into a picture. Draw and Shot both
 * go through DrawAll, which puts the cameras in order and calls Look for each; DrawNow calls Look
 * for a single camera. The sprites are advanced before any of this. Without an open screen there
 * is no painter, and nothing is drawn.
 */
#include "engine/draw/Rendering.h"

#include <algorithm>

#include "engine/data/Asset.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/RenderTarget.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/scene/Search.h"

namespace engine {

Rendering::Rendering() {
    if (Screen::IsOpen()) painter = std::make_unique<Painter>();
}

Rendering::~Rendering() {
    DrawList::Forget();
}

void Rendering::Draw() {
    SpritePainter::Advance();
    // The sprites have advanced by now, so they move on even while the screen is hidden.
    if (!painter || Screen::IsHidden()) return;
    DrawAll(nullptr);
    Screen::Present();
}

void Rendering::DrawAll(const RenderTarget* screen) {
    Glyphs::MakeRoom();
    std::vector<Camera*> cameras = FindAll<Camera>();
    std::erase_if(cameras, [](const Camera* camera) { return !camera->IsEnabled(); });
    // Cameras of equal order keep the sequence in which they were found, also through the
    // partition below.
    std::ranges::stable_sort(cameras, {}, &Camera::order);
    // Pictures first, since the screen may show them.
    const auto onScreen =
        std::ranges::stable_partition(cameras, [](const Camera* camera) { return camera->Target() != nullptr; });
    drawCalls = 0;
    for (const Camera* camera : cameras)
        if (camera->Target()) Look(*camera, camera->Target(), true);
    // Only the first camera clears the screen; later ones draw over what is there.
    for (const Camera* camera : onScreen) Look(*camera, screen, camera == onScreen.front());
    if (!onScreen.empty()) return;
    painter->Begin({{0, 0}, {1, 1}}, screen);  // nobody looks
    painter->Clear({0, 0, 0, 1});
    painter->End();
}

void Rendering::Look(const Camera& camera, const RenderTarget* target, bool isFirst) {
    painter->Begin(camera.View(), target, camera.layers);
    if (isFirst) painter->Clear(camera.background);
    DrawList& world = DrawList::World();
    world.Sort();
    world.Draw(*painter);
    painter->End();
    // The painter counts from its last Begin, so each camera's calls have to be added up here.
    drawCalls += painter->DrawCalls();
}

void Rendering::DrawNow(const Camera& camera) {
    if (!painter || !camera.Target()) return;
    SpritePainter::Advance();
    // From here on DrawCalls tells of this one camera, until the next drawing.
    drawCalls = 0;
    Look(camera, camera.Target(), true);
}

Bitmap Rendering::Shot() {
    if (!painter) return {};
    SpritePainter::Advance();
    // A target of its own lets this work on a hidden screen too, and leaves the window as it is.
    const RenderTarget screen(static_cast<int>(Screen::Size().x), static_cast<int>(Screen::Size().y));
    DrawAll(&screen);
    if (Assets::Underway() > 0) {  // something shows a picture that was never needed before
        SpritePainter::Advance();
        DrawAll(&screen);
    }
    return screen.Read();
}

}  // namespace engine

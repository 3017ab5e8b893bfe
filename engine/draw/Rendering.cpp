#include "engine/draw/Rendering.h"

#include <algorithm>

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
    if (!painter || Screen::IsHidden()) return;
    DrawAll(nullptr);
    Screen::Present();
}

void Rendering::DrawAll(const RenderTarget* screen) {
    Glyphs::MakeRoom();
    std::vector<Camera*> cameras = FindAll<Camera>();
    std::ranges::stable_sort(cameras, {}, &Camera::order);
    // Pictures first, since the screen may show them.
    std::ranges::stable_partition(cameras, [](const Camera* camera) { return camera->Target() != nullptr; });
    drawCalls = 0;
    bool isFirst = true;
    for (Camera* camera : cameras) {
        if (!camera->IsEnabled()) continue;
        const RenderTarget* const target = camera->Target() ? camera->Target() : screen;
        painter->Begin(camera->View(), target, camera->layers);
        if (camera->Target() || std::exchange(isFirst, false)) painter->Clear(camera->background);
        DrawList& world = DrawList::World();
        world.Sort();
        world.Draw(*painter);
        painter->End();
        drawCalls += painter->DrawCalls();
    }
    if (!isFirst) return;
    painter->Begin({{0, 0}, {1, 1}}, screen);  // nobody looks
    painter->Clear({0, 0, 0, 1});
    painter->End();
}

void Rendering::DrawFor(const Camera& camera, const RenderTarget* target) {
    if (!painter) return;
    painter->Begin(camera.View(), target, camera.layers);
    painter->Clear(camera.background);
    DrawList& world = DrawList::World();
    world.Sort();
    world.Draw(*painter);
    painter->End();
}

Bitmap Rendering::Shot() {
    if (!painter) return {};
    SpritePainter::Advance();
    const RenderTarget screen(static_cast<int>(Screen::Size().x), static_cast<int>(Screen::Size().y));
    DrawAll(&screen);
    return screen.Read();
}

}  // namespace engine

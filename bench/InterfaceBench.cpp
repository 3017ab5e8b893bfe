/*
 * Measures what 300 widgets cost while nothing on the screen changes. MakeScreen builds them; the
 * set then steps and draws the world, first with the screen in view to count rectangles and
 * allocations, then looking elsewhere for the timed comparison. Screen, assets and World are set
 * up in that order and taken down in reverse, with the inner block ending the World, painter and
 * render target first.
 */
#include <fmt/format.h>

#include "bench/Bench.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"

namespace {

using namespace engine;

/// Twenty columns of fifteen buttons, each a picture with borders and a text.
Canvas& MakeScreen() {
    Canvas& canvas = Object::Create("screen").Add<Canvas>();
    Sprite* const picture = Assets::Load<Sprite>("ui/button-second");
    auto& row = canvas.object->Add<LayoutGroup>();
    row.axis = Axis::Horizontal;
    for (int i = 0; i < 300; ++i) {
        // Starts a column at 0, 15, 30 and so on, which makes 20.
        if (i % 15 == 0) {
            Object& column = Object::Create("column", canvas.object);
            column.Add<LayoutGroup>().sizesHeight = true;
            column.Add<SizeFitter>().fitsWidth = true;
        }
        // The last child is the newest column, so button 16 goes into the second one. This holds
        // only while nothing but columns is added to the canvas.
        Object& button = Object::Create("button", canvas.object->Children().back());
        button.transform.SetSize({80, 60});
        button.Add<Image>().sprite = picture;
        button.Add<Button>();
        Object& label = Object::Create("label", &button);
        label.transform.SetAnchors({0, 0}, {1, 1});
        label.Add<Text>().Set(fmt::format("Level {}", i));
    }
    return canvas;
}

const bench::Set idleScreen([] {
    constexpr const char* name = "100 frames of an idle screen, 300 widgets";
    if (!bench::IsWanted(name)) return;
    Screen::Open({.isHidden = true});
    Assets::AddFolder("content");
    {
        World world;
        World::Part<Layouts>();
        Canvas& screen = MakeScreen();
        const RenderTarget picture(64, 36);
        Painter painter;
        const auto frames = [&](int count, const Rect& view) {
            for (int i = 0; i < count; ++i) {
                world.Step();
                painter.Begin(view, &picture);
                DrawList::World().Sort();
                DrawList::World().Draw(painter);
                painter.End();
            }
        };
        // Ten frames let layout settle and buffers grow before anything is counted.
        frames(10, Camera::ScreenView());
        // Four vertices make a rectangle, so 2,400 would give 600. It is read after frames with
        // the screen in view, before the view moves away.
        const int rectangles = painter.VertexCount() / 4;
        const long before = bench::Allocations();
        frames(1, Camera::ScreenView());
        const long taken = bench::Allocations() - before;
        bench::Report("memory for a frame of an idle screen", std::to_string(taken), taken == 0);

        // Seen from where nothing is, so that the graphics card, or what stands in for it, isn't measured.
        const Rect elsewhere = Rect::Around({1000, 0}, {18, 10});
        constexpr int many = 100;
        bench::Compare({name, [&] { frames(many, elsewhere); },
                        [&] {  // an empty scene, and as many bare rectangles
                            // Hides the widgets so that these frames cost only the empty scene.
                            // They must be shown again at the end, because Compare alternates both
                            // sides and the next measured round needs them.
                            screen.object->SetActive(false);
                            frames(many, elsewhere);
                            painter.Begin(elsewhere, &picture);
                            // As many rectangles as the full screen has in all 100 frames, drawn
                            // in one go.
                            for (int i = 0; i < many * rectangles; ++i)
                                painter.Draw({}, {{0, 0}, {1, 1}}, screen.object->transform.ToWorld(), {});
                            painter.End();
                            screen.object->SetActive(true);
                        },
                        10});
    }
    Assets::Clear();
    SpritePainter::Close();
    Screen::Close();
});

}  // namespace

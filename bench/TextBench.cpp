/*
 * Measures 300 texts that stay the same, then one counter whose number keeps changing. Texts
 * builds the world for both, and the draw helper wraps whatever is drawn in the painter's Begin
 * and End, on the measured and the plain side alike. Resting texts are set against bare
 * rectangles, the counter against Pango laying out the same kind of number.
 */
#include <pango/pangocairo.h>

#include "bench/Bench.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Text.h"

namespace {

using namespace engine;

/// 300 texts of 20 letters, as on the fullest of screens.
struct Texts {
    Texts() {
        World::Part<Layouts>();
        Object::Create("camera").Add<Camera>().SetCenter({0, 0});
        Object& canvas = Object::Create("canvas");
        canvas.Add<Canvas>();
        for (int i = 0; i < 300; ++i) {
            Object& object = Object::Create("text", &canvas);
            object.transform.SetSize({280, 40});
            // Six columns and 50 rows: text 7 is in column 1 and row 1, which puts it at (300 -
            // 750, 20 - 490) = (-450, -470).
            const Vector2 cell{static_cast<float>(i % 6), static_cast<float>(i / 6)};
            object.transform.SetPosition(cell * Vector2{300, 20} - Vector2{750, 490});
            all.push_back(&object.Add<Text>());
            all.back()->size = 24;
            // From 1000 to 1299 the number keeps four digits, so every text is exactly 20
            // characters long.
            all.back()->Set(fmt::format("A lantern costs {}", 1000 + i));
        }
    }

    // A member is made before the constructor's body runs, so the objects created there already
    // have a world.
    World world;
    std::vector<Text*> all;
};

const bench::Set texts([] {
    if (!Screen::Open({.width = 1820, .height = 1024, .isHidden = true})) return;
    {
        Texts texts;
        Painter painter;
        const RenderTarget target(16, 9);  // tiny, since filling pixels is not what is measured
        const auto draw = [&](auto&& content) {
            painter.Begin(Camera::ScreenView(), &target);
            content();
            painter.End();
        };
        const auto frame = [&] {
            texts.world.Step();
            draw([&] {
                for (Text* text : texts.all) text->Draw(painter);
            });
        };
        // Two frames come first, so that what the texts prepare when new is not counted; the third
        // must take no memory.
        frame();
        frame();
        const long before = bench::Allocations();
        frame();
        const long taken = bench::Allocations() - before;
        bench::Report("memory for 300 texts at rest",
                      fmt::format("{} times, in {} draw calls", taken, painter.DrawCalls()),
                      taken == 0 && painter.DrawCalls() <= 2);
        bench::Compare({"300 texts at rest", frame,
                        [&] {
                            draw([&] {
                                // Seventeen rectangles for each text: its 20 characters without
                                // the three spaces, 5,100 in all.
                                for (int i = 0; i < 300 * 17; ++i)
                                    painter.Draw({}, {{0, 0}, {0.1F, 0.2F}}, {}, Paint{});
                            });
                        },
                        3});

        Text& counter = *texts.all.front();
        counter.outline = 3;
        counter.leastSize = 12;
        // Shared by both sides and only ever rising, so neither is given the same number twice.
        int count = 1000;
        PangoLayout* const plain =
            pango_layout_new(pango_font_map_create_context(pango_cairo_font_map_get_default()));
        bench::Compare({"a counter that changes 100 times",
                        [&] {
                            for (int i = 0; i < 100; ++i) {
                                counter.Set(std::to_string(++count));
                                draw([&] { counter.Draw(painter); });
                            }
                        },
                        [&] {
                            for (int i = 0; i < 100; ++i) {
                                // The -1 tells Pango to read up to the closing zero. Setting the
                                // text only marks the layout as out of date; asking for its size
                                // below is what makes Pango work it out.
                                pango_layout_set_text(plain, std::to_string(++count).c_str(), -1);
                                int width = 0;
                                pango_layout_get_size(plain, &width, nullptr);
                                // Draws nothing, but pays for the same Begin and End as the other
                                // side.
                                draw([] {});
                            }
                        },
                        1});
        g_object_unref(plain);
    }
    // The texts, the painter and the target have ended with the block, before the screen they were
    // made for.
    Screen::Close();
});

}  // namespace

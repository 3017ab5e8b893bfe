/*
 * Draws 5,000 moving sprites through a camera and compares that with only working out their
 * corners and handing them to OpenGL. Both sides move the sprites first, so that cost falls on
 * both alike. The number of draw calls is read after the comparison.
 */
#include <GLES2/gl2.h>

#include "bench/Bench.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"

namespace {

using namespace engine;

/// What remains of drawing sprites when nothing sorts, skips, clips, fades or groups them.
void FillPlainly(const std::vector<SpriteRenderer*>& sprites, std::vector<Vertex>& vertices) {
    // Written through a bare pointer without a check of the end: the vector must already hold four
    // vertices for each sprite, 20,000 for the 5,000 here.
    Vertex* to = vertices.data();
    for (const SpriteRenderer* one : sprites) {
        const Affine& toWorld = one->object->transform.ToWorld();
        const Rect& rect = one->sprite->Bounds();
        const Rect& area = one->sprite->Part().area;
        // Worked out once for the four corners, which go round the rectangle from min to max and
        // back, each place paired with the matching corner of the picture.
        const std::uint32_t tint = one->color.ToBytes();
        *to++ = {toWorld.Point(rect.min), area.min, tint};
        *to++ = {toWorld.Point({rect.min.x, rect.max.y}), {area.min.x, area.max.y}, tint};
        *to++ = {toWorld.Point(rect.max), area.max, tint};
        *to++ = {toWorld.Point({rect.max.x, rect.min.y}), {area.max.x, area.min.y}, tint};
    }
    const std::size_t size = vertices.size() * sizeof(Vertex);
    // Fills whichever buffer is bound to GL_ARRAY_BUFFER at the time; nothing is bound here.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(size), vertices.data(), GL_STREAM_DRAW);
}

const bench::Set sprites([] {
    constexpr int many = 5000;
    constexpr const char* name = "5,000 moving sprites";
    // The name is tested first, so no window is opened for a benchmark that nobody asked for.
    // Without a window the set ends here.
    if (!bench::IsWanted(name) || !Screen::Open({.isHidden = true})) return;
    {
        World world;
        // All the sprites share this one picture, which lets a few draw calls be enough for them.
        const auto picture = Sprite::FromPixels(Bitmap(64, 64));
        std::vector<SpriteRenderer*> all;
        for (int i = 0; i < many; ++i) {
            all.push_back(&Object::Create("sprite").Add<SpriteRenderer>());
            all.back()->sprite = picture.get();
        }
        Camera& camera = Object::Create("camera").Add<Camera>();
        RenderTarget target(1820, 1024);
        camera.SetTarget(&target);
        std::vector<Vertex> vertices(many * 4);

        float shift = 0;
        const auto move = [&] {
            // Grows on every call, so no round finds the sprites where the last one left them.
            // They stand in 100 columns and 50 rows: number 234 is in column 34 and row 2, at
            // about (-1.6, -2.3).
            shift += 1e-4F;
            for (int i = 0; i < many; ++i)
                all[i]->object->transform.SetPosition(
                    Vector2{static_cast<float>(i % 100) - 50 + shift, static_cast<float>(i / 100) - 25} * 0.1F);
        };
        bench::Compare({name,
                        [&] {
                            move();
                            camera.DrawNow();
                        },
                        [&] {
                            move();
                            FillPlainly(all, vertices);
                        },
                        2});
        const int calls = World::Part<Rendering>().DrawCalls();
        bench::Report("draw calls for them", std::to_string(calls), calls <= 3);
    }
    // Outside the block, so that the world, the picture and the target are gone before the screen
    // closes.
    Screen::Close();
});

}  // namespace

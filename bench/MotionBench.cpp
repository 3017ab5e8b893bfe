#include "bench/Bench.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

const bench::Set tweens([] {
    constexpr int many = 2000;
    World world;
    std::vector<Object*> objects;
    for (int i = 0; i < many; ++i) {
        objects.push_back(&Object::Create("coin"));
        MoveTo(*objects.back(), {5, 5}, 1e6F);
    }
    world.Step();
    const long before = bench::Allocations();
    world.Step();
    const long taken = bench::Allocations() - before;
    bench::Report("memory for a frame of running tweens", std::to_string(taken), taken == 0);

    float time = 0;
    bench::Compare({"2,000 running tweens", [&world] { world.Step(); },
                    [&] {
                        time += 0.01F;
                        const float share = Eased(Ease::OutQuad, time / 1e6F);
                        for (Object* object : objects)
                            object->transform.SetWorldPosition(Lerp(Vector2{1, 1}, Vector2{5, 5}, share));
                    },
                    8});
});

}  // namespace

#include "bench/Bench.h"
#include "engine/motion/Animator.h"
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

const bench::Set animators([] {
    constexpr int many = 300;
    Assets::AddFolder("content");
    World world;
    std::vector<Animator*> buttons;
    for (int i = 0; i < many; ++i) {
        buttons.push_back(&Object::Create("button").Add<Animator>());
        buttons.back()->SetFile(Assets::Load<AnimatorFile>("ui/Button"));
    }
    for (int i = 0; i < 100; ++i) world.Step();
    bench::Compare({"300 animators at rest", [&world] { world.Step(); },
                    [&] {
                        for (const Animator* button : buttons) bench::Keep(button->IsActive());
                    },
                    1});
    bench::Compare({"300 playing animators",
                    [&] {
                        for (Animator* button : buttons) button->SetTrigger("press");
                        world.Step(0.01F);
                    },
                    [&] {
                        for (const Animator* button : buttons)
                            button->object->transform.SetScale(Eased(Ease::OutQuad, 0.5F));
                    },
                    25});
});

}  // namespace

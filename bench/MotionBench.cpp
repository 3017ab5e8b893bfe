/*
 * Measures moving things beside the bare arithmetic for the same number of them: running tweens,
 * animators at rest and playing, and particles. Each set fills a World of its own and steps it
 * past its start before comparing a world step with a plain loop. The tween set also counts the
 * memory taken by one step. The animator set has to write its file and add its folder before the
 * first popup loads it.
 */
#include "bench/Bench.h"
#include "engine/draw/Group.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/storage/Files.h"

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
    // Whatever the tweens set up on their first frame happens here, outside the count. The second
    // step has to take no memory at all to pass.
    world.Step();
    const long before = bench::Allocations();
    world.Step();
    const long taken = bench::Allocations() - before;
    bench::Report("memory for a frame of running tweens", std::to_string(taken), taken == 0);

    float time = 0;
    bench::Compare({"2,000 running tweens", [&world] { world.Step(); },
                    [&] {
                        time += 0.01F;
                        // The same 1e6 as in MoveTo, so the share stays close to zero: after 100
                        // rounds time is 1 and the share is worked out from 0.000001.
                        const float share = Eased(Ease::OutQuad, time / 1e6F);
                        for (Object* object : objects)
                            object->transform.SetWorldPosition(Lerp(Vector2{1, 1}, Vector2{5, 5}, share));
                    },
                    10});
});

const bench::Set animators([] {
    constexpr int many = 300;
    // A file of its own, since the game's popups may learn to move in other ways.
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "lantern-quay-bench";
    // The trigger name InState has to match the one that SetTrigger fires below.
    bench::Keep(WriteFile(folder / "Animations" / "Popup.json", R"({
        "states": { "Hidden": { "clip": { ".": { "alpha": [[0, 0]] } } },
                    "Open": { "clip": { ".": { "scale": [[0, 0.7], [0.28, 1, "OutBack"]],
                                               "alpha": [[0, 0], [0.1, 1]] } } } },
        "transitions": [ { "to": "Open", "trigger": "InState" } ] })"));
    Assets::AddFolder(folder);
    World world;
    std::vector<Animator*> popups;
    for (int i = 0; i < many; ++i) {
        Object& popup = Object::Create("popup");
        popup.Add<Group>();
        popups.push_back(&popup.Add<Animator>());
        popups.back()->SetFile(Assets::Load<AnimatorFile>("Popup"));
    }
    // Lets the popups settle, so that the first comparison finds them at rest.
    for (int i = 0; i < 100; ++i) world.Step();
    bench::Compare({"300 animators at rest", [&world] { world.Step(); },
                    [&] {
                        for (const Animator* popup : popups) bench::Keep(popup->IsActive());
                    },
                    1});
    bench::Compare({"300 playing animators",
                    [&] {
                        // The trigger is fired anew on all 300 before every step, so no round is
                        // spent on popups that have come to rest.
                        for (Animator* popup : popups) popup->SetTrigger("InState");
                        world.Step(0.01F);
                    },
                    [&] {
                        for (const Animator* popup : popups)
                            popup->object->transform.SetScale(Eased(Ease::OutQuad, 0.5F));
                    },
                    40});
    std::filesystem::remove_all(folder);
});

const bench::Set particles([] {
    constexpr int many = 2000;
    World world;
    auto& sparks = Object::Create("sparks").Add<Particles>();
    // One burst brings all 2,000, and most is set to the same number so that it does not cut the
    // burst short. Both ends of the lifetime are 1e6, which keeps particles from dying while they
    // are measured.
    sparks.bursts = {{0, many}};
    sparks.most = many;
    sparks.lifetime = {1e6F, 1e6F};
    world.Step();
    struct Plain {
        Vector2 place, speed;
        float age, life;
    };
    std::vector<Plain> plain(many, Plain{{}, {1, 1}, 0, 1e6F});
    bench::Compare({"2,000 particles", [&world] { world.Step(); },
                    [&plain] {
                        for (Plain& one : plain) {
                            one.place += one.speed * 0.01F;
                            one.age += 0.01F;
                        }
                        // Walks over all 2,000 and removes none, since a life of 1e6 is far beyond
                        // the ages reached in steps of 0.01.
                        std::erase_if(plain, [](const Plain& one) { return one.age > one.life; });
                    },
                    4});
});

}  // namespace

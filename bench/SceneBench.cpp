/*
 * Weighs components, waiting routines and copied object trees against plain C++ that does the same
 * work: virtual calls, std::function tests and trees built by hand. Counter serves all three sets,
 * and each set makes its own World first, since objects are created without naming one.
 */
#include <memory>

#include "bench/Bench.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

class Counter : public Component {
    DESCRIBED(Counter, Component)
public:
    int count = 0;
    float share = 0.5F;
    Ref<Counter> next;

    // A single increment, so that the time measured is mostly that of reaching the method.
    void Update() override { ++count; }
    // The flag is held by reference while the routine is suspended, so the caller's bool must
    // outlive it. The count grows once, after the flag is found true.
    Routine WaitFor(const bool& flag) {
        co_await Until([&flag] { return flag; });
        ++count;
    }
};
DESCRIBE(Counter) {
    FIELDS(count, share, next);
}

// The counterpart of Counter: the same increment behind a virtual call, with each object on the
// heap.
struct Plain {
    virtual ~Plain() = default;
    virtual void Update() { ++count; }
    int count = 0;
};

constexpr int many = 10'000;

const bench::Set updates([] {
    World world;
    for (int i = 0; i < many; ++i) Object::Create("counter").Add<Counter>();
    world.Step();
    std::vector<std::unique_ptr<Plain>> plain;
    for (int i = 0; i < many; ++i) plain.push_back(std::make_unique<Plain>());
    bench::Compare({"10,000 components with an update", [&world] { world.Step(); },
                    [&plain] {
                        for (const auto& one : plain) one->Update();
                    },
                    2});
});

const bench::Set routines([] {
    World world;
    bool flag = false;
    Counter& owner = Object::Create("owner").Add<Counter>();
    std::vector<std::function<bool()>> tests;
    for (int i = 0; i < many; ++i) {
        // The flag is never set, so all 10,000 routines go on waiting and none drops out between
        // rounds. One component owns them all.
        owner.Start(owner.WaitFor(flag));
        tests.emplace_back([&flag] { return flag; });
    }
    bench::Compare({"10,000 routines waiting on a test", [&world] { world.Step(); },
                    [&tests] {
                        int passed = 0;
                        for (const auto& test : tests) passed += test() ? 1 : 0;
                        // Gives the sum a use, so that the loop has a result that matters.
                        bench::Keep(passed);
                    },
                    2});
});

const bench::Set copies([] {
    constexpr int count = 1000;
    constexpr int size = 20;
    World world;
    Counter& root = Object::Create("root").Add<Counter>();
    // Counting from 1 makes 19 children, which with the root are the 20 objects of the template.
    for (int i = 1; i < size; ++i) Object::Create("child", root.object).Add<Counter>().next = root;
    Object& parent = Object::Create("parent");
    bench::Compare({"1,000 copies of a template with 20 objects",
                    [&] {
                        // Both sides empty the parent again before the round ends, so every round
                        // starts with no children. The loop that does so ends only if Destroy
                        // takes the child out of Children() at once.
                        for (int i = 0; i < count; ++i) Copy(root, &parent);
                        while (!parent.Children().empty()) parent.Children().back()->Destroy();
                        world.Step();
                    },
                    [&] {
                        for (int i = 0; i < count; ++i) {
                            Counter& copy = Object::Create("root", &parent).Add<Counter>();
                            for (int j = 1; j < size; ++j)
                                Object::Create("child", copy.object).Add<Counter>().next = copy;
                        }
                        while (!parent.Children().empty()) parent.Children().back()->Destroy();
                        world.Step();
                    },
                    3});
});

}  // namespace

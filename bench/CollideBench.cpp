/*
 * Measures collision work on 300 areas beside plain loops over their rectangles. Each set makes
 * its World before it calls Spread, which creates the objects and returns pointers that are used
 * only while that World lives. The first set looks up the colliders around a point, the second
 * gives each area a Feeler and steps the world.
 */
#include "bench/Bench.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

class Feeler : public Component, public ContactListener {
    DESCRIBED(Feeler, Component)
public:
    void ContactGoesOn(Collider&, Collider&) override { ++felt; }
    int felt = 0;
};
DESCRIBE(Feeler) {}

constexpr int many = 300;
constexpr Vector2 click{3.1F, 4.2F};

/// A level's tables, customers and things to click.
std::vector<Collider*> Spread() {
    std::vector<Collider*> all;
    for (int i = 0; i < many; ++i) {
        Object& object = Object::Create("area");
        // Twenty to a row, one unit apart: i = 47 lands at (7, 2).
        object.transform.SetPosition(Vector2{static_cast<float>(i % 20), static_cast<float>(i / 20)});
        // Multiples of three become circles, which makes 100 circles and 200 boxes.
        if (i % 3)
            all.push_back(&object.Add<BoxCollider>());
        else
            all.push_back(&object.Add<CircleCollider>());
    }
    return all;
}

const bench::Set queries([] {
    World world;
    const std::vector<Collider*> all = Spread();
    bench::Compare({"a click among 300 areas", [] { bench::Keep(CollidersAround(click, 0.3F).size()); },
                    [&all] {
                        for (const Collider* one : all)
                            bench::Keep(one->object->transform.WorldBounds().Contains(click));
                    },
                    8});
});

const bench::Set contacts([] {
    World world;
    std::vector<Rect> bounds;
    for (Collider* one : Spread()) {
        one->object->Add<Feeler>();
        bounds.push_back(one->WorldBounds());
    }
    // The extra thousandth keeps the time above one whole fixed step despite float rounding.
    bench::Compare({"300 areas that feel their neighbours", [&world] { world.Step(1.001F * Time::FixedStep); },
                    [&bounds] {
                        // Tests all ordered pairs, each area with itself included: 300 × 300 =
                        // 90,000.
                        for (const Rect& one : bounds)
                            for (const Rect& other : bounds) bench::Keep(one.Overlaps(other));
                    },
                    8});
});

}  // namespace

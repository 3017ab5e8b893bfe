/*
 * Measures path finding, walking people and speech bubbles at the size of a crowded floor. Floor
 * builds a World with a grid of linked nodes; the first set compares the graph's ways on it with
 * the breadth-first search in Spread, and the second lets forty actors walk between random
 * targets. The third needs no Floor and moves forty speakers whose bubbles follow. The sets that
 * load content keep their World in an inner block, so that it is gone before the assets are
 * cleared.
 */
#include <array>
#include <deque>

#include <fmt/format.h>

#include "bench/Bench.h"
#include "engine/base/Random.h"
#include "engine/data/Asset.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "game/core/CONSTANTS.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/walking/ROOT_MovementGraph.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace {

using namespace engine;
using namespace Root;

constexpr int columns = 26;
constexpr int rows = 20;
constexpr int crowd = 40;
constexpr double aim = 1e6 / 60 / 10;  // microseconds: a tenth of a screen's frame

/// All places of the largest floor, each with its four neighbours.
class Floor {
public:
    Floor() {
        // The floor stays inactive until all 520 nodes are linked and the graph component is
        // added, so it becomes active with the grid complete.
        graph.SetActive(false);
        for (int i = 0; i < columns * rows; ++i) {
            Object& place = Object::Create("place", &graph);
            // Numbers run along the rows: place 57 stands at (5, 2).
            place.transform.SetPosition(Vector2{static_cast<float>(i % columns), static_cast<float>(i / columns)});
            auto& node = place.Add<ROOT_MovementGraphNode>();
            targets.push_back(&place.Add<ROOT_PathTarget>());
            targets.back()->node = node;
            // Links only to places that exist already. Place 27 gets 26 and 1, while place 26
            // begins a row and has nothing to its west.
            if (i % columns > 0) node.SetNeighbour(Direction::W, Node(i - 1));
            if (i >= columns) node.SetNeighbour(Direction::S, Node(i - columns));
        }
        graph.Add<ROOT_MovementGraph>();
        graph.SetActive(true);
    }

    ROOT_MovementGraphNode* Node(int place) const { return targets[static_cast<std::size_t>(place)]->node; }
    ROOT_PathTarget* Anywhere() { return chance.Pick(targets); }

    // Declared first, so it exists before the initialiser of graph creates an object, and is
    // destroyed after the other members.
    World world;
    // The fixed seed gives each run the same picks.
    Random chance{5};
    Object& graph = Object::Create("floor");
    std::vector<ROOT_PathTarget*> targets;
};

/// The plainest way to find all ways to a place.
std::vector<int> Spread(int target) {
    // Each entry will hold the next place on a shortest way to the target, because the search
    // spreads outwards from there. -1 means not reached yet; the target points to itself, which
    // also marks it as visited.
    std::vector<int> next(columns * rows, -1);
    std::deque<int> open{target};
    next[static_cast<std::size_t>(target)] = target;
    while (!open.empty()) {
        const int place = open.front();
        open.pop_front();
        const auto visit = [&](int neighbour, bool isThere) {
            // isThere has to be tested first, as neighbour may be -1 or lie past the end of the
            // vector.
            if (!isThere || next[static_cast<std::size_t>(neighbour)] >= 0) return;
            next[static_cast<std::size_t>(neighbour)] = place;
            open.push_back(neighbour);
        };
        // The edge tests keep a step from wrapping into another row: place 26 has column 0, so 25,
        // the end of the previous row, is not visited from it.
        visit(place - 1, place % columns > 0);
        visit(place + 1, place % columns < columns - 1);
        visit(place - columns, place >= columns);
        visit(place + columns, place < columns * (rows - 1));
    }
    return next;
}

const bench::Set ways([] {
    if (!bench::IsWanted("a way across the whole floor")) return;
    Floor floor;
    auto& graph = floor.graph.Need<ROOT_MovementGraph>();
    // Sums over all places instead of using Compare, whose repeated rounds would find the graph's
    // ways already worked out.
    double ours = 0;
    double plain = 0;
    for (int place = 0; place < columns * rows; ++place) {  // each way is worked out once
        const double start = bench::Time();
        bench::Keep(graph[*floor.Node(place)].get());
        const double middle = bench::Time();
        bench::Keep(Spread(place).data());
        ours += middle - start;
        plain += bench::Time() - middle;
    }
    bench::Report("a way across the whole floor", fmt::format("{:.1f} times a plain search, aim 3", ours / plain),
                  ours <= 3 * plain);
});

const bench::Set walkers([] {
    if (!bench::IsWanted("forty people who walk")) return;
    Assets::AddFolder("content");
    {
        Floor floor;
        std::vector<ROOT_Actor*> people;
        const std::array<const char*, 4> names{"heroine", "helper", "child", "fisherman"};
        // With four names, each character appears ten times.
        for (int i = 0; i < crowd; ++i) {
            ROOT_Actor* const person =
                Template<ROOT_Actor>(fmt::format("Actors/{}", names[static_cast<std::size_t>(i) % 4])).Copy();
            auto& walker = person->object->Add<ROOT_PathWalker>();
            ROOT_MovementGraphNode* const start = floor.Anywhere()->node;
            walker.SetNodes(start, start);
            walker.MoveToCurrentTarget();
            people.push_back(person);
        }
        const auto frame = [&] {
            floor.world.Step();
            for (ROOT_Actor* const person : people) person->OnLateUpdate();
        };
        const auto send = [&] {
            for (ROOT_Actor* const person : people)
                person->object->Need<ROOT_PathWalker>().WalkTo(floor.Anywhere(), {}, {}, false, "walk");
        };
        // An untimed lap with the same rhythm as the timed one, so first-time work and growing
        // buffers stay out of the figures.
        for (int i = 0; i < 600; ++i) {
            if (i % 30 == 0) send();
            frame();
        }
        constexpr int frames = 600;
        double start = bench::Time();
        // Includes 20 rounds of new targets, so the average covers finding ways as well as
        // walking.
        for (int i = 0; i < frames; ++i) {
            if (i % 30 == 0) send();
            frame();
        }
        const double each = (bench::Time() - start) / frames;
        send();
        // Five frames take up the new targets before counting starts; the 60 counted frames send
        // nobody anywhere.
        for (int i = 0; i < 5; ++i) frame();
        const long before = bench::Allocations();
        for (int i = 0; i < 60; ++i) frame();
        // Taken before the report is formatted, since building its strings may allocate too.
        const long allocations = bench::Allocations() - before;
        bench::Report("forty people who walk", fmt::format("{:.0f} us a frame, {} allocations", each, allocations),
                      each <= aim && allocations == 0);
    }
    // By now the block above has destroyed the floor and its World, which used these assets.
    Assets::Clear();
});

const bench::Set bubbles([] {
    if (!bench::IsWanted("forty bubbles that keep apart")) return;
    Assets::AddFolder("content");
    {
        World world;
        Random chance(5);
        Object& sheet = Object::Create("sheet");
        sheet.transform.SetSize({1820, 1024});
        BubbleCanvas& canvas = *Template<BubbleCanvas>("screens/Bubbles").Copy(&sheet);
        std::vector<BubbleSpeaker*> guests;
        for (int i = 0; i < crowd; ++i) {
            Object& guest = Object::Create("guest", &sheet);
            Object::Create("BubblePoint", &guest).tag = CONSTANTS::BUBBLE_POINT_TAG;
            guest.transform.SetPosition(Vector2{chance.Between(-900.0F, 900.0F), chance.Between(-500.0F, 400.0F)});
            guests.push_back(&guest.Add<BubbleSpeaker>());
            canvas
                .ShowBubble({.BubbleSpeaker = guests.back(),
                             .Argument = Assets::Load<Sprite>("floor/item-ginger-tea"),
                             .Type = BubbleType::Hearts})
                ->SetMood(4);
        }
        constexpr int frames = 600;
        const double start = bench::Time();
        for (int i = 0; i < frames; ++i) {
            // Every guest moves in every frame, 300 units over the whole run, so the bubbles can't
            // simply stay where they are.
            for (const BubbleSpeaker* const guest : guests)
                guest->object->transform.SetPosition(guest->object->transform.Position() + Vector3{0.5F, 0, 0});
            world.Step();
        }
        const double each = (bench::Time() - start) / frames;
        bench::Report("forty bubbles that keep apart", fmt::format("{:.0f} us a frame", each), each <= aim);
    }
    Assets::Clear();
});

}  // namespace

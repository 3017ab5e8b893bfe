/*
 * Runs a frame as a fixed sequence of calls into static systems and the world's own parts. Time
 * advances before the updates that go by it, and destruction comes last. Parts take their turns in
 * the order they were made.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/data/Asset.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

namespace engine {

World::World() {
    current = this;
    Time::Restart();
    Scenes::Begin();
}

World::~World() {
    Scenes::End();
    while (!parts.empty()) {  // the latest first, since it may use the earlier ones
        // Part finds its object through a static pointer, which has to be cleared, or the next
        // world would be handed a deleted one.
        parts.back().forget();
        parts.pop_back();
    }
    current = nullptr;
}

void World::AddPart(WorldPart* part, std::function<void()> forget) {
    parts.push_back({std::unique_ptr<WorldPart>(part), std::move(forget)});
}

void World::Each(void (WorldPart::*turn)()) {
    for (std::size_t i = 0; i < parts.size(); ++i) {  // a turn may ask for further parts
        try {
            (parts[i].part.get()->*turn)();
        } catch (...) {
            Log::Exception("frame");
        }
    }
}

void World::Step(float seconds) {
    Log::Flush();
    Time::Advance(seconds);
    Routines::BeginFrame();
    Assets::Advance();
    Scenes::Advance();
    Each(&WorldPart::Input);

    // The rest carries over: with a step of 0.02, a frame of 0.05 runs two steps and leaves 0.01
    // for the next.
    for (sinceFixedStep += Time::Delta(); sinceFixedStep >= Time::FixedStep; sinceFixedStep -= Time::FixedStep) {
        Lifecycle::RunFixedUpdates();
        Each(&WorldPart::FixedStep);
    }
    Lifecycle::RunStarted();
    Lifecycle::RunUpdates();
    Routines::Resume();
    Each(&WorldPart::Motion);
    Lifecycle::RunLateUpdates();
    Each(&WorldPart::Layout);
    Each(&WorldPart::Draw);
    Routines::ResumeAtEndOfFrame();
    Lifecycle::Bury();
}

}  // namespace engine

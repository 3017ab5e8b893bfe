#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace engine {

/// A part of the engine that lives as long as the world and takes its turns in every frame: interface
/// events, tweens, layout, drawing.
class WorldPart {
public:
    virtual ~WorldPart() = default;
    virtual void Input() {}      ///< before anything else: a click has run before any update
    virtual void FixedStep() {}  ///< after the fixed updates
    virtual void Motion() {}     ///< after the routines: tweens, animators, particles
    virtual void Layout() {}     ///< after the late updates
    virtual void Draw() {}
};

/// Everything that is alive, and the frame that keeps it going:
///
///   input and interface events · fixed steps · Started · Update · routines · tweens, animators, particles ·
///   LateUpdate · texts and layout · drawing · end-of-frame waits · destruction
///
/// Inside a phase no order is promised. There is one world at a time; tests make one for each case.
class World {
public:
    World();
    ~World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;

    static World& Current() { return *current; }

    /// One frame that took so many seconds.
    void Step(float seconds);
    void Step() { Step(1.0F / 60); }

    /// The world's one part of this class, made when it is first asked for.
    template <class T>
    static T& Part() {
        if (!partOf<T>) {
            partOf<T> = new T;
            current->AddPart(partOf<T>, [] { partOf<T> = nullptr; });
        }
        return *partOf<T>;
    }

private:
    template <class T>
    static inline T* partOf = nullptr;
    static inline World* current = nullptr;

    void AddPart(WorldPart* part, std::function<void()> forget);
    void Each(void (WorldPart::*turn)());

    struct OwnedPart {
        std::unique_ptr<WorldPart> part;
        std::function<void()> forget;
    };
    std::vector<OwnedPart> parts;
    float sinceFixedStep = 0;
};

}  // namespace engine

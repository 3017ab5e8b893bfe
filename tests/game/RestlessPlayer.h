#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "game/Forward.h"

namespace Root {

/// Plays without any sense, by all devices at once: touches, carries and lets go whatever comes, pauses, asks for
/// help, and changes the window. Only the ways out of the level it leaves alone.
class RestlessPlayer {
public:
    using Things = std::vector<const Object*>;

    /// With whatever there is to touch just now, besides the screens above it.
    RestlessPlayer(engine::Random& chance, std::function<Things()> things, std::function<void()> nextFrame)
        : chance(chance), things(std::move(things)), nextFrame(std::move(nextFrame)) {}

    void Act();
    /// Lets go of everything, and closes what lies above the level.
    void ComeToRest();

private:
    Vector2 Somewhere();
    void Point(Vector2 pixel, bool isDown);
    void Press(engine::Key key);
    void PressAnyKey();
    void ReleaseKeys();
    void Wait(int frames) const;

    engine::Random& chance;
    std::function<Things()> things;
    std::function<void()> nextFrame;
    bool isDown = false;
    std::vector<engine::InputEvent> releases;  ///< of the keys that are held
};

}  // namespace Root

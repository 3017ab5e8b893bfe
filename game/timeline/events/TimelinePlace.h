#pragma once

#include <string>
#include <string_view>

#include "engine/base/Vector.h"
#include "game/Forward.h"

namespace Root {

class ROOT_Actor;
class ROOT_MovementGrid;
class ROOT_PathTarget;
class ROOT_PathWalker;

/// Where a row wants somebody: a place with ways to it, by its name, or a cell of the grid. Which one is decided
/// when it is needed, since scripts switch whole scenes.
struct TimelinePlace {
    std::string name;
    Vector3 cell;       ///< in the grid's own space
    std::string scene;  ///< whose grid that is; empty while the script has switched on none

    /// False when no place of the loaded scenes is called so, and no cell.
    static bool TryRead(std::string_view text, const std::string& scene, TimelinePlace& place);

    /// None for a mere cell.
    ROOT_PathTarget* Target() const;
    /// What is wrong with the scenes, so that people get elsewhere; empty when they get there.
    std::string_view Trouble() const;
    /// Where somebody stands there.
    Vector3 InWorld() const;
    /// Puts somebody there at once.
    void Put(ROOT_Actor& actor) const;
    /// Those who have come to a seat sit down.
    void Seat(ROOT_Actor& actor) const;

    /// The one that it has, or a new one.
    static ROOT_PathWalker& WalkerOf(ROOT_Actor& actor);

private:
    ROOT_PathTarget* ClosedTarget() const;
    const ROOT_MovementGrid* Grid() const;
};

}  // namespace Root

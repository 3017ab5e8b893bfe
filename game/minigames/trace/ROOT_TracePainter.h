#pragma once

#include "engine/base/Vector.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// What draws along a path: a needle, a brush, a finger. It covers all that it has passed since its last place, as
/// wide as its own round collider.
class ROOT_TracePainter : public MinigameElementButton {
    DESCRIBED(ROOT_TracePainter, MinigameElementButton)
public:
    void EnablePaintingObject();
    void DisablePaintingObject() { isPainting = false; }
    bool IsPainting() const { return isPainting; }
    /// From where it came to where it is.
    void UpdatePaintingCollider(Vector2 oldPlace);

    float Radius() const;
    /// Whether what it has passed comes as near as this to a place.
    bool Covers(Vector2 place, float distance) const;

private:
    Vector2 from;
    Vector2 to;
    bool isPainting = false;
};

/// From a place to the nearest point of a line.
float DistanceToLine(Vector2 place, Vector2 start, Vector2 end);

}  // namespace Root

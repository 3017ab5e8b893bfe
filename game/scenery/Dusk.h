#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/draw/Drawable.h"
#include "game/Forward.h"

namespace Root {

class LampLight;

/// The dusk over a wide picture, with the light of all LampLights in it. DuskImages ask it how bright their places
/// are. That is worked out when a lamp changes, and then kept.
class Dusk : public engine::Drawable {
    DESCRIBED(Dusk, Drawable)
public:
    static constexpr float Square = 32;  ///< pixels: over these, light changes evenly

    Color lamplight;  ///< in which things are seen close to a lamp; far from all it is the own colour

    /// From 0 in the dark to 1 close to a lamp.
    float LightAt(Vector2 worldPoint) const;
    Color ColorAt(Vector2 worldPoint) const;

    /// Shows nothing itself. It comes before all that lies in it, when the lamps have reached their places.
    void Draw(engine::Painter& painter) override;
    engine::Rect WorldBounds() const override { return {}; }

private:
    struct Pool {
        Vector2 at;  ///< in whole pixels, which stay the same while the whole picture moves
        Vector2 reach;
        float strength = 0;
        bool operator==(const Pool&) const = default;
    };
    void Light(const Pool& pool);

    std::vector<Ref<LampLight>> lamps;
    std::uint32_t foundIn = 0;  ///< the state of the scenes
    std::vector<Pool> pools;
    engine::Affine fromWorld;
    std::vector<float> light;  ///< at the squares' corners, row by row
    int columns = 0;
    int rows = 0;
};

}  // namespace Root

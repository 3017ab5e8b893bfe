/*
 * Keeps a grid of brightness over the picture and answers queries by blending the four corners
 * round a point. Draw gathers the lamps, compares their pools with those of the last pass and
 * refills the grid when something differs. LightAt and ColorAt read what the latest Draw left, so
 * they depend on it having run.
 */
#include "game/scenery/Dusk.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/scenery/LampLight.h"

namespace Root {

DESCRIBE(Dusk) {
    FIELDS(lamplight);
}

void Dusk::Draw(engine::Painter&) {
    // Searching the scenes for lamps is repeated only when their structure number has changed.
    if (std::exchange(foundIn, Object::Structure()) != Object::Structure()) {
        lamps.clear();
        for (LampLight* const lamp : engine::FindAll<LampLight>()) lamps.emplace_back(lamp);
    }
    fromWorld = object->transform.ToWorld().Inverse();
    const engine::Rect rect = object->transform.LocalRect();
    bool isSame = !light.empty() && pools.size() == lamps.size();
    pools.resize(lamps.size());
    for (std::size_t i = 0; i < lamps.size(); ++i) {
        if (!lamps[i]) continue;
        const Vector2 at = fromWorld.Point(lamps[i]->object->transform.WorldPosition()) - rect.min;
        const Pool pool{{std::round(at.x), std::round(at.y)}, lamps[i]->reach, lamps[i]->strength};
        // The exchange runs even after a difference was found, so the later pools are stored too.
        isSame &= std::exchange(pools[i], pool) == pool;
    }
    if (isSame) return;
    // A width of 100 gives 3 + 2 = 5 corners, at 0 to 128, which reach past the far edge.
    columns = static_cast<int>(rect.Width() / Square) + 2;
    rows = static_cast<int>(rect.Height() / Square) + 2;
    light.assign(static_cast<std::size_t>(columns * rows), 0);
    for (const Pool& pool : pools) Light(pool);
}

void Dusk::Light(const Pool& pool) {
    // Strength widens the pool by its root: 4 doubles the reach, while the brightness below counts
    // it as 1 at most.
    const Vector2 reach = pool.reach * std::sqrt(std::max(pool.strength, 0.0F));
    const Vector2 from = (pool.at - reach) / Square;
    const Vector2 to = (pool.at + reach) / Square + Vector2{1, 1};
    for (int row = engine::WholeBetween(0, rows, from.y); row < engine::WholeBetween(0, rows, to.y); ++row)
        for (int column = engine::WholeBetween(0, columns, from.x); column < engine::WholeBetween(0, columns, to.x);
             ++column) {
            const Vector2 corner = Vector2{static_cast<float>(column), static_cast<float>(row)} * Square;
            const float near = 1 - ((corner - pool.at) / reach).LengthSquared();
            // Written this way round, the test also skips the NaN that a reach of zero can give.
            if (!(near > 0)) continue;
            float& here = light[static_cast<std::size_t>(row * columns + column)];
            // Each lamp takes a share of the remaining dark, so the sum stays within 1. Halfway
            // out at strength 1, near is 0.75 and adds 0.5625; a second such lamp brings it to
            // about 0.81.
            here += (1 - here) * near * near * std::min(pool.strength, 1.0F);
        }
}

float Dusk::LightAt(Vector2 worldPoint) const {
    if (light.empty()) return 0;
    const Vector2 at = (fromWorld.Point(worldPoint) - object->transform.LocalRect().min) / Square;
    // Stopping at columns - 2 leaves a neighbour to the right for the blend; rows are limited
    // likewise.
    const int column = engine::WholeBetween(0, columns - 2, at.x);
    const int row = engine::WholeBetween(0, rows - 2, at.y);
    const float* const corner = &light[static_cast<std::size_t>(row * columns + column)];
    const float right = engine::Clamp01(at.x - static_cast<float>(column));
    const float up = engine::Clamp01(at.y - static_cast<float>(row));
    return engine::Lerp(engine::Lerp(corner[0], corner[1], right),
                        engine::Lerp(corner[columns], corner[columns + 1], right), up);
}

Color Dusk::ColorAt(Vector2 worldPoint) const {
    return engine::Lerp(color, lamplight, LightAt(worldPoint));
}

}  // namespace Root

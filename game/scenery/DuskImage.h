#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/Vertex.h"
#include "engine/ui/Image.h"
#include "game/Forward.h"

namespace Root {

class Dusk;

/// A picture in the Dusk, brighter where lamps are near. Small ones have the light of their middle; land is drawn
/// in squares, whose corners have a light each. So it costs no more pixels than by day.
class DuskImage : public engine::Image {
    DESCRIBED(DuskImage, Image)
public:
    bool isLight = false;  ///< it is seen as far as lamps reach it: windows

    void Draw(engine::Painter& painter) override;

private:
    void DrawLand(engine::Painter& painter, const engine::TexturePart& part);
    /// Two triangles for each square, or for a row of squares in the same light.
    void Join(int columns, int rows);

    Ref<Dusk> dusk;
    std::vector<engine::Vertex> corners;  ///< of the squares on the screen, row by row
    std::vector<std::uint16_t> triangles;
};

}  // namespace Root

#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Sprite.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// Cuts soft holes into a dark sheet. The sheet's picture has a pixel for each few of the screen, which the
/// graphics card smooths; it is painted anew only when a hole has moved.
class SpotlightShade {
public:
    struct Hole {
        Vector2 place;  ///< on the sheet, from its pivot
        Vector2 size;   ///< of the light that lies around it
        bool isRound;
        friend bool operator==(const Hole&, const Hole&) = default;
    };

    void CutInto(engine::Image& sheet, const std::vector<Hole>& wanted);

private:
    std::unique_ptr<Sprite> picture;
    std::vector<Hole> holes;
    engine::Rect area;
};

}  // namespace Root

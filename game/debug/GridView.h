#pragma once

#include <map>
#include <string>

#include "engine/draw/Drawable.h"
#include "engine/draw/TextBlock.h"
#include "game/Forward.h"

namespace Root {

class ROOT_MovementGrid;

/// Lies over the scene for who writes its scripts, as long as the tools want it: the cells of the grid, and the
/// ways on which people walk, with the places that they are sent to. All have the names that scripts call them by.
class GridView : public engine::Drawable {
    DESCRIBED(GridView, Drawable)
public:
    void Draw(engine::Painter& painter) override;
    engine::Rect WorldBounds() const override { return {}; }  // wherever one looks

private:
    void DrawCells(engine::Painter& painter, const ROOT_MovementGrid& grid);
    void DrawTargets(engine::Painter& painter);
    void Write(engine::Painter& painter, const std::string& name, Vector2 at, const Color& ink);

    std::map<std::string, engine::TextBlock> names;  ///< that were written before
};

}  // namespace Root

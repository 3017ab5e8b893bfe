#pragma once

#include <vector>

#include "engine/scene/World.h"

namespace engine {

class Canvas;
class LayoutBox;
class Object;

/// Keeps canvases on the screen, and settles the layout boxes around which something has changed.
class Layouts : public WorldPart {
public:
    void Input() override { FitCanvases(); }
    void Layout() override;

    static void SettleAll(Object& object);

private:
    void FitCanvases();
    static std::size_t Look(const LayoutBox& box);

    std::vector<Canvas*> canvases;
    std::vector<LayoutBox*> boxes;
    std::uint32_t madeFrom = 0;
};

}  // namespace engine

#pragma once

#include <vector>

#include "engine/scene/World.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

class Canvas;
class LayoutBox;
class Object;

/// Keeps canvases on the screen, and settles the layout boxes around which something has changed.
class Layouts : public WorldPart {
public:
    void Input() override { FitCanvases(); }
    void Layout() override;

    /// The object and all below, from the top down: a box that sizes itself asks what it holds how large that
    /// will be, so that one round is enough.
    static void SettleAll(Object& object);

private:
    void FitCanvases();
    static std::size_t Look(const LayoutBox& box);
    static void Watch(const Object& object, LayoutMark& mark);

    std::vector<Canvas*> canvases;
    std::vector<LayoutBox*> boxes;
    std::uint32_t madeFrom = 0;
};

}  // namespace engine

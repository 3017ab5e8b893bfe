#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Figure;
class SpriteRenderer;
}  // namespace engine

namespace TimeManagement {

class Item;

/// The goods that somebody carries stand on the tray in the figure's hand, so that players see them where they are,
/// and see them handed over.
class ServingTray : public Component {
    DESCRIBED(ServingTray, Component)
public:
    Ref<engine::Figure> figure;
    std::vector<Ref<engine::SpriteRenderer>> spots;  ///< on the tray, from its middle

    /// Where the good stands, or the hands are.
    Vector2 PlaceOf(const Item& item) const;

    void Created() override;
    void LateUpdate() override;

private:
    std::vector<Vector2> places;  ///< of the spots
};

}  // namespace TimeManagement

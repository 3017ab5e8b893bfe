#pragma once

#include "engine/base/Vector.h"
#include "game/meta/map/ROOT_MapPage.h"

namespace Root {

/// A stretch of the harbour's road, with a lantern for each of its levels, and the place that they are about. All
/// of it lies on one picture with the other pages; points on it are counted from its upper left.
class HarbourMapPage : public ROOT_MapPage {
    DESCRIBED(HarbourMapPage, ROOT_MapPage)
public:
    Ref<Object> picture;                     ///< holds what is below; it is as large as the whole map
    float middle = 0;                        ///< where on the map the screen's middle looks; its ends stop that
    Ref<Object> lanternsParent;              ///< its children are the lanterns, in the order of the levels
    Ref<Animator> place;                     ///< with the flags "opening" and "lit"
    std::vector<std::vector<Vector2>> ways;  ///< from each level to the next

    /// Lanterns burn where a level is won. The one whose stars are still to be shown stays dark; empty for none.
    void RefreshLanterns(const std::string& stillDark);
    /// Before the player's eyes. False for one that burns already.
    bool LightLantern(const std::string& level);
    /// Where somebody stands beside the level and hides neither a lantern nor another level.
    Vector2 PlaceBeside(const std::string& level) const;
    std::vector<Vector2> WayFrom(const std::string& level) const;

private:
    Animator* Lantern(std::size_t index) const;
    bool IsInTheWay(Vector2 somebody, std::size_t level) const;
    void RefreshPlace() const;
};

}  // namespace Root

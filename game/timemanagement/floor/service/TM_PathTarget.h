#pragma once

#include "game/timeline/walking/ROOT_PathTarget.h"

namespace TimeManagement {

/// A place of the floor. While it is planned for a visit, its goods blink, or all of it when it has none.
class TM_PathTarget : public Root::ROOT_PathTarget {
    DESCRIBED(TM_PathTarget, Root::ROOT_PathTarget)
protected:
    std::vector<engine::Drawable*> MeshRenderersToBlink() const override;
    std::vector<engine::SpriteRenderer*> SpriteRenderersToBlink() const override;
    std::vector<engine::Drawable*> ShapesToRim() const override;
};

}  // namespace TimeManagement

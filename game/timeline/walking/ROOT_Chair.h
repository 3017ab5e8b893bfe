#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/walking/Direction.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace Root {

class ROOT_Actor;
class ROOT_PathWalker;

/// A seat that people can take, with the dish in front of it.
class ROOT_Chair : public Component {
    DESCRIBED(ROOT_Chair, Component)
public:
    Root::Direction direction = Root::Direction::S;
    Ref<engine::SpriteRenderer> dishRenderer;
    bool useSitSkeleton = true;

    void ToggleDish(bool show);
    /// Puts somebody on it, who keeps the present animation.
    void Sit(ROOT_Actor& actor);
    /// The same for a guest, who turns to the table. The depth is that of the place as a whole.
    void SitDown(ROOT_PathWalker& walker, float targetDepth, float offset);
};

}  // namespace Root

#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Template.h"
#include "game/timeline/bubbles/BubbleComponent.h"
#include "game/timeline/bubbles/BubbleHeartContainer.h"

namespace Root {

/// Under what a guest wishes stands how patient they still are: full hearts, and a last one that runs empty. When
/// it is nearly empty it trembles, and it breaks when it is gone.
class BubbleComponentHearts : public BubbleComponent {
    DESCRIBED(BubbleComponentHearts, BubbleComponent)
public:
    static constexpr float HeartMinThreshold = 0.1F;   ///< up to this share a heart counts as empty
    static constexpr float HeartMaxThreshold = 0.24F;  ///< from this share on it counts as full

    std::vector<Ref<BubbleHeartContainer>> heartContainers;
    Template<Object> heartBreakVFX;

    void ComponentSpecificUpdate() override;
    /// A heart that is lost by this doesn't break.
    void OnMoodUpdate(float value) override;
    void Init() override { visibleHearts = -1; }
    void AnimateComponent() override { AnimateLastHeart(1.5F, {3, 3}); }
    void AnimateLastHeart(float animationTime, Vector2 size);

private:
    BubbleHeartContainer* Last() const;
    void BreakHeart(Vector2 place) const;
    void Tremble(BubbleHeartContainer& container);

    int visibleHearts = -1;  ///< none yet since it was shown
};

}  // namespace Root

#pragma once

#include "game/timeline/bubbles/BubbleComponent.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// A round bubble that shows its pictures in turns: somebody still thinks.
class BubbleComponentThought : public BubbleComponent {
    DESCRIBED(BubbleComponentThought, BubbleComponent)
public:
    Ref<engine::Image> iconRI;
    float thoughtDelayBetweenSprites = 0.6F;

    void ComponentSpecificUpdate() override;
    void Update() override;

private:
    void ShowPicture();

    std::size_t thoughtIndex = 0;
    float timeLeftForChange = 0;
};

}  // namespace Root

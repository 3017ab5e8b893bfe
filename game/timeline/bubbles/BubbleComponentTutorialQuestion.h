#pragma once

#include "game/timeline/bubbles/BubbleComponent.h"

namespace Root {

class Button;

/// Asks the player, who answers by a button under the words: with a pointer, with keys or with a gamepad. Nobody is
/// heard at once: many still press their way through what was said before.
class BubbleComponentTutorialQuestion : public BubbleComponent {
    DESCRIBED(BubbleComponentTutorialQuestion, BubbleComponent)
public:
    Ref<Button> tutorialButtonYes;
    Ref<Button> tutorialButtonNo;
    bool hasTip = true;  ///< not when nobody in sight asks

    void SetBubble(Bubble& newBubble) override;
    void Init() override;
    void Update() override;
    void ComponentSpecificUpdate() override;

private:
    float secondsToRead = 0;
};

}  // namespace Root

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"

namespace Root {

class Bubble;

/// Holds every bubble of the game over those who speak, and inside the screen.
class BubbleCanvas : public Component {
    DESCRIBED(BubbleCanvas, Component)
public:
    Template<Bubble> bubblePrefab;

    Bubble* ShowBubble(const ROOT_BubbleShowData& bubbleShowData);
    /// What somebody says in a scripted scene. It waits for a click.
    Bubble* ShowStoryBubble(BubbleSpeaker* speaker, BubbleContent arg, BubbleType type, TipType tipType, bool flipH,
                            bool flipV, std::function<void()> onHiddenCallback);
    Bubble* ShowTutorialBubble(BubbleSpeaker* speaker, const std::string& text, BubbleType type,
                               Ref<Sprite> characterSprite);
    /// The player answers by a button.
    Bubble* ShowTutorialQuestion(const std::string& question, std::function<void()> yes, std::function<void()> no,
                                 BubbleSpeaker* speaker, BubbleType type);
    /// At once, or later in this frame.
    void AlignBubbles(bool deferred);
    void HideAllBubbles();
    void DestroyAllBubbles();
    const std::vector<Ref<Bubble>>& Bubbles() const { return bubbles; }

    void LateUpdate() override { AlignBubbles(false); }

private:
    std::vector<Ref<Bubble>> bubbles;
};

}  // namespace Root

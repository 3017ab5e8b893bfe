#include "game/timeline/bubbles/BubbleCanvas.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"

namespace Root {

DESCRIBE(BubbleCanvas) {}

Bubble* BubbleCanvas::ShowBubble(const ROOT_BubbleShowData& bubbleShowData) {
    Bubble& bubble = Object::Create("Bubble", object).Add<Bubble>();
    bubble.BubbleHiddenCallback = bubbleShowData.OnHiddenCallback;
    bubbles.emplace_back(bubble);
    if (BubbleSpeaker* const speaker = bubbleShowData.BubbleSpeaker) {
        BubbleSpeaker::HideBubble(speaker);
        speaker->bubble = bubble;
    }
    return &bubble;
}

Bubble* BubbleCanvas::ShowStoryBubble(BubbleSpeaker* speaker, BubbleContent arg, BubbleType type, TipType tipType,
                                      bool flipH, bool flipV, std::function<void()> onHiddenCallback) {
    return ShowBubble({.BubbleSpeaker = speaker,
                       .Argument = std::move(arg),
                       .SoundMarker = UISoundMarker::StoryBubbleShown,
                       .Type = type,
                       .TipType = tipType,
                       .FlipHorizontally = flipH,
                       .FlipVertically = flipV,
                       .OnHiddenCallback = std::move(onHiddenCallback)});
}

Bubble* BubbleCanvas::ShowTutorialBubble(BubbleSpeaker* speaker, const std::string& text, BubbleType type,
                                         Ref<Sprite> characterSprite) {
    return ShowBubble({.BubbleSpeaker = speaker,
                       .Argument = text,
                       .SoundMarker = UISoundMarker::TutorialBubbleShown,
                       .Type = type,
                       .CharacterSprite = std::move(characterSprite)});
}

Bubble* BubbleCanvas::ShowTutorialQuestion(const std::string& question, std::function<void()>,
                                           std::function<void()>, BubbleSpeaker* speaker, BubbleType type) {
    return ShowBubble({.BubbleSpeaker = speaker, .Argument = question, .Type = type});
}

void BubbleCanvas::HideAllBubbles() {
    const auto present = bubbles;
    for (const Ref<Bubble>& bubble : present)
        if (bubble) bubble->Hide();
}

void BubbleCanvas::DestroyAllBubbles() {
    HideAllBubbles();
    for (const Ref<Bubble>& bubble : std::exchange(bubbles, {}))
        if (bubble) bubble->object->Destroy();
}

}  // namespace Root

#include "game/timeline/bubbles/BubbleCanvas.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"

namespace Root {

DESCRIBE(BubbleCanvas) {
    FIELDS(bubblePrefab);
}

Bubble* BubbleCanvas::ShowBubble(const ROOT_BubbleShowData& bubbleShowData) {
    Bubble* const made = bubblePrefab.Copy(object);
    Bubble& bubble = made ? *made : Object::Create("Bubble", object).Add<Bubble>();
    bubble.BubbleHiddenCallback = bubbleShowData.OnHiddenCallback;
    bubble.speaker = bubbleShowData.BubbleSpeaker;
    if (const auto* const words = std::get_if<std::string>(&bubbleShowData.Argument)) bubble.SetText(*words);
    if (const auto* const picture = std::get_if<Ref<Sprite>>(&bubbleShowData.Argument)) bubble.SetPicture(*picture);
    std::erase_if(bubbles, [](const Ref<Bubble>& one) { return !one; });
    bubbles.emplace_back(bubble);
    if (BubbleSpeaker* const speaker = bubbleShowData.BubbleSpeaker) {
        BubbleSpeaker::HideBubble(speaker);
        speaker->bubble = bubble;
    }
    bubble.Align(*object);
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->PlaySound(bubbleShowData.SoundMarker);
    return &bubble;
}

void BubbleCanvas::AlignBubbles(bool) {
    for (const Ref<Bubble>& bubble : bubbles)
        if (bubble && bubble->object->IsActive()) bubble->Align(*object);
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

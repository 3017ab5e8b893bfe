/*
 * Connects two buttons to the canvas above them and holds them frozen for a moment after the
 * question appears. SetBubble makes the connections, Init freezes the group and gives the bubble
 * the input with the first button selected, and Update lifts the freeze.
 */
#include "game/timeline/bubbles/BubbleComponentTutorialQuestion.h"

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/Button.h"

namespace Root {

DESCRIBE(BubbleComponentTutorialQuestion) {
    NEEDS(tutorialButtonYes, tutorialButtonNo);
    FIELDS(hasTip);
}

void BubbleComponentTutorialQuestion::SetBubble(Bubble& newBubble) {
    BubbleComponent::SetBubble(newBubble);
    BubbleCanvas* const canvas = object->GetAbove<BubbleCanvas>();
    tutorialButtonYes->clicked.Connect(canvas, &BubbleCanvas::TutorialYes);
    tutorialButtonNo->clicked.Connect(canvas, &BubbleCanvas::TutorialNo);
}

void BubbleComponentTutorialQuestion::Init() {
    constexpr float glance = 0.8F;
    secondsToRead = glance;
    object->Need<engine::Group>().isFrozen = true;
    ROOT_InputManager* const input = Managers::InputManager();
    // The freeze is already set here, and Update lifts it with or without an input manager.
    if (!input) return;
    bubble->InputView::Init();
    input->SetView(*bubble);
    input->SetSelectableObject(tutorialButtonYes->object->Get<SelectableObject>());
}

void BubbleComponentTutorialQuestion::Update() {
    // Unscaled, so the wait also ends while game time stands still.
    secondsToRead -= engine::Time::UnscaledDelta();
    if (secondsToRead <= 0) object->Need<engine::Group>().isFrozen = false;
}

void BubbleComponentTutorialQuestion::ComponentSpecificUpdate() {
    bubble->ShowTip(hasTip);
    // The size of this object is kept free under the text, for the buttons.
    bubble->SetDefaultSize(bubble->mindMargin, object->transform.Size());
}

}  // namespace Root

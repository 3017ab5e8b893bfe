/*
 * Sizes the bubble to its content, then fills tip and body with fillColor according to the mood.
 */
#include "game/timeline/bubbles/ROOT_BubbleComponentFill.h"

#include "engine/data/Describe.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(ROOT_BubbleComponentFill) {
    FIELDS(fillColor);
}

void ROOT_BubbleComponentFill::ComponentSpecificUpdate() {
    bubble->SetDefaultSize();
    bubble->ShowFill(fillColor);
}

}  // namespace Root

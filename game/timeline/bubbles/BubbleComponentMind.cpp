/*
 * Puts its own picture behind the bubble when one is set, then sizes the bubble to its content
 * with mindMargin added.
 */
#include "game/timeline/bubbles/BubbleComponentMind.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(BubbleComponentMind) {
    FIELDS(mindBackground);
}

void BubbleComponentMind::ComponentSpecificUpdate() {
    if (mindBackground) bubble->rectangularI->sprite = mindBackground;
    bubble->SetDefaultSize(bubble->mindMargin);
}

}  // namespace Root

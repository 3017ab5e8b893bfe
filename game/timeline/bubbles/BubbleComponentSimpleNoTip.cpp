/*
 * Hides the tip before the size is worked out, because only an active tip gets room.
 */
#include "game/timeline/bubbles/BubbleComponentSimpleNoTip.h"

#include "engine/data/Describe.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(BubbleComponentSimpleNoTip) {}

void BubbleComponentSimpleNoTip::ComponentSpecificUpdate() {
    bubble->ShowTip(false);
    bubble->SetDefaultSize();
}

}  // namespace Root

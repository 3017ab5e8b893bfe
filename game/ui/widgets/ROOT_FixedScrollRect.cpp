/*
 * Gives every bar that is present one handle size and marks it to keep that size, before the base
 * scroll view's own set-up runs.
 */
#include "game/ui/widgets/ROOT_FixedScrollRect.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_FixedScrollRect) {
    FIELDS(handleSize);
}

void ROOT_FixedScrollRect::Created() {
    for (const Ref<engine::ScrollBar>& bar : {horizontalBar, verticalBar}) {
        if (!bar) continue;
        bar->keepsHandleSize = true;
        bar->handleSize = handleSize;
    }
    engine::ScrollView::Created();
}

}  // namespace Root

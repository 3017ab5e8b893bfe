/*
 * Builds a window on its first opening only, and refreshes it on each opening, right after Build
 * on the first.
 */
#include "game/debug/DebugPopup.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(DebugPopup) {
    FIELDS(closeButton);
}

void DebugPopup::Enabled() {
    if (!std::exchange(isBuilt, true)) {
        if (closeButton) closeButton->clicked.Connect(this, [this] { object->SetActive(false); });
        Build();
    }
    Refresh();
}

}  // namespace Root

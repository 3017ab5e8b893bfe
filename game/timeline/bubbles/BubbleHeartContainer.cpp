/*
 * Declares the heart image as a reference that the component needs.
 */
#include "game/timeline/bubbles/BubbleHeartContainer.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"

namespace Root {

DESCRIBE(BubbleHeartContainer) {
    NEEDS(heart);
}

}  // namespace Root

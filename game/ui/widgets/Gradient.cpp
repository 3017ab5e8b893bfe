/*
 * Writes a gradient into the engine text on the same object once, at creation; without a text it
 * does nothing.
 */
#include "game/ui/widgets/Gradient.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(Gradient) {
    FIELDS(GradientType, Offset, StartColor, EndColor);
}

void Gradient::Created() {
    auto* const text = object->Get<engine::Text>();
    if (!text) return;
    const bool isAcross = GradientType == Type::Horizontal;
    text->runsAcross = isAcross;
    text->color = isAcross ? StartColor : EndColor;  // a text runs down
    text->lowerColor = isAcross ? EndColor : StartColor;
    // Upwards, the start is the text's far end, so the sign turns: 0.2 becomes -0.2.
    text->runOffset = isAcross ? Offset : -Offset;
}

}  // namespace Root

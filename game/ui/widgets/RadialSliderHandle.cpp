/*
 * Follows a slider's change event and sets its object's rotation to -360 times the value, so 0.25
 * gives -90 degrees.
 */
#include "game/ui/widgets/RadialSliderHandle.h"

#include "engine/data/Describe.h"
#include "engine/ui/Slider.h"

namespace Root {

DESCRIBE(RadialSliderHandle) {
    FIELDS(slider);
}

void RadialSliderHandle::Created() {
    if (slider) slider->changed.Connect(this, [this](float value) { object->transform.SetRotation(-360 * value); });
}

}  // namespace Root

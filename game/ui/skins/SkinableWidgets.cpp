/*
 * Registers the skin type that each skinable widget inherits as a described field.
 */
#include "game/ui/skins/SkinableWidgets.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(SkinableButton) {
    FIELDS(skinType);
}
DESCRIBE(SkinableCheckbox) {
    FIELDS(skinType);
}
DESCRIBE(SkinableImage) {
    // Described under a key other than the member's name, so it is added by hand instead of
    // through FIELDS.
    fields.Add("imageSkinType", &SkinableImage::skinType);
}
DESCRIBE(SkinablePanel) {
    FIELDS(skinType);
}
DESCRIBE(SkinableSlider) {
    FIELDS(skinType);
}
DESCRIBE(SkinableScrollbar) {
    FIELDS(skinType);
}
DESCRIBE(SkinableText) {
    FIELDS(skinType);
}

}  // namespace Root

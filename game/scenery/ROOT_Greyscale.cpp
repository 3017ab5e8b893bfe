/*
 * Writes 1 or 0 into one float of a picture, which is looked up by name at run time, or into its
 * greyness if there is no such float.
 */
#include "game/scenery/ROOT_Greyscale.h"

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"

namespace Root {

DESCRIBE(ROOT_Greyscale) {
    FIELDS(greyscaleMaterial, powerPropertyName);
    CALLS(SetGreyscaleEffect, ClearGreyscaleEffect);
}

void ROOT_Greyscale::SetPower(float power) {
    if (!greyscaleMaterial) return;
    const engine::Type& picture = greyscaleMaterial->GetType();
    const engine::Field* const named = picture.FindField(powerPropertyName);
    // The cast below holds only for a float, so a field of another kind counts as not found.
    const bool isStrength = named && named->kind == &engine::KindOf<float>;
    float& strength = isStrength ? *static_cast<float*>(named->In(picture.Whole(*greyscaleMaterial)))
                                 : greyscaleMaterial->greyness;
    strength = power;
}

}  // namespace Root

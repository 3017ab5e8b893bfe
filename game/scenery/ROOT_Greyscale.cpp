#include "game/scenery/ROOT_Greyscale.h"

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"

namespace Root {

DESCRIBE(ROOT_Greyscale) {
    FIELDS(greyscaleMaterial);
    CALLS(SetGreyscaleEffect, ClearGreyscaleEffect);
}

void ROOT_Greyscale::SetGreyness(float greyness) {
    if (greyscaleMaterial) greyscaleMaterial->greyness = greyness;
}

}  // namespace Root

#pragma once

#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// A colour to choose. What lies over it shows that the present row has it already.
class ColorButton : public MinigameElementButton {
    DESCRIBED(ColorButton, MinigameElementButton)
public:
    Ref<Object> placeHolder;

    void ShowPlaceHolder(bool on, float seconds, float delay = 0) const;
};

}  // namespace Root

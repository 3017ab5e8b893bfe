#pragma once

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// A thing that is carried to its place, and what the scene makes of it.
class ROOT_DraggedAndDropped : public MinigameElementButton {
    DESCRIBED(ROOT_DraggedAndDropped, MinigameElementButton)
public:
    engine::Event<> onDroppedOnProper;
    engine::Event<> onDroppedOnWrong;      ///< on the place of another thing
    engine::Event<> onDroppedNotOnProper;  ///< there, or anywhere else
    engine::Event<> onPickedUp;
    engine::Event<> onReset;  ///< it went back to where it lay
};

}  // namespace Root

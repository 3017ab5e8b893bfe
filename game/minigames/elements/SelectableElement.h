#pragma once

#include "game/Forward.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

/// Lets players without a pointer tap a thing of a minigame.
class SelectableElement : public SelectableObject {
    DESCRIBED(SelectableElement, SelectableObject)
public:
    bool CheckIfActive() const override;
    bool IsActive() const override { return SelectableObject::IsActive() && CheckIfActive(); }
    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) override;
};

}  // namespace Root

#pragma once

#include "game/ui/selection/SelectableObject.h"

namespace TimeManagement {

/// Something on the floor that players choose by keys or gamepad, for as long as a finger could tap it.
class SelectablePlace : public Root::SelectableObject {
    DESCRIBED(SelectablePlace, Root::SelectableObject)
public:
    bool IsActive() const override;
};

}  // namespace TimeManagement

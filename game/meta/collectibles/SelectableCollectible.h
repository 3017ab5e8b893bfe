#pragma once

#include "game/minigames/elements/SelectableElement.h"

namespace Root {

/// Lets players without a pointer hold a thing that they have bought, to choose its looks. What is still for sale
/// is reached by its sign.
class SelectableCollectible : public SelectableElement {
    DESCRIBED(SelectableCollectible, SelectableElement)
public:
    bool CheckIfActive() const override;
};

}  // namespace Root

#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Image;

/// A bonus that a content offers, with a tick or a cross beside it.
class ROOT_ContentBonus : public Component {
    DESCRIBED(ROOT_ContentBonus, Component)
public:
    Ref<Image> BonusIcon;
    Ref<Object> BonusTickObject;
    Ref<Object> BonusCrossObject;
};

}  // namespace Root

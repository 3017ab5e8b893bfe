#pragma once

#include "engine/scene/Component.h"

namespace Root {

class Image;

/// A bonus that a content offers, with a tick or a cross beside it.
class ROOT_ContentBonus : public engine::Component {
    DESCRIBED(ROOT_ContentBonus, engine::Component)
public:
    engine::Ref<Image> BonusIcon;
    engine::Ref<engine::Object> BonusTickObject;
    engine::Ref<engine::Object> BonusCrossObject;
};

}  // namespace Root

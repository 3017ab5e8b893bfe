#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
}
namespace Root {
class ROOT_NotificationHandler;
}

namespace Merge {

/// Opens the collection. Its badge tells that there is something new in it.
class MRG_DiaryButton : public Component {
    DESCRIBED(MRG_DiaryButton, Component)
public:
    Ref<engine::Button> DiaryButton;
    Ref<Root::ROOT_NotificationHandler> DiaryButtonNotification;
};

}  // namespace Merge

#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}

namespace Root {

/// Says "New!" over something in a place that the player hasn't met yet. It keeps inside the picture, makes way
/// for lessons, and goes when its clip is over.
class ROOT_NewItemText : public Component {
    DESCRIBED(ROOT_NewItemText, Component)
public:
    float maxOffsetX = 5;  ///< units that it may make way
    Ref<engine::Text> TextComponent;

    void SetPosition(const Vector3& position);
    void LateUpdate() override;

    /// Called by the clip.
    void OnShowAnimationEnd();

private:
    Vector3 _originalTextPosition;
};

}  // namespace Root

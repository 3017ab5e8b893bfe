#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

/// An animal that lives behind the scenes and peeps out now and then. Whoever taps it in time gets a bonus; when it
/// comes is up to the gameplay core.
class Critter : public Component {
    DESCRIBED(Critter, Component)
public:
    Ref<Object> critter;
    Ref<Object> hole;  ///< that it comes out of
    bool showHole = true;
    bool showBlocked = false;  ///< it comes only when a script calls it

    bool Visible() const { return visible; }
    void Init();
    /// At once without animation. An instant one comes even when it is blocked.
    void Show(bool show, bool animate, bool instantShow);

    // For its animations
    void OnShowAnimationStart() { SetVisible(true); }
    void OnHideAnimationEnd() { SetVisible(false); }

private:
    void SetVisible(bool isVisible);

    bool visible = false;
};

}  // namespace TimeManagement

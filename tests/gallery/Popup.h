#pragma once

#include "engine/scene/Component.h"

namespace gallery {

/// A popup that comes and goes by its animator: it is closed when the clip says so.
class Popup : public engine::Component {
    DESCRIBED(Popup, engine::Component)
public:
    void Open();
    void Close();
    void Quit();  ///< leaves the gallery

    // Called by the clips.
    void OnOpenAnimationFinish();
    void OnAnimationFinish();
    void OnPopupClosed() {}  ///< nobody waits for it here
};

}  // namespace gallery

#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/platform/SoundMarkers.h"

namespace Root {

class ROOT_ClickCallback;
class ROOT_Minigame;

/// A part of a minigame that is touched. The minigame above makes it ready for each run.
class MinigameElement : public Component {
    DESCRIBED(MinigameElement, Component)
public:
    Ref<ROOT_ClickCallback> ClickCallback;

    virtual void Init();
    virtual void OnClose() {}
    /// Its own sound for it, else the game's.
    void PlaySound(MinigameSoundMarker marker) const;

    /// The nearest one around an object.
    static ROOT_Minigame* GetMinigame(const Object& from);
};

}  // namespace Root

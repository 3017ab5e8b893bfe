#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/platform/SoundMarkers.h"

namespace Mechanics {

/// The base of what chooses a genre's sounds. It is made ready when the game's managers are there.
class BaseAudioManager : public Component {
    DESCRIBED(BaseAudioManager, Component)
public:
    void Started() override { Start(Begin()); }

    virtual void OnPlayGameSound(GameSoundMarker marker, Object* source) = 0;

protected:
    virtual void Init() = 0;

private:
    Routine Begin();
};

}  // namespace Mechanics

#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/Sound.h"

namespace Root {

/// Plays the game's music and sounds by their markers. It knows none yet; it can be silenced.
class ROOT_AudioManager : public engine::Component {
    DESCRIBED(ROOT_AudioManager, engine::Component)
public:
    bool Initialized = false;
    void Init() { Initialized = true; }
    void ToggleAudio(bool on) { engine::Sound::SetPaused(!on); }
};

}  // namespace Root

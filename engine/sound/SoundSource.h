#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/Sound.h"

namespace engine {

/// A place in a scene or template that plays a clip: a kettle, a fountain, the music of a screen.
class SoundSource : public Component {
    DESCRIBED(SoundSource, Component)
public:
    Ref<SoundClip> clip;
    std::string group = "Sounds";
    float volume = 1;
    bool loops = false;
    bool playsWhenShown = true;

    void Play();  ///< from the start
    void Stop();
    bool IsPlaying() const { return voice.IsPlaying(); }
    void SetVolume(float newVolume, float fadeSeconds = 0);

    void Enabled() override;
    void Disabled() override;

private:
    Voice voice;
};

}  // namespace engine

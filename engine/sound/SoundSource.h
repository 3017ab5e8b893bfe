#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/Sound.h"

namespace engine {

/// A place in a scene or template that plays a clip: a kettle, a fountain, the music of a screen. It falls
/// silent when it is hidden.
class SoundSource : public Component {
    DESCRIBED(SoundSource, Component)
public:
    Ref<SoundClip> clip;
    std::string group = "Sounds";
    float volume = 1;
    bool loops = false;
    bool playsWhenShown = true;

    void Play() { PlayFrom(0); }
    void PlayFrom(float seconds);
    /// Beside the clip, and beside itself: footsteps, coins.
    void PlayOnce(Ref<SoundClip> other);
    void Stop() { FadeOut(0); }
    void FadeOut(float seconds);
    /// Whether the clip does.
    bool IsPlaying() const { return voice.IsPlaying(); }
    float Position() const { return voice.Position(); }

    // What is set in the fields themselves holds from the next playing on, and through these at once.
    void SetVolume(float newVolume, float fadeSeconds = 0);
    void SetGroup(std::string newGroup);
    void SetLoops(bool on);

    void Enabled() override;
    void Disabled() override;

private:
    Voice Begin(const Ref<SoundClip>& sound, bool again, float from = 0) const;

    Voice voice;
    std::vector<Voice> others;
};

}  // namespace engine

#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>

#include "engine/base/Ref.h"
#include "engine/sound/SoundClip.h"

namespace engine {

struct SoundVoice;

/// One playing of a clip. Copies are the same voice; when it is over they do nothing.
class Voice {
public:
    bool IsPlaying() const;  ///< also while all sound is paused
    bool IsDone() const { return !IsPlaying(); }
    void Stop(float fadeSeconds = 0);
    float Volume() const;  ///< that it has, or is fading to
    void SetVolume(float volume, float fadeSeconds = 0);
    void SetGroup(std::string_view group);
    void SetLoops(bool loops);
    float Position() const;  ///< in seconds from the clip's start

private:
    friend class Sound;
    std::shared_ptr<SoundVoice> voice;
};

/// Plays any number of clips at once, through named groups that lie inside one another. All is mixed into
/// one buffer: for the loudspeaker, for a test that listens, or for nobody.
///
/// Volumes are shares from 0 to 1 for voices and decibels for groups. Everything ends with the world.
class Sound {
public:
    struct How {
        std::string group = "Sounds";
        float volume = 1;
        float speed = 1;
        bool loops = false;
        double at = 0;   ///< by Clock; what has passed is now
        float from = 0;  ///< seconds of the clip that are left out
    };
    /// Without a clip there is silence.
    static Voice Play(const Ref<SoundClip>& clip, const How& how);
    static Voice Play(const Ref<SoundClip>& clip) { return Play(clip, How{}); }

    /// Made when first named, inside "Master" until told otherwise. Changes can take some seconds.
    static void SetGroupParent(std::string_view group, std::string_view parent);
    static void SetGroupVolume(std::string_view group, float decibels, float fadeSeconds = 0);
    static float GroupVolume(std::string_view group);

    /// Pauses every voice; the clock stands still with them.
    static void SetPaused(bool paused);
    static double Clock();

    /// Opens the loudspeaker. Without one, or on a hidden screen, sounds follow the frames in silence.
    static void Open(bool isAudible);
    static void Close();
    /// The next moment of all that sounds, in pairs of left and right at SampleRate: for a test that listens.
    /// It moves the clock on.
    static void Mix(std::span<float> samples);
    static constexpr int SampleRate = 44100;
};

}  // namespace engine

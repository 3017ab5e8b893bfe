#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/sound/SoundData.h"

namespace engine {

/// A loudness on its way from one value to another, by the mixer's clock.
class Fade {
public:
    explicit Fade(float level) : from(level), to(level) {}
    float At(std::int64_t frame) const;
    void Go(float level, std::int64_t now, std::int64_t frames);

private:
    float from;
    float to;
    std::int64_t start = 0;
    std::int64_t end = 0;
};

/// A group of voices inside another group. The mixer reads its part only, the game the rest.
struct SoundGroup {
    std::string name;
    float decibels = 0;
    SoundGroup* parent = nullptr;

    struct {
        Fade level{1};
        const SoundGroup* parent = nullptr;
    } mixed;
};

/// One playing of a sound. What stands first is the game's, the rest the mixer's; both look at the flags.
struct SoundVoice {
    explicit SoundVoice(std::shared_ptr<const SoundData> data) : sound(std::move(data)) {}

    float volume = 1;  ///< that it has, or is fading to
    bool isStopped = false;

    std::atomic<bool> isDone = false;
    std::atomic<float> position = 0;  ///< in seconds

    SoundReader sound;
    const SoundGroup* group = nullptr;
    Fade level{1};
    double speed = 1;
    bool loops = false;
    std::int64_t start = 0;                                       ///< by the clock
    std::int64_t end = std::numeric_limits<std::int64_t>::max();  ///< when it was told to stop
    double place = 0;                                             ///< in frames of the sound
    float gain = -1;                                              ///< at the end of the last stretch; none yet
};

/// Adds up all voices. It belongs to whoever mixes, usually the loudspeaker's thread, which must never wait:
/// the game hands its changes over, and they hold from the next stretch on.
class Mixer {
public:
    static constexpr int Rate = 44100;

    ~Mixer();

    /// For the game's thread.
    void Change(std::function<void(Mixer&)> change);
    std::int64_t Clock() const { return clock; }

    /// The next stretch of sound, in pairs of left and right. Without a place to put them the voices only
    /// move on.
    void Mix(float* samples, int frames);

    // To be called by changes.
    void Add(std::shared_ptr<SoundVoice> voice) { voices.push_back(std::move(voice)); }
    void SetPaused(bool paused) { isPaused = paused; }

private:
    void TakeChanges();
    /// False when the voice is over.
    bool Mix(SoundVoice& voice, float* samples, int frames);
    void Sum(SoundVoice& voice, float* samples, int frames, float gain);

    std::mutex lock;
    std::vector<std::function<void(Mixer&)>> changes;  ///< locked
    std::vector<std::function<void(Mixer&)>> taken;

    std::atomic<std::int64_t> clock = 0;
    std::vector<std::shared_ptr<SoundVoice>> voices;
    std::vector<float> stretch;
    bool isPaused = false;
    bool isSilent = false;  ///< the pause has faded in
};

}  // namespace engine

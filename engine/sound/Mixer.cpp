/*
 * Adds the playing voices up into stereo samples on the thread that calls Mix, while the game only
 * queues changes. Each call first takes the queue, then goes on in stretches: voices are summed,
 * finished ones dropped, and the clock moves. Fades are looked up at the end of a stretch, and the
 * gain runs there in a line from where the last one ended.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Math.h"

namespace engine {
namespace {

/// Loudness changes within a stretch in a straight line, never at once: that would click.
constexpr int stretchFrames = 256;

/// Leaves ordinary loudness alone and bends what many sounds at once make too loud.
float Soften(float sample) {
    constexpr float knee = 0.75F;
    const float loudness = std::abs(sample);
    if (loudness <= knee) return sample;
    // The curve leaves the knee with slope 1 and stays below 1: a sample of 1.0 becomes 0.75 +
    // 0.25 * tanh(1), about 0.94.
    return std::copysign(knee + (1 - knee) * std::tanh((loudness - knee) / (1 - knee)), sample);
}

}  // namespace

float Fade::At(std::int64_t frame) const {
    // Asked first, so that a fade of no frames is at its goal at once and never divides by zero.
    if (frame >= end) return to;
    if (frame <= start) return from;
    return Lerp(from, to, static_cast<float>(frame - start) / static_cast<float>(end - start));
}

void Fade::Go(float level, std::int64_t now, std::int64_t frames) {
    // Has to be read before the other fields change: a fade that interrupts another goes on from
    // the loudness reached so far.
    from = At(now);
    to = level;
    start = now;
    end = now + frames;
}

Mixer::~Mixer() {
    TakeChanges();
    for (const auto& voice : voices) voice->isDone = true;
}

void Mixer::Change(std::function<void(Mixer&)> change) {
    const std::lock_guard guard(lock);
    changes.push_back(std::move(change));
}

void Mixer::TakeChanges() {
    {
        const std::unique_lock guard(lock, std::try_to_lock);
        if (!guard) return;  // the game is just adding one: next time
        // The swap keeps the lock short; the changes run after it is released.
        taken.swap(changes);
    }
    for (const auto& change : taken) change(*this);
    taken.clear();
}

void Mixer::Mix(float* samples, int frames) {
    TakeChanges();
    if (samples) std::fill_n(samples, 2 * frames, 0.0F);
    for (int done = 0; done < frames;) {
        // A pause takes one more stretch, in which the gains go to 0. After that the clock and the
        // voices stand still.
        if (isPaused && (isSilent || !samples)) break;
        const int count = samples ? std::min(frames - done, stretchFrames) : frames;
        float* const part = samples ? samples + 2 * done : nullptr;
        for (std::shared_ptr<SoundVoice>& voice : voices)
            if (!Mix(*voice, part, count)) voice = nullptr;
        std::erase(voices, nullptr);
        isSilent = isPaused;
        clock += count;
        done += count;
    }
    if (samples) std::transform(samples, samples + 2 * frames, samples, Soften);
}

bool Mixer::Mix(SoundVoice& voice, float* samples, int frames) {
    const std::int64_t now = clock + frames;
    const bool isStopping = now >= voice.end;
    if (voice.start < now) {
        // A voice may begin inside a stretch: with the clock at 1024 and a start at 1100, 76
        // frames stay empty and 180 of 256 sound.
        const auto wait = static_cast<int>(std::max<std::int64_t>(voice.start - clock, 0));
        const int count = frames - wait;
        float gain = isStopping || isPaused ? 0 : voice.level.At(now);
        for (const SoundGroup* group = voice.group; group; group = group->mixed.parent)
            gain *= group->mixed.level.At(now);
        if (samples) Sum(voice, samples + 2 * wait, count, gain);
        voice.place += voice.speed * count;
    }
    const auto length = static_cast<double>(voice.sound.Data().Frames());
    if (voice.loops) voice.place = std::fmod(voice.place, length);
    voice.position = static_cast<float>(voice.place / voice.sound.Data().Rate());
    voice.isDone = isStopping || voice.place >= length;
    return !voice.isDone;
}

void Mixer::Sum(SoundVoice& voice, float* samples, int frames, float gain) {
    // A negative gain marks the first stretch, which starts at full level instead of fading in.
    const float before = voice.gain < 0 ? gain : voice.gain;
    voice.gain = gain;
    if (before == 0 && gain == 0) return;

    const auto first = static_cast<std::int64_t>(voice.place);
    const double offset = voice.place - static_cast<double>(first);
    // At offset 0.5 and speed 2, the last of 256 frames lies at 510.5. It blends frames 510 and
    // 511, so 512 are needed.
    const int needed = static_cast<int>(offset + voice.speed * (frames - 1)) + 2;  // one more to look ahead
    stretch.resize(std::max(stretch.size(), static_cast<std::size_t>(2 * needed)));
    voice.sound.Read(first, needed, voice.loops, stretch.data());

    for (int i = 0; i < frames; ++i) {
        const double place = offset + voice.speed * i;
        const float* const pair = stretch.data() + 2 * static_cast<int>(place);
        const auto share = static_cast<float>(place - std::floor(place));
        // Counting from i + 1 makes the last frame reach the new gain exactly, where the next
        // stretch picks it up.
        const float level = Lerp(before, gain, static_cast<float>(i + 1) / static_cast<float>(frames));
        samples[2 * i] += level * Lerp(pair[0], pair[2], share);
        samples[2 * i + 1] += level * Lerp(pair[1], pair[3], share);
    }
}

}  // namespace engine

/*
 * Turns the game's calls on voices and groups into changes queued for the mixer, and keeps the
 * game's own copy of what it may ask back at once. Everything hangs on one part of the current
 * world, made at first use, with the groups, the mixer and the audio device. While a device is
 * open, its callback drives the mixer on another thread; otherwise the frames do, so that voices
 * still move on and end.
 */
#include "engine/sound/Sound.h"

#include <algorithm>
#include <atomic>
#include <cmath>

#include <SDL.h>

#include "engine/base/Log.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/sound/Mixer.h"

namespace engine {
namespace {

std::int64_t ToFrames(double seconds) {
    return std::llround(std::max(seconds, 0.0) * Mixer::Rate);
}

/// All that sounds in a world, with the loudspeaker, if there is one, that asks for it.
struct Sounding : WorldPart {
    ~Sounding() override { Close(); }

    /// Nobody listens: time passes with the frames.
    void Input() override {
        if (device) return SoundClip::ReadAhead();
        silence += Time::UnscaledDelta();
        // Only whole frames can be mixed, and the rounding error stays in silence: 0.0167 seconds
        // are 736.47 frames, so 736 pass and 0.47 wait for the next turn. Otherwise the clock
        // would drift.
        const std::int64_t frames = ToFrames(silence);
        silence -= static_cast<double>(frames) / Mixer::Rate;
        mixer.Mix(nullptr, static_cast<int>(frames));
    }

    void Open() {
        if (device) return;
        SDL_AudioSpec wanted{};
        wanted.freq = Mixer::Rate;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = 2;
        wanted.samples = 1024;
        wanted.userdata = this;
        wanted.callback = [](void* sounding, Uint8* samples, int bytes) {
            auto& own = *static_cast<Sounding*>(sounding);
            own.lastAsked = SDL_GetTicks64();
            // A frame is two floats, 8 bytes: 8192 bytes ask for 1024 frames.
            own.mixer.Mix(reinterpret_cast<float*>(samples), bytes / 8);
        };
        // Set before the device first asks, or a Close soon after would take it for one that
        // sleeps.
        lastAsked = SDL_GetTicks64();
        const bool isReady = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
        if (isReady) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
        // SDL opens a device paused; the callback runs from here on.
        if (device) return SDL_PauseAudioDevice(device, 0);
        Log::Warning("there is no loudspeaker to play on: {}", SDL_GetError());
        if (isReady) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    /// A loudspeaker that the system has put to sleep asks for nothing, and SDL would wait for it for good. It goes
    /// with the application.
    void Close() {
        if (!device) return;
        constexpr Uint64 patience = 1000;  // milliseconds
        // The field is emptied first, so that the destructor does nothing after an earlier Close.
        const SDL_AudioDeviceID closed = std::exchange(device, 0);
        if (SDL_GetTicks64() > lastAsked + patience) return SDL_PauseAudioDevice(closed, 1);
        SDL_CloseAudioDevice(closed);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    SoundGroup& Group(std::string_view name) {
        const auto known =
            std::ranges::find(groups, name, [](const auto& group) { return std::string_view(group->name); });
        if (known != groups.end()) return **known;
        // An unknown name makes a new group inside "Master", which is made first if need be and
        // has no parent. Groups are held by pointer, so those that voices and queued changes refer
        // to stay put when the list grows.
        SoundGroup* const parent = name == "Master" ? nullptr : &Group("Master");
        return *groups.emplace_back(new SoundGroup{std::string(name), 0, parent, {Fade(1), parent}});
    }

    std::vector<std::unique_ptr<SoundGroup>> groups;
    Mixer mixer;  // goes before the groups that it looks at
    SDL_AudioDeviceID device = 0;
    std::atomic<Uint64> lastAsked = 0;  ///< when the loudspeaker wanted to have something to play
    double silence = 0;                 ///< seconds that the voices have still to move on
};

Sounding& All() {
    return World::Part<Sounding>();
}

}  // namespace

bool Voice::IsPlaying() const {
    return voice && !voice->isStopped && !voice->isDone;
}

void Voice::Stop(float fadeSeconds) {
    if (!IsPlaying()) return;
    const std::int64_t frames = ToFrames(fadeSeconds);
    // Without a fade the voice counts as stopped at once, before the mixer has heard of it. With
    // one, IsPlaying stays true until the mixer reaches the end.
    if (frames == 0) voice->isStopped = true;
    All().mixer.Change([voice = voice, frames](Mixer& mixer) {
        voice->level.Go(0, mixer.Clock(), frames);
        voice->end = mixer.Clock() + frames;
    });
}

float Voice::Volume() const {
    return voice ? voice->volume : 0;
}

void Voice::SetVolume(float volume, float fadeSeconds) {
    if (!IsPlaying()) return;
    voice->volume = volume;
    All().mixer.Change([voice = voice, volume, frames = ToFrames(fadeSeconds)](Mixer& mixer) {
        // For a voice that is still waiting, the fade counts from its start; it would otherwise
        // run off unheard.
        voice->level.Go(volume, std::max(mixer.Clock(), voice->start), frames);
    });
}

void Voice::SetGroup(std::string_view group) {
    if (!IsPlaying()) return;
    // The group is looked up here, on the game's thread, since that may add to the list; the
    // change carries only the pointer.
    All().mixer.Change([voice = voice, group = &All().Group(group)](Mixer&) { voice->group = group; });
}

void Voice::SetLoops(bool loops) {
    if (!IsPlaying()) return;
    All().mixer.Change([voice = voice, loops](Mixer&) { voice->loops = loops; });
}

float Voice::Position() const {
    return voice ? voice->position.load() : 0;
}

Voice Sound::Play(const Ref<SoundClip>& clip, const How& how) {
    Voice handle;
    // The empty handle can be used like any other: it isn't playing, and its setters do nothing.
    if (!clip || !clip->Data()) return handle;
    // The mixer doesn't know the voice before the change below adds it, so its fields can be
    // filled in directly.
    const auto voice = handle.voice = std::make_shared<SoundVoice>(clip->Data());
    voice->volume = how.volume;
    voice->level = Fade(how.volume);
    voice->group = &All().Group(how.group);
    // Frames of the sound for each mixed frame: a sound of 22050 Hz at speed 1 gets 0.5. The lower
    // bound keeps the voice moving, so that it can end.
    voice->speed = std::max(how.speed, 0.01F) * clip->Data()->Rate() / Mixer::Rate;
    voice->loops = how.loops;
    voice->start = ToFrames(how.at);
    voice->place = static_cast<double>(how.from) * clip->Data()->Rate();
    All().mixer.Change([voice](Mixer& mixer) {
        // A start that has passed, such as 0, becomes now.
        voice->start = std::max(voice->start, mixer.Clock());
        mixer.Add(voice);
    });
    return handle;
}

void Sound::SetGroupParent(std::string_view name, std::string_view parentName) {
    SoundGroup& group = All().Group(name);
    SoundGroup& parent = All().Group(parentName);
    // Goes outwards from the new parent. If it met the group itself, the parents would form a
    // ring, and the mixer's walk through them would never end.
    for (const SoundGroup* outer = &parent; outer; outer = outer->parent)
        if (outer == &group) return Log::Error("the sound group {} can't lie inside itself", name);
    group.parent = &parent;
    All().mixer.Change([&group, &parent](Mixer&) { group.mixed.parent = &parent; });
}

void Sound::SetGroupVolume(std::string_view name, float decibels, float fadeSeconds) {
    SoundGroup& group = All().Group(name);
    group.decibels = decibels;
    // 0 decibels give 1, -20 give 0.1.
    const float level = std::pow(10.0F, decibels / 20);
    All().mixer.Change([&group, level, frames = ToFrames(fadeSeconds)](Mixer& mixer) {
        group.mixed.level.Go(level, mixer.Clock(), frames);
    });
}

float Sound::GroupVolume(std::string_view group) {
    return All().Group(group).decibels;
}

void Sound::SetPaused(bool paused) {
    // The clock stands still in a pause as well, so voices with a later start are put off with it.
    All().mixer.Change([paused](Mixer& mixer) { mixer.SetPaused(paused); });
}

double Sound::Clock() {
    return static_cast<double>(All().mixer.Clock()) / SampleRate;
}

void Sound::Open(bool isAudible) {
    isAudible ? All().Open() : All().Close();
}

void Sound::Close() {
    All().Close();
}

void Sound::Mix(std::span<float> samples) {
    // Two samples make a frame: a span of 1024 moves the clock on by 512.
    All().mixer.Mix(samples.data(), static_cast<int>(samples.size() / 2));
}

}  // namespace engine

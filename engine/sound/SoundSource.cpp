/*
 * Plays a component's clip as one main voice, and other clips beside it as voices in a list.
 * Changes of volume and group go to the field, the main voice and the list, so they hold for what
 * sounds now and for what begins later.
 */
#include "engine/sound/SoundSource.h"

#include <utility>

#include "engine/data/Describe.h"

namespace engine {

DESCRIBE(SoundSource) {
    FIELDS(clip, group, volume, loops, playsWhenShown);
    CALLS(Play, PlayOnce, Stop);
}

Voice SoundSource::Begin(const Ref<SoundClip>& sound, bool again, float from) const {
    if (IsActive()) return Sound::Play(sound, {.group = group, .volume = volume, .loops = again, .from = from});
    Log::Warning("{}: a hidden source can't play", ReferenceName());
    return {};
}

void SoundSource::PlayFrom(float seconds) {
    voice.Stop();
    voice = Begin(clip, loops, seconds);
}

void SoundSource::PlayOnce(Ref<SoundClip> other) {
    // Voices that are over leave the list here, so it doesn't grow with each footstep.
    std::erase_if(others, [](const Voice& one) { return one.IsDone(); });
    others.push_back(Begin(other, false));
}

void SoundSource::FadeOut(float seconds) {
    voice.Stop(seconds);
    // The list is emptied at once, so later changes of volume or group don't reach voices that are
    // still fading.
    for (Voice& one : std::exchange(others, {})) one.Stop(seconds);
}

void SoundSource::SetVolume(float newVolume, float fadeSeconds) {
    volume = newVolume;
    voice.SetVolume(volume, fadeSeconds);
    for (Voice& one : others) one.SetVolume(volume, fadeSeconds);
}

void SoundSource::SetGroup(std::string newGroup) {
    group = std::move(newGroup);
    voice.SetGroup(group);
    for (Voice& one : others) one.SetGroup(group);
}

// Leaves the others alone: PlayOnce begins them without loops, whatever the field says.
void SoundSource::SetLoops(bool on) {
    loops = on;
    voice.SetLoops(on);
}

void SoundSource::Enabled() {
    if (playsWhenShown) Play();
}

void SoundSource::Disabled() {
    Stop();
}

}  // namespace engine

/*
 * Registers sets of sounds with the audio manager and picks a clip for a marker. A plain or
 * location config hands itself over when it is created, and TryGetAudio answers with a random clip
 * from the entry that fits. With no audio manager yet, a line is logged and the config stays
 * unregistered.
 */
#include "game/platform/SoundConfig.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"

namespace Root {

DESCRIBE(SoundConfig::UISoundData) {
    FIELDS(marker, clip);
}
DESCRIBE(SoundConfig::GameSoundData) {
    FIELDS(marker, clip);
}
DESCRIBE(SoundConfig::MinigameSoundData) {
    FIELDS(marker, clip);
}
DESCRIBE(SoundConfig) {
    FIELDS(uiConfig, gameConfig, minigameConfig);
}
DESCRIBE(LocationSoundConfig) {}
DESCRIBE(ObjectSoundConfig) {}

namespace {

ROOT_AudioManager* AudioManagerOrLog() {
    ROOT_AudioManager* const audio = Managers::AudioManager();
    if (!audio) Report::Log("AudioManager is not enabled yet, if its while started from Editor it's acceptable");
    return audio;
}

template <class Data, class Marker>
Ref<engine::SoundClip> PickClip(const std::vector<Data>& config, Marker marker) {
    // The first entry with the marker decides: if it has no clips the result is none, even when a
    // later entry has some.
    for (const Data& entry : config)
        if (entry.marker == marker) return entry.clip.empty() ? nullptr : engine::Random::Shared().Pick(entry.clip);
    return nullptr;
}

}  // namespace

void SoundConfig::SetConfigToManager() {
    if (ROOT_AudioManager* audio = AudioManagerOrLog()) audio->SetSoundConfig(this);
}

void LocationSoundConfig::SetConfigToManager() {
    if (ROOT_AudioManager* audio = AudioManagerOrLog()) audio->SetLocationSoundConfig(this);
}

// The marker holds a single kind, so at most one of the three lookups runs. When that finds
// nothing, clip becomes null and the result is false.
bool SoundConfig::TryGetAudio(SoundMarker marker, Ref<engine::SoundClip>& clip) const {
    if (const auto* ui = std::get_if<UISoundMarker>(&marker)) clip = PickClip(uiConfig, *ui);
    if (const auto* game = std::get_if<GameSoundMarker>(&marker)) clip = PickClip(gameConfig, *game);
    if (const auto* minigame = std::get_if<MinigameSoundMarker>(&marker))
        clip = PickClip(minigameConfig, *minigame);
    return clip;
}

}  // namespace Root

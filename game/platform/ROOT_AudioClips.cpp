/*
 * Draws one clip at random from the list and hands it to the audio manager; without a manager or a
 * clip nothing is played.
 */
#include "game/platform/ROOT_AudioClips.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_AudioManager.h"

namespace Root {

DESCRIBE(ROOT_AudioClips) {
    FIELDS(audioClips);
    CALLS(PlayAudioClip);
}

bool ROOT_AudioClips::TryGetAudioClip(Ref<engine::SoundClip>& audioClip) const {
    // An empty list sets the clip to null, and the result is then false.
    audioClip = audioClips.empty() ? nullptr : engine::Random::Shared().Pick(audioClips);
    return audioClip;
}

void ROOT_AudioClips::PlayAudioClip() {
    ROOT_AudioManager* const audio = Managers::AudioManager();
    Ref<engine::SoundClip> clip;
    if (audio && TryGetAudioClip(clip)) audio->PlaySound(clip);
}

}  // namespace Root

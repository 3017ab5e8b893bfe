/*
 * Passes a call from scene data on to the assigned clip list; without one nothing happens.
 */
#include "game/platform/ROOT_AudioClipsPlayer.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_AudioClipsPlayer) {
    FIELDS(audioClips);
    CALLS(PlayClip);
}

void ROOT_AudioClipsPlayer::PlayClip() {
    if (audioClips) audioClips->PlayAudioClip();
}

}  // namespace Root

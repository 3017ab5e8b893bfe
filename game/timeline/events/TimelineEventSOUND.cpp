/*
 * Reads a name and two flags out of one text, then plays the clip as ambience, fanfare or plain
 * sound, or clears the ambience. The event finishes at once and doesn't wait for the clip to end.
 */
#include "game/timeline/events/TimelineEventSOUND.h"

#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_ClipSet.h"
#include "game/timeline/TimelineParams.h"

namespace Root {

TimelineEventSOUND::TimelineEventSOUND(const std::string& sound) {
    const TimelineParams params = GetTimelineParams(sound, "name");
    _name = params.At("name");
    _ambient = params.Contains(CONSTANTS::AMBIENT_ID);
    _stop = params.Contains(CONSTANTS::STOP_ID);
}

void TimelineEventSOUND::PlayClip(ROOT_AudioManager& audio) const {
    const ROOT_AssetsManager* const assets = Managers::AssetsManager();
    const ROOT_ClipSet* const clips = assets ? assets->ContentClips.Get() : nullptr;
    ROOT_ClipSet::Clip clip;
    // A clip that can't be found costs only a warning, and Play still finishes.
    if (!clips || !clips->TryGetAudio(_name, clip)) return LogTimelineWarning("Sound not found!", _name, Name);
    if (_ambient) return audio.PlayAmbient(clip);
    clips->IsFanfare(clip) ? audio.PlayFanfare(clip) : audio.PlaySound(clip);
}

void TimelineEventSOUND::Play() {
    if (ROOT_AudioManager* const audio = Managers::AudioManager())
        _stop && !_ambient ? audio->ClearAmbientSource() : PlayClip(*audio);
    Finish();
}

void TimelineEventSOUND::OnDestroy() {
    ROOT_AudioManager* const audio = Managers::AudioManager();
    // Ambience outlasts the finished event and ends here. An event that never started must not
    // silence what another one plays.
    if (audio && _ambient && Started) audio->ClearAmbientSource();
}

void TimelineEventSOUND::Skip() {
    if (_ambient || _stop) return TryPlaying();
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->ClearSoundSource();
    ForceFinish();
}

}  // namespace Root

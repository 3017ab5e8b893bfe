/*
 * Plays a film from the main config on a player added to the main camera, and keeps the script
 * waiting meanwhile. Preparation finds the clip by its path, and Play relies on that clip and on
 * the camera being there. The film's end, a skip and NotPlay all go through Skip, which removes
 * the player, brings the music back and finishes the event.
 */
#include "game/timeline/events/TimelineEventVIDEO.h"

#include "engine/draw/Camera.h"
#include "engine/film/VideoPlayer.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_CameraManager.h"

namespace Root {
namespace {

constexpr std::int16_t orderBelowInterface = 99;

}  // namespace

bool TimelineEventVIDEO::TryPrepareForPlay() {
    if (const ROOT_MainConfig* const config = tables::Config())
        for (const Ref<engine::VideoClip>& clip : config->videoClips)
            if (clip && clip->Path() == _name) _videoToPlay = clip;
    if (_videoToPlay && ROOT_CameraManager::MainCamera()) return true;
    LogTimelineError(_name.empty() ? "Timeline Event VIDEO got empty arg. It should be name of video."
                                   : "Couldn't find video in Video Clips on Main Config.",
                     _name, Name);
    return false;
}

void TimelineEventVIDEO::Play() {
    _videoPlayer = ROOT_CameraManager::MainCamera()->object->Add<engine::VideoPlayer>();
    _videoPlayer->order = orderBelowInterface;
    _videoPlayer->clip = _videoToPlay;
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) {
        audio->FadeOutAndStop(MUSIC_FADE_TIME);
        _videoPlayer->source = audio->VideoPlayerSource();
    }
    // Connected before Play, so that no end can be missed.
    _videoPlayer->ended.Connect(this, &TimelineEventVIDEO::Skip);
    _videoPlayer->Play();
}

void TimelineEventVIDEO::Skip() {
    OnDestroy();
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->PlayMusicFromTheme();
    ForceFinish();
}

void TimelineEventVIDEO::OnDestroy() {
    // NotPlay gets here without a player ever having been made.
    if (_videoPlayer) _videoPlayer->Destroy();
}

}  // namespace Root

#include "game/timeline/events/TimelineEventVIDEO.h"

#include <algorithm>

#include "game/core/Managers.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/platform/ROOT_AudioManager.h"

namespace Root {

bool TimelineEventVIDEO::TryPrepareForPlay() {
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    const ROOT_MainConfig* const config = configs ? configs->MainConfig.Get() : nullptr;
    const bool isKnown = config && std::ranges::find(config->videoClips, _name) != config->videoClips.end();
    LogTimelineError(_name.empty() ? "Timeline Event VIDEO got empty arg. It should be name of video."
                     : isKnown     ? "There is no video player for video"
                                   : "Couldn't find video in Video Clips on Main Config.",
                     _name, Name);
    return false;
}

void TimelineEventVIDEO::Skip() {
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->PlayMusicFromTheme();
    ForceFinish();
}

}  // namespace Root

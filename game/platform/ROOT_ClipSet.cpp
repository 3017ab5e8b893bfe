/*
 * Indexes the clips of both lists by file name, so that an animation's sound is found by its name
 * without a walk through the lists.
 */
#include "game/platform/ROOT_ClipSet.h"

#include <algorithm>

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_ClipSet) {
    FIELDS(clips, fanfares);
    CALLS(Init);
}

void ROOT_ClipSet::Init() {
    clipsByName.Clear();
    for (const auto* const list : {&clips, &fanfares})
        for (const Clip& clip : *list)
            if (clip) clipsByName[clip->Path().substr(clip->Path().rfind('/') + 1)] = clip;
}

bool ROOT_ClipSet::TryGetAudio(std::string_view animationName, Clip& audioClip, std::string_view actorName) const {
    const std::string prefix = actorName.empty() ? "" : std::string(actorName) + "_";
    const Clip* const clip = clipsByName.Find(prefix + std::string(animationName));
    audioClip = clip ? *clip : nullptr;
    return audioClip;
}

bool ROOT_ClipSet::IsFanfare(const Clip& clip) const {
    return std::ranges::find(fanfares, clip) != fanfares.end();
}

}  // namespace Root

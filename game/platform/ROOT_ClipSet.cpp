#include "game/platform/ROOT_ClipSet.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_ClipSet) {
    FIELDS(clips);
    CALLS(Init);
}

void ROOT_ClipSet::Init() {
    clipsByName.Clear();
    for (const Clip& clip : clips)
        if (clip) clipsByName[clip->Path().substr(clip->Path().rfind('/') + 1)] = clip;
}

bool ROOT_ClipSet::TryGetAudio(std::string_view animationName, Clip& audioClip, std::string_view actorName) const {
    const std::string prefix = actorName.empty() ? "" : std::string(actorName) + "_";
    const Clip* const clip = clipsByName.Find(prefix + std::string(animationName));
    audioClip = clip ? *clip : nullptr;
    return audioClip;
}

}  // namespace Root

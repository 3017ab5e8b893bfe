#pragma once

#include <memory>

#include "engine/scene/Routine.h"
#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// FADEOUT, FADEIN and the beginning and end of a scene: the sheet over the place closes or opens, and the script
/// waits for it.
class TimelineEventFADE : public TimelineEvent {
public:
    enum class Kind { FadeIn, FadeOut, StartScene, EndScene };

    /// The flag is the script's, for all of its fades.
    TimelineEventFADE(Kind kind, float duration, std::shared_ptr<bool> fadedOut);

    void Skip() override;
    void OnDestroy() override { finishing.Stop(); }

protected:
    void Play() override;

private:
    void Fade(float seconds);

    Kind _kind;
    float _duration;
    std::shared_ptr<bool> _fadedOut;
    Running finishing;
};

}  // namespace Root

#pragma once

#include <string>

#include "engine/scene/Routine.h"
#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// CREDITS_LINE: a line rises over the screen, while the script goes on.
class TimelineEventCREDITSLINE : public TimelineEvent {
public:
    explicit TimelineEventCREDITSLINE(const std::string& text);

    void OnDestroy() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    void ReturnLine();

    std::string _text;
    Ref<Object> _creditsLineObject;
    Running returning;
};

}  // namespace Root

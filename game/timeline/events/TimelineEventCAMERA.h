#pragma once

#include "engine/base/Vector.h"
#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// CAMERA: the view moves and zooms, and the script waits for it.
class TimelineEventCAMERA : public TimelineEvent {
public:
    TimelineEventCAMERA(Vector2 position, float scale, float duration)
        : _position(position), _scale(scale), _duration(duration) {}

    void Skip() override;

protected:
    void Play() override;

private:
    Vector2 _position;
    float _scale;
    float _duration;
};

}  // namespace Root

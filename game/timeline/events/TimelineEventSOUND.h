#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

class ROOT_AudioManager;

/// SOUND: "steps" is heard once, "rain(amb)" goes on around the place until "(stp)", or else until the scene is
/// over.
class TimelineEventSOUND : public TimelineEvent {
public:
    explicit TimelineEventSOUND(const std::string& sound);

    /// What goes on is heard afterwards too, what is heard once is over.
    void Skip() override;
    void OnDestroy() override;

protected:
    void Play() override;

private:
    void PlayClip(ROOT_AudioManager& audio) const;

    std::string _name;
    bool _ambient;
    bool _stop;
};

}  // namespace Root

#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// VIDEO: a film over the scene. Nothing plays films yet, so that it is over at once, with the theme's music going
/// on.
class TimelineEventVIDEO : public TimelineEvent {
public:
    explicit TimelineEventVIDEO(std::string name) : _name(std::move(name)) {}

    void Skip() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override { Skip(); }
    void NotPlay() override { Skip(); }

private:
    std::string _name;
};

}  // namespace Root

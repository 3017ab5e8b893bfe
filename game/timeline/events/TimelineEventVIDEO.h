#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace engine {
class VideoClip;
class VideoPlayer;
}  // namespace engine

namespace Root {

/// VIDEO: a film over the scene, below the interface, and the script waits for its end. The theme's music makes
/// room for it.
class TimelineEventVIDEO : public TimelineEvent {
public:
    explicit TimelineEventVIDEO(std::string name) : _name(std::move(name)) {}

    void Skip() override;
    void OnDestroy() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override;
    void NotPlay() override { Skip(); }

private:
    static constexpr float MUSIC_FADE_TIME = 0.5F;

    std::string _name;
    Ref<engine::VideoClip> _videoToPlay;
    Ref<engine::VideoPlayer> _videoPlayer;  ///< while it plays
};

}  // namespace Root

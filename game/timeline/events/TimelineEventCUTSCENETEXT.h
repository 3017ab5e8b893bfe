#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

/// CUTSCENETEXT: a caption over the scene, up, in the middle or down, for some seconds. The script waits for it.
class TimelineEventCUTSCENETEXT : public TimelineEvent {
public:
    /// A size of 0 is the caption's own.
    TimelineEventCUTSCENETEXT(std::string text, float duration, const std::string& place, int fontSize);

    void Skip() override;
    void GoOn() override { Skip(); }
    void OnUpdate() override;
    void OnDestroy() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    void Hide();

    /// Where the caption hangs on the screen, and how far from there, in pixels.
    struct TextPosition {
        float anchorY;
        float offsetY;
    };

    std::string _text;
    int _fontSize;
    float _ownSize = 0;  ///< of the caption, for the next one
    TextPosition _position;
    float _duration;
    float _timer = 0;
    bool _isFadingOut = false;
    Ref<engine::Text> _caption;
    Ref<Animator> _animator;
};

}  // namespace Root

/*
 * Shows a translated caption on an object that all events of this kind share, and counts its time
 * in OnUpdate until it is hidden and the event finishes. Preparation takes the caption over from
 * earlier events, Play places and fills it, and Hide gives it back with its own font size.
 * Skipping and destruction go through Hide too.
 */
#include "game/timeline/events/TimelineEventCUTSCENETEXT.h"

#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {
namespace {

constexpr float defaultDuration = 5;
constexpr float fadeSeconds = 0.5F;

}  // namespace

// A duration of 0 or less becomes 5 seconds, and a place other than "up" or "middle" means down.
TimelineEventCUTSCENETEXT::TimelineEventCUTSCENETEXT(std::string text, float duration, const std::string& place,
                                                     int fontSize)
    : _text(std::move(text)),
      _fontSize(fontSize),
      _position(place == "up"       ? TextPosition{1, -50}
                : place == "middle" ? TextPosition{0.5F, 0}
                                    : TextPosition{0, 50}),
      _duration(duration > 0 ? duration : defaultDuration) {}

/// There is one caption, and the latest words have it.
bool TimelineEventCUTSCENETEXT::TryPrepareForPlay() {
    // This has to come before the caption is activated, since Hide switches the shared object off.
    // It also empties the earlier event's references, so that one can't hide the new words when
    // its own time runs out.
    for (const auto& event : Timeline->Events())
        if (auto* const earlier = dynamic_cast<TimelineEventCUTSCENETEXT*>(event.get())) earlier->Hide();
    const ROOT_UIManager* const ui = Managers::UIManager();
    Object* const caption = ui ? ui->CutsceneText() : nullptr;
    if (!caption) {
        LogTimelineError("CutsceneText object is missing in UiManager!", "", Name);
        return false;
    }
    caption->SetActive(true);
    _caption = caption->GetBelow<engine::Text>();
    _animator = caption->Get<Animator>();
    if (!_caption) LogTimelineError("Text component is missing in cutsceneText!", "", Name);
    if (!_animator) LogTimelineError("Animator component is missing in cutsceneText!", "", Name);
    return _caption && _animator;
}

void TimelineEventCUTSCENETEXT::Play() {
    engine::Transform& place = _animator->object->transform;
    place.SetPivot({place.Pivot().x, _position.anchorY});
    place.SetAnchors({place.AnchorMin().x, _position.anchorY}, {place.AnchorMax().x, _position.anchorY});
    place.SetAnchoredPosition({place.AnchoredPosition().x, _position.offsetY});
    _animator->SetTrigger("FadeIn");
    _caption->Set((*Managers::LangManager())[_text]);
    // Kept before the size is changed, so that Hide can restore it. Otherwise the next event would
    // take this one's size for the caption's own.
    _ownSize = _caption->size;
    if (_fontSize != 0) _caption->size = static_cast<float>(_fontSize);
}

void TimelineEventCUTSCENETEXT::OnUpdate() {
    if (!Started || Finished) return;
    if (_timer > _duration) {
        Hide();
        return Finish();
    }
    // With 5 seconds the fade out is triggered once the timer is past 4.5, and the caption is
    // hidden once it is past 5. A duration under 0.5 triggers it on the first update.
    const bool isLate = _timer > _duration - fadeSeconds;
    if (_animator && isLate && !std::exchange(_isFadingOut, true)) _animator->SetTrigger("FadeOut");
    _timer += engine::Time::Delta();
}

void TimelineEventCUTSCENETEXT::Skip() {
    OnDestroy();
    ForceFinish();
}

void TimelineEventCUTSCENETEXT::OnDestroy() {
    Hide();
}

void TimelineEventCUTSCENETEXT::Hide() {
    if (_animator) _animator->object->SetActive(false);
    if (const float size = std::exchange(_ownSize, 0.0F); size > 0 && _caption) _caption->size = size;
    _animator = nullptr;
    _caption = nullptr;
}

}  // namespace Root

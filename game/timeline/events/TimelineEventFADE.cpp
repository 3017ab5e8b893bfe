/*
 * Closes or opens the sheet over the scene and finishes through a delayed call after the same
 * time. The flag shared by the script's fades is set even when there is no UI manager, so it tells
 * what the last fade asked for.
 */
#include "game/timeline/events/TimelineEventFADE.h"

#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {
namespace {

constexpr float defaultFadeDuration = 0.5F;

}  // namespace

// A negative duration means the default of 0.5 seconds, while 0 is kept.
TimelineEventFADE::TimelineEventFADE(Kind kind, float duration, std::shared_ptr<bool> fadedOut)
    : _kind(kind), _duration(duration < 0 ? defaultFadeDuration : duration), _fadedOut(std::move(fadedOut)) {}

void TimelineEventFADE::Fade(float seconds) {
    *_fadedOut = _kind == Kind::FadeOut || _kind == Kind::EndScene;
    ROOT_UIManager* const ui = Managers::UIManager();
    if (!ui) return;
    *_fadedOut ? ui->SheetFadeOut(seconds) : ui->SheetFadeIn(seconds);
    if (_kind == Kind::StartScene) ui->FadeIn(seconds);
}

void TimelineEventFADE::Play() {
    Fade(_duration);
    finishing = Extensions::DelayedInvoke(*Timeline, _duration, [this] { Finish(); });
}

void TimelineEventFADE::Skip() {
    // Stopped first, or the delayed call could finish the event a second time.
    finishing.Stop();
    if (PlayedContent::Now().SkippingTimeline())
        *_fadedOut = _kind == Kind::FadeOut || _kind == Kind::EndScene;  // nothing of it is seen
    else
        Fade(0);
    ForceFinish();
}

}  // namespace Root

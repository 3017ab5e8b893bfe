/*
 * Fades the view in over half a second if the intro is skipped, then finishes.
 */
#include "game/timeline/events/TimelineEventStartLevel.h"

#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

void TimelineEventStartLevel::Play() {
    if (PlayedContent::Now().SkipIntro) Managers::UIManager()->FadeIn(0.5F);
    Finish();
}

}  // namespace Root

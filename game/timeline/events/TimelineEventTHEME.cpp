/*
 * Hands a theme's name to the theme manager, if there is one, and finishes.
 */
#include "game/timeline/events/TimelineEventTHEME.h"

#include "game/core/Managers.h"
#include "game/platform/ROOT_ThemeManager.h"

namespace Root {

void TimelineEventTHEME::Play() {
    if (ROOT_ThemeManager* const themes = Managers::ThemeManager()) themes->SetTheme(_name);
    Finish();
}

}  // namespace Root

#include "game/timeline/events/TimelineEventTHEME.h"

#include "game/core/Managers.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

void TimelineEventTHEME::Play() {
    if (ROOT_ThemeManager* const themes = Managers::ThemeManager()) themes->SetTheme(_name);
    Timeline->MarkThemeAsChanged();
    Finish();
}

}  // namespace Root

/*
 * Switches two objects according to whether the profile reports a named level as completed. The
 * choice is made in Enabled alone, so a level completed while the component stays enabled shows at
 * the next Enabled.
 */
#include "game/ui/level/ROOT_ShowAfterLevel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ROOT_ShowAfterLevel) {
    FIELDS(showAfterLevelName, lockedImage, unlockedImage);
}

void ROOT_ShowAfterLevel::Enabled() {
    if (showAfterLevelName.empty()) return;
    if (!lockedImage && !unlockedImage)
        return Report::InspectorWarning(
            "{0}'s ROOT_ShowAfterLevel: Both lockedImage and unlockedImage are empty! "
            "Fill at least one of them",
            object->Name());
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // Without a profile the level counts as not completed, which shows the locked picture.
    const bool isCompleted = profile && profile->IsLevelCompleted(showAfterLevelName);
    if (lockedImage) lockedImage->SetActive(!isCompleted);
    if (unlockedImage) unlockedImage->SetActive(isCompleted);
}

}  // namespace Root

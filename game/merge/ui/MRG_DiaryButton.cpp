/*
 * Describes the button's parts: the button itself is needed, while the badge is merely listed.
 */
#include "game/merge/ui/MRG_DiaryButton.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/ui/ROOT_NotificationHandler.h"

namespace Merge {

DESCRIBE(MRG_DiaryButton) {
    NEEDS(DiaryButton);
    FIELDS(DiaryButtonNotification);
}

}  // namespace Merge

#include "game/ui/ROOT_SubViewLauncherButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/ui/ROOT_View.h"

namespace Root {

DESCRIBE(ROOT_SubViewLauncherButton) {
    FIELDS(subView);
}

void ROOT_SubViewLauncherButton::Started() {
    if (!subView)
        Managers::DebugManager()->InspectorError(
            object->Name() + " has unassigned subView in the ROOT_SubViewLauncherButton component.");
}

void ROOT_SubViewLauncherButton::OnClick() {
    if (subView) subView->Show();
}

}  // namespace Root

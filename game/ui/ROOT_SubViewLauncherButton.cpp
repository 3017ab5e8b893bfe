/*
 * Opens a sub view when its button is clicked, provided the check at the start went well. Started
 * runs that check once and keeps the result, so a wrong setup is reported then and not at each
 * click.
 */
#include "game/ui/ROOT_SubViewLauncherButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/ui/ROOT_ViewsManager.h"

namespace Root {

DESCRIBE(ROOT_SubViewLauncherButton) {
    FIELDS(subView);
}

void ROOT_SubViewLauncherButton::Started() {
    isValid = Validate();
}

bool ROOT_SubViewLauncherButton::Validate() const {
    if (!subView)
        Report::InspectorError(object->Name() +
                               " has unassigned subView in the ROOT_SubViewLauncherButton component.");
    else if (!Managers::ViewsManager()->HasSubView(subView->GetType()))
        Report::InspectorError(object->Name() + " has assigned " + subView->object->Name() +
                               " SubView that is not present in the config.");
    else
        return true;
    return false;
}

void ROOT_SubViewLauncherButton::OnClick() {
    // The view is checked again, because it may have gone since the start.
    if (!isValid || !subView) return;
    subView->Init();  // it may be the first to show it
    subView->Show();
}

}  // namespace Root

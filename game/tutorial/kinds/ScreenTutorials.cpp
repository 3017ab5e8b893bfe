/*
 * Runs lessons that point at objects on the screen or show a hidden one. The first two classes
 * settle which objects are meant and leave the rest to their base. TutorialShowGameObject does its
 * own work: Activate finds and shows the object, and FinishCurrentEvent hides it again.
 */
#include "game/tutorial/kinds/ScreenTutorials.h"

#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/tutorial/kinds/TutorialDynamicObject.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

void TutorialShowUIElement::HandleAction() {
    // Keeps what can be found at this moment, before the base goes on with the lesson. Names that
    // aren't found get no entry.
    for (const TutorialObjectToSpotlight& one : data.ObjectsToSpotlight)
        if (Object* const present = engine::FindObject(one.ObjectToSelect)) assigned[one.ObjectToSelect] = present;
    ROOT_Tutorial::HandleAction();
}

void TutorialPointOnExactElement::HandleAction() {
    // Without a name the lesson ends here and the base never handles it.
    if (data.ObjectsToSpotlight.empty())
        return Report::Error("Trying to point on exact element but there is no object to select! Tutorial {0}",
                             ID());
    ROOT_Tutorial::HandleAction();
}

Object* TutorialPointOnExactElement::GetObjectToSelect(const std::string& name) {
    const Object* const area = engine::FindObject(data.Parameter);
    if (!area) Report::Error("There is no {0} to look into. Tutorial {1}", data.Parameter, ID());
    Object* const exact = area ? area->FindBelow(name) : nullptr;
    // An object that is missing from the area or inactive there is looked for in the base's way
    // instead.
    return exact && exact->IsActive() ? exact : TutorialWithAssignedObjects::GetObjectToSelect(name);
}

Object* TutorialShowGameObject::FindHidden() const {
    ROOT_MapMenu* map = nullptr;
    Managers::UIManager()->TryGetUIElement(map);
    // The map must be active, not merely exist. Of the row's objects only the first is looked for.
    const Object* const place = map && map->IsActive() ? map->TutorialObjectsParent() : nullptr;
    return place && !data.ObjectsToSpotlight.empty()
               ? place->FindBelow(data.ObjectsToSpotlight.front().ObjectToSelect)
               : nullptr;
}

void TutorialShowGameObject::Activate() {
    // Looked up again, since the map may have been closed after CanBeShown was asked.
    objectToShow = FindHidden();
    if (!objectToShow) {
        Report::Error("Tutorial {0} couldn't find the object that its row says to show.", ID());
        return FinishCurrentEvent();
    }
    // A panel with a TutorialDynamicObject is left alone, because its own Show activates it.
    if (!objectToShow->Get<TutorialDynamicObject>()) objectToShow->SetActive(true);
    InitiateClickToContinueTutorial();
}

void TutorialShowGameObject::FinishCurrentEvent() {
    ROOT_Tutorial::FinishCurrentEvent();
    // Activate also comes here when nothing was found, and then there is nothing to hide.
    if (!objectToShow) return;
    if (auto* const panel = objectToShow->Get<TutorialDynamicObject>())
        panel->Hide();
    else
        objectToShow->SetActive(false);
}

}  // namespace Root

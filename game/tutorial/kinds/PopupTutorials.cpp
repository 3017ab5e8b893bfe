/*
 * Runs lessons that deal with one popup, named by the row's parameter: they point into it, close
 * it or open it. All of them get it through TargetPopup, which looks it up anew at each call and
 * may give null.
 */
#include "game/tutorial/kinds/PopupTutorials.h"

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

ROOT_Popup* ROOT_TutorialShowOnPopup::TargetPopup() const {
    ROOT_Popup* popup = nullptr;
    if (!Managers::UIManager()->TryGetPopupByName(data.Parameter, popup))
        Report::Error("Could not find popup with name - {0}", data.Parameter);
    return popup;
}

Object* ROOT_TutorialShowOnPopup::GetObjectToSelect(const std::string& name) {
    const ROOT_Popup* const popup = TargetPopup();
    return popup ? popup->object->FindBelow(name) : nullptr;
}

void ROOT_ClosePopupTriggerAction::Activate() {
    if (ROOT_Popup* const popup = TargetPopup()) popup->Return();
    // Also reached without a popup, so a wrong name can't leave the lesson hanging.
    FinishCurrentEvent();
}

void ROOT_TutorialShowPopup::Activate() {
    ROOT_Popup* const popup = TargetPopup();
    if (!popup) return FinishCurrentEvent();
    SetTutorialBubbles();
    DisableHintAndSetTime();
    popup->Open();
    Lesson::FreeInput();
    // Tied to the lesson, since the callback uses this object. The closed popup isn't compared
    // with the opened one.
    Managers::EventManager()->PopupClosed.Connect(lesson.get(), [this](const auto&) { FinishCurrentEvent(); });
}

}  // namespace Root

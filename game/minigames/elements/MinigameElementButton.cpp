/*
 * Passes the down, hold and up events of a click callback on to the minigame above, if that one
 * implements IButtonsBasedMinigame. Init looks the minigame up anew each time but binds the
 * callback once.
 */
#include "game/minigames/elements/MinigameElementButton.h"

#include <utility>

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/SelectableElement.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(MinigameElementButton) {}

void MinigameElementButton::Init() {
    MinigameElement::Init();
    _minigame = GetMinigame(*object);
    if (!_minigame)
        Report::Error("Minigame cannot be found for {0}!", object->Name());
    else if (!Minigame())
        Report::InspectorError("Minigame for {0} is not a proper type of Minigame! It needs to be buttons based!",
                               object->Name());
    // A second binding would report each press twice. The flag is set only when there is a
    // callback, so an element without one tries again at its next Init.
    if (ClickCallback && !std::exchange(_initialized, true)) Bind();
}

void MinigameElementButton::Bind() {
    ClickCallback->AddAction(ActionButtonEventType::ButtonDown, this, [this] { OnButtonDown(); });
    ClickCallback->AddAction(ActionButtonEventType::ButtonHold, this, [this] { OnButtonHold(); });
    ClickCallback->AddAction(ActionButtonEventType::ButtonUp, this, [this] { OnButtonUp(); });
    // Where things are dragged, no selectable is added.
    if (_minigame && !_minigame->IsDragged()) SelectableObject::Provide<SelectableElement>(*object);
}

IButtonsBasedMinigame* MinigameElementButton::Minigame() const {
    // Null for no minigame as well as for one of another kind; the handlers then drop the event.
    return dynamic_cast<IButtonsBasedMinigame*>(_minigame.Get());
}

void MinigameElementButton::OnButtonDown() {
    if (Minigame()) Minigame()->OnButtonDown(*this);
}

void MinigameElementButton::OnButtonHold() {
    if (Minigame()) Minigame()->OnButtonHold(*this);
}

void MinigameElementButton::OnButtonUp() {
    if (Minigame()) Minigame()->OnButtonUp(*this);
}

}  // namespace Root

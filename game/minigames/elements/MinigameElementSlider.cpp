/*
 * Turns the movement of a slider and the presses on its handle into calls of ISliderBasedMinigame.
 * Both paths look the minigame up when something happens, so they follow whatever the latest Init
 * found, though the connections are made only once.
 */
#include "game/minigames/elements/MinigameElementSlider.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/ui/Slider.h"
#include "game/core/Report.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(MinigameElementSlider) {
    FIELDS(slider, handle);
}

void MinigameElementSlider::Init() {
    _minigame = GetMinigame(*object);
    if (!_minigame)
        Report::Error("Minigame cannot be found for {0}!", object->Name());
    else if (!Minigame())
        Report::InspectorError("Minigame for {0} is not a proper type of Minigame! It needs to be slider based!",
                               object->Name());
    if (!std::exchange(_initialized, true)) Bind();
}

void MinigameElementSlider::Bind() {
    // A slider set in the fields comes first; the one on this object is the fallback.
    if (!slider) slider = object->Get<engine::Slider>();
    if (slider) slider->changed.Connect(this, &MinigameElementSlider::ValueChanged);
    // Presses come from the handle alone. Without a handle or its callback, changes of the value
    // are still reported.
    ClickCallback = handle ? handle->Get<ROOT_ClickCallback>() : nullptr;
    if (!ClickCallback) return;
    const auto bind = [this](ActionButtonEventType type,
                             void (ISliderBasedMinigame::*operation)(MinigameElementSlider&)) {
        ClickCallback->AddAction(type, this, [this, operation] {
            // Called through a member pointer to a virtual method, so the minigame's own override
            // runs.
            if (Minigame()) (Minigame()->*operation)(*this);
        });
    };
    bind(ActionButtonEventType::ButtonDown, &ISliderBasedMinigame::OnSliderDown);
    bind(ActionButtonEventType::ButtonHold, &ISliderBasedMinigame::OnSliderHold);
    bind(ActionButtonEventType::ButtonUp, &ISliderBasedMinigame::OnSliderUp);
}

ISliderBasedMinigame* MinigameElementSlider::Minigame() const {
    return dynamic_cast<ISliderBasedMinigame*>(_minigame.Get());
}

void MinigameElementSlider::ValueChanged(float value) {
    ISliderBasedMinigame* const minigame = Minigame();
    if (!minigame) return;
    // Just one of the three is called for a change. From 0 to 1, a value of 1 goes to the maximum,
    // 0 to the minimum and 0.4 to the plain change.
    if (value >= slider->most)
        minigame->OnSliderMaxValue(*this);
    else if (value <= slider->least)
        minigame->OnSliderMinValue(*this);
    else
        minigame->OnSliderValueChanged(*this);
}

}  // namespace Root

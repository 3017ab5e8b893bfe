/*
 * Moves a long list by its scroll bar. A click switches both buttons off and starts a routine that
 * shifts the bar a little each frame; once no routine runs, Update sets the buttons from where the
 * bar stands.
 */
#include "game/ui/popups/ROOT_ScrollableListPopup.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"

namespace Root {

DESCRIBE(ROOT_ScrollableListPopup) {
    FIELDS(scrollbar, nextButton, prevButton, rowTemplate, scrollPerRow);
}

void ROOT_ScrollableListPopup::Init() {
    constexpr float rowsAtOnce = 4;
    ROOT_Popup::Init();
    // Next goes down the list, which is towards 0, hence the minus.
    if (nextButton) nextButton->clicked.Connect(this, [this] { GoOnByRows(-rowsAtOnce); });
    if (prevButton) prevButton->clicked.Connect(this, [this] { GoOnByRows(rowsAtOnce); });
}

void ROOT_ScrollableListPopup::Scroll(float targetValue, float speed) {
    // Stops the old scrolling even if no new one starts. A speed of 0 would never bring ScrollTo
    // to its end, so it isn't started.
    scrolling.Stop();
    if (scrollbar && speed > 0) Start(ScrollTo(std::clamp(targetValue, 0.0F, 1.0F), speed), scrolling);
}

/// The buttons know where the list is, also after the player has closed it on its way or has moved it by hand.
void ROOT_ScrollableListPopup::Update() {
    if (scrolling.IsDone()) UpdateButtons();
}

void ROOT_ScrollableListPopup::GoOnByRows(float rows) {
    if (!scrollbar) return;
    for (const Ref<engine::Button>& button : {nextButton, prevButton})
        if (button) button->SetInteractable(false);
    // From the top with 0.1 per row, next aims at 1 - 4 * 0.1 = 0.6 and takes two seconds. From
    // 0.2 it would aim at -0.2, which Scroll clamps to 0.
    Scroll(scrollbar->Get() + rows * scrollPerRow, 0.5F);
}

Routine ROOT_ScrollableListPopup::ScrollTo(float target, float speed) {
    const float start = scrollbar->Get();
    for (float share = 0; share < 1;) {
        co_await NextFrame();
        // Capped at 1, so the last step lands on the target and the loop ends.
        share = std::min(share + engine::Time::UnscaledDelta() * speed, 1.0F);
        scrollbar->Set(std::lerp(start, target, share));
    }
}

void ROOT_ScrollableListPopup::UpdateButtons() {
    if (!scrollbar) return;
    if (nextButton) nextButton->SetInteractable(scrollbar->Get() > 0);
    if (prevButton) prevButton->SetInteractable(scrollbar->Get() < 1);
}

}  // namespace Root

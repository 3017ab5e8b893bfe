/*
 * Fills an image while its owner reports that a button is held, and empties it whenever it is
 * shown or hidden. It doesn't act on being full; callers compare Progress with 1. It also hides
 * itself when the app loses focus or the press is over the interface, except during a tutorial.
 */
#include "game/meta/collectibles/ROOT_ButtonHoldProgressBar.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Report.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/widgets/Image.h"

namespace Root {

DESCRIBE(ROOT_ButtonHoldProgressBar) {
    FIELDS(progressIncreaseSpeed, imageWithFillAmount);
}

void ROOT_ButtonHoldProgressBar::Created() {
    // This only reports; the component goes on working with the image it has.
    if (!imageWithFillAmount || imageWithFillAmount->mode != engine::ImageMode::Filled)
        Report::InspectorError("Image type on script SkinableImage should have type: Filled!");
    engine::App::FocusChanged().Connect(this, [this](bool isBack) {
        if (!isBack) HideUnlessTaught();
    });
}

float ROOT_ButtonHoldProgressBar::Progress() const {
    return imageWithFillAmount ? imageWithFillAmount->fillAmount : 0;
}

void ROOT_ButtonHoldProgressBar::IncreaseProgress() {
    if (!imageWithFillAmount) return;
    // At 1.5 a second and 60 frames a second each frame adds 0.025, so the bar is full after 40
    // frames, about 0.67 seconds. The cap makes it end at exactly 1.
    imageWithFillAmount->fillAmount = std::min(Progress() + progressIncreaseSpeed * engine::Time::Delta(), 1.0F);
}

void ROOT_ButtonHoldProgressBar::Clear() {
    if (imageWithFillAmount) imageWithFillAmount->fillAmount = 0;
}

void ROOT_ButtonHoldProgressBar::SetActive(bool on) {
    Clear();
    object->SetActive(on);
}

void ROOT_ButtonHoldProgressBar::ChangePosition(Vector2 position) {
    object->transform.SetWorldPosition(position);
}

void ROOT_ButtonHoldProgressBar::Update() {
    const bool isByPointer = engine::Input::Main().press.isHeld;
    if (isByPointer && ROOT_InputManager::IsControllerOverUi()) HideUnlessTaught();
}

void ROOT_ButtonHoldProgressBar::HideUnlessTaught() {
    if (!TutorialSystemPrototype::TutorialManager::IsTeaching()) SetActive(false);
}

}  // namespace Root

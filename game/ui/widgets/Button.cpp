/*
 * Adds selection, sound, event reporting and skins to the engine's button. Most handlers run the
 * engine's version first and then do their own part. A pointer's click goes through Press, as
 * other sources can, and then marks the input as served by the UI. Managers are checked before
 * use, so the button also works where one is missing.
 */
#include "game/ui/widgets/Button.h"

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/ui/Translator.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/PlatfromButtonImage.h"
#include "game/ui/selection/SelectableWidgets.h"
#include "game/ui/skins/Skins.h"
#include "game/ui/widgets/Image.h"
#include "game/ui/widgets/Text.h"

namespace Root {

DESCRIBE(Button) {
    FIELDS(selectionFrame, background, shadow, frame, highlight, shine, icon, text, platformButtonImage, IsDown);
    CALLS(Press);
}

void Button::Created() {
    engine::Button::Created();
    SelectableObject::Provide<SelectableButton>(*object);
}

void Button::Started() {
    engine::Button::Started();
    // Hidden until Selected shows it.
    DisplaySelectionFrame(false);
    if (platformButtonImage) platformButtonImage->Init();
}

void Button::DisplaySelectionFrame(bool show) {
    if (selectionFrame) selectionFrame->object->SetActive(show);
}

void Button::Selected() {
    engine::Button::Selected();
    DisplaySelectionFrame(true);
}

void Button::Deselected() {
    engine::Button::Deselected();
    DisplaySelectionFrame(false);
}

void Button::PointerEntered(const engine::PointerEvent& event) {
    engine::Button::PointerEntered(event);
    ROOT_AudioManager* const audio = Managers::AudioManager();
    // Only a button that can be pressed sounds, and only once the audio manager is initialized.
    if (IsInteractable() && audio && audio->Initialized) audio->OnPlayUISound(UISoundMarker::ButtonHover, object);
}

void Button::PointerLeft(const engine::PointerEvent& event) {
    engine::Button::PointerLeft(event);
    // Leaving ends the hold although the pointer may not have been released yet.
    IsDown = false;
}

void Button::PointerDown(const engine::PointerEvent& event) {
    engine::Button::PointerDown(event);
    IsDown = true;
}

void Button::PointerUp(const engine::PointerEvent& event) {
    engine::Button::PointerUp(event);
    IsDown = false;
}

// Doesn't call the engine's handler, since Press makes the click itself. The lock belongs to
// pointers only: a direct call of Press doesn't set it.
void Button::PointerClicked(const engine::PointerEvent&) {
    Press();
    LockGameplayClick();
}

void Button::Press() {
    if (IsInteractable()) Click();
    // Told after the click, and also when the button wasn't interactable.
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnButtonClicked(this);
}

void Button::LockGameplayClick() {
    if (ROOT_InputManager* const input = Managers::InputManager()) input->SetInputServedUI(object);
}

void Button::Translate() {
    // The check keeps repeated calls from adding a second Translator.
    if (text && !text->object->Get<Translator>()) text->object->Add<Translator>();
}

void Button::UISkin(const ButtonSkin& skin) {
    // The colours and sprites for the button's states have no flags of their own; they follow
    // those of the background.
    if (skin.backgroundImageSettings.changeColor) colors = skin.backgroundColorBlock;
    if (skin.backgroundImageSettings.changeSprite) sprites = skin.backgroundStates;
    // Whether this frame is shown is up to DisplaySelectionFrame, so a skin changes its look but
    // not its activity.
    PutOn(skin.selectionFrameSettings, selectionFrame, false);
    // On the button's own object it mustn't show or hide the whole button.
    PutOn(skin.backgroundImageSettings, background, background && background->object != object);
    // From here on a part's object is shown if it has a sprite after the skin is applied, and
    // hidden if not. A skin that doesn't change the sprite leaves the old one to decide.
    PutOn(skin.frameSettings, frame, true);
    PutOn(skin.shadowSettings, shadow, true);
    PutOn(skin.shineSettings, shine, true);
    PutOn(skin.highlightSettings, highlight, true);
    if (text) text->UISkin(skin.buttonText);
    PutOn(skin.iconSettings, icon, true);
}

bool Button::FullyVisible() const {
    return IsFullyOnScreen(*object);
}

bool IsFullyOnScreen(const Object& widget) {
    const Camera* const camera = Camera::Main();
    // Without a main camera, or for an object that isn't a rectangle, the answer is false.
    return camera && widget.transform.IsRect() && Extensions::IsFullyVisibleFrom(widget.transform, *camera);
}

}  // namespace Root

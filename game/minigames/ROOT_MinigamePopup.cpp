/*
 * Puts a frame around a running minigame: it shows the minigame through a camera, brings buttons
 * and touches to it, and displays stars, currencies and hints. Open takes a minigame over and
 * resets the controls, after which the minigame switches on what it uses. Close only asks the
 * minigame to end; its end comes back through Leave, which lets go of it and closes the popup. In
 * between, _currentMinigame decides who gets the clicks, and touched remembers what was pressed
 * until its release.
 */
#include "game/minigames/ROOT_MinigamePopup.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/motion/Animator.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/minigames/MinigameTutorialPopup.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerController.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {
namespace {

// Stars are passed in here as well as currencies, so both are switched alike. Parts that aren't
// set are skipped.
void ToggleParts(const ROOT_MinigamePopup::SpecialCurrencyData& parts, bool on) {
    for (const Ref<engine::Image>& image : {parts.background, parts.frame, parts.image})
        if (image) image->object->SetActive(on);
    if (parts.animator) parts.animator->SetEnabled(on);
}

}  // namespace

DESCRIBE(ROOT_MinigamePopup::SpecialCurrencyData) {
    FIELDS(image, background, frame, animator);
}
DESCRIBE(ROOT_MinigamePopup::StarData) {
    FIELDS(starObject, progress, image, background, frame, animator);
}
DESCRIBE(ROOT_MinigamePopup) {
    NEEDS(progressSlider, picture);
    FIELDS(starsData, specialCurrenciesData, frameObjects, type, starsObjects, upButton, downButton, rightButton,
           leftButton, rotateRightButton, rotateLeftButton, restartButton, playButton, hintButton, bottomPanel,
           bottomPanelContainer, counter, counterText, hintLine, onStarLost, onWon);
}

void ROOT_MinigamePopup::Started() {
    ROOT_Popup::Started();
    Bind(upButton, &ROOT_Minigame::OnUpButtonClicked);
    Bind(downButton, &ROOT_Minigame::OnDownButtonClicked);
    Bind(leftButton, &ROOT_Minigame::OnLeftButtonClicked);
    Bind(rightButton, &ROOT_Minigame::OnRightButtonClicked);
    Bind(rotateRightButton, &ROOT_Minigame::OnRightRotateMiniGame);
    Bind(rotateLeftButton, &ROOT_Minigame::OnLeftRotateMiniGame);
    Bind(playButton, &ROOT_Minigame::OnPlayButtonMinigame);
    Bind(restartButton, &ROOT_Minigame::OnMinigameRestart);
    if (hintButton) hintButton->clicked.Connect(this, &ROOT_MinigamePopup::OpenHint);
}

/// For whichever minigame is shown.
void ROOT_MinigamePopup::Bind(const Ref<engine::Button>& button, void (ROOT_Minigame::*operation)()) {
    if (!button) return;
    button->clicked.Connect(this, [this, operation] {
        // The call through the member pointer is still virtual, so a kind's own override answers.
        // Clicks during a pause are dropped.
        if (_currentMinigame && !_currentMinigame->IsPaused()) (_currentMinigame.Get()->*operation)();
    });
}

/// The camera goes with what it looks at, wherever the screen's view and this popup move.
void ROOT_MinigamePopup::LateUpdate() {
    if (_currentMinigame)
        picture->camera->object->transform.SetWorldPosition(
            Vector2(_currentMinigame->object->transform.WorldPosition()));
}

ROOT_Minigame* ROOT_MinigamePopup::CurrentMinigame() const {
    return _currentMinigame;
}

// Open as long as the minigame runs

void ROOT_MinigamePopup::Open(ROOT_Minigame& minigame) {
    _currentMinigame = nullptr;  // one around it waits, and opens this again
    touched = nullptr;
    const bool isInPicture = minigame.IsInPicture();
    showPopupDim = isInPicture;
    // _currentMinigame is still empty at this point, so a Close during the opening can't end a
    // minigame. It is filled right afterwards, since the steps below need it.
    ROOT_Popup::Open();
    _currentMinigame = minigame;
    picture->object->SetActive(isInPicture);
    picture->camera->SetEnabled(isInPicture);
    // Places the camera at once, and not only at the next update, when it could already have shown
    // the former place.
    LateUpdate();
    ToggleFrame(isInPicture);
    // From here on the controls go back to a common state, as an earlier minigame may have left
    // some of them on. A kind has to show its pads after this, or they are hidden again.
    TogglePads(false);
    ToggleRotationPads(false);
    Toggle(playButton, false);
    Toggle(restartButton, false);
    // A hint needs both a picture and a text; with only one of them the button stays hidden.
    Toggle(hintButton, minigame.tutorialData.IsComplete());
    ChangeInteractableHintButton(true);
    SetCounterActive(false);
    if (bottomPanel) bottomPanel->SetActive(false);
    ShowWords(minigame);
    if (isInPicture) Managers::InputManager()->PassInput(*this);
}

void ROOT_MinigamePopup::ShowWords(const ROOT_Minigame& minigame) const {
    const ROOT_LangManager* const texts = Managers::LangManager();
    // An object called Pipes gets its title from the text "minigame_Pipes". If there is no such
    // text, the header's parent is hidden.
    const std::string title = "minigame_" + minigame.object->Name();
    if (header) header->object->Parent()->SetActive(texts && texts->Contains(title));
    if (header && texts) header->Set(texts->Item(title));
    if (hintLine && texts)
        hintLine->Set(minigame.tutorialData.HasText() ? texts->Item(minigame.tutorialData.tutorialTextId)
                                                      : std::string());
}

void ROOT_MinigamePopup::Close() {
    // The popup isn't closed directly while a minigame is shown: its end calls Leave, and that
    // closes the popup.
    if (_currentMinigame) return _currentMinigame->OnCloseMiniGameByX();
    ROOT_Popup::Close();
}

void ROOT_MinigamePopup::Close(bool instant) {
    // Counts as an interruption even when the run is won and only waits out its delay, whereas
    // Close() lets such a run end as won.
    if (_currentMinigame) _currentMinigame->OnMinigameFinish(true);
    ROOT_Popup::Close(instant);
}

bool ROOT_MinigamePopup::TryHandlingEscape() {
    // Remembered before closing, because Close leads to Leave, which empties _currentMinigame.
    const bool isLeft = _currentMinigame && _currentMinigame->Closeable && engine::Input::Of("Back").wentDown;
    if (isLeft) Close();
    return isLeft;
}

void ROOT_MinigamePopup::Leave(const ROOT_Minigame& minigame) {
    // A minigame that isn't the one shown, such as one waiting around another, must not close the
    // popup under it.
    if (_currentMinigame != &minigame) return;
    // Emptied first, so that a Close from here on goes to the base and not back to the minigame
    // that is just ending.
    _currentMinigame = nullptr;
    Managers::InputManager()->ReleaseInput(*this);
    // Closing the hint also lifts the pause that it had put on its minigame.
    if (MinigameTutorialPopup* const hint = engine::Find<MinigameTutorialPopup>()) hint->Close();
    ChangeInteractableHintButton(false);
    picture->camera->SetEnabled(false);  // what was seen last stays in the picture while it goes
    ROOT_Popup::Close();
}

void ROOT_MinigamePopup::OpenHint() {
    MinigameTutorialPopup* hint = nullptr;
    if (_currentMinigame && Managers::UIManager()->TryGetUIElement(hint)) hint->Open(*_currentMinigame);
}

// What it shows

bool ROOT_MinigamePopup::TryGetStarData(std::size_t index, const StarData*& data) const {
    // An index past the end and a star without an object both give null, so a caller never keeps
    // an older pointer.
    data = index < starsData.size() && starsData[index].starObject ? &starsData[index] : nullptr;
    return data;
}

// Three stars need usable entries at 0, 1 and 2. Further entries don't matter, and no stars need
// none.
bool ROOT_MinigamePopup::HasEnoughStarsData(std::size_t stars) const {
    const StarData* data = nullptr;
    return stars == 0 || std::ranges::all_of(std::views::iota(std::size_t{0}, stars),
                                             [&](std::size_t star) { return TryGetStarData(star, data); });
}

bool ROOT_MinigamePopup::TryGetSpecialCurrencyData(std::size_t index, const SpecialCurrencyData*& data) const {
    const bool isThere = index < specialCurrenciesData.size() && specialCurrenciesData[index].image;
    data = isThere ? &specialCurrenciesData[index] : nullptr;
    return data;
}

void ROOT_MinigamePopup::ShowStars(std::size_t count) {
    // Kept for ToggleStars and ToggleSpecialCurrency, which light only entries below it. With a
    // count of 2 and three entries, 0 and 1 are shown and 2 is hidden.
    starsInUse = count;
    for (std::size_t i = 0; i < starsData.size(); ++i)
        if (starsData[i].starObject) starsData[i].starObject->SetActive(i < count);
}

void ROOT_MinigamePopup::ToggleScoreObject(bool on) const {
    for (const Ref<Object>& part : starsObjects)
        if (part) part->SetActive(on);
    // The hint line and the score exclude each other: a run without a prepared timer shows the
    // line instead.
    if (hintLine) hintLine->object->SetActive(!on);
}

void ROOT_MinigamePopup::ToggleFrame(bool on) const {
    for (const Ref<engine::Drawable>& part : frameObjects)
        if (part) part->SetEnabled(on);
}

void ROOT_MinigamePopup::ToggleStars(bool on) const {
    // Switching off reaches the entries beyond the count too, so nothing stays lit from a run with
    // more stars.
    for (std::size_t i = 0; i < starsData.size(); ++i) ToggleParts(starsData[i], on && i < starsInUse);
}

void ROOT_MinigamePopup::ToggleSpecialCurrency(bool on) const {
    // Currencies go by the number of stars: with 3 in use, a fourth entry stays off.
    for (std::size_t i = 0; i < specialCurrenciesData.size(); ++i)
        ToggleParts(specialCurrenciesData[i], on && i < starsInUse);
}

void ROOT_MinigamePopup::Toggle(const Ref<engine::Button>& button, bool on) {
    if (button) button->object->SetActive(on);
}

/// Directions belong to the pads then, and don't lead to the way out: that has a key of its own.
void ROOT_MinigamePopup::TogglePads(bool on) const {
    using Buttons = std::vector<ActionButtonType>;
    for (const Ref<engine::Button>& button : closeButtons)
        if (auto* const way = button ? button->object->Get<SelectableButton>() : nullptr) {
            // Both settings are written in either case, so hiding the pads also undoes what
            // showing them has changed here.
            way->DontRequireSelect = on;
            way->interactionButtons = on ? Buttons{ActionButtonType::ButtonDown}
                                         : Buttons{ActionButtonType::ButtonRight, ActionButtonType::ButtonDown};
        }
    for (const Ref<engine::Button>& pad : {upButton, downButton, leftButton, rightButton}) Toggle(pad, on);
}

void ROOT_MinigamePopup::ToggleRotationPads(bool on) const {
    for (const Ref<engine::Button>& pad : {rotateLeftButton, rotateRightButton}) Toggle(pad, on);
}

void ROOT_MinigamePopup::ChangeInteractableHintButton(bool on) const {
    if (hintButton) hintButton->SetInteractable(on);
}

void ROOT_MinigamePopup::SetCounterActive(bool on) const {
    if (counter) counter->SetActive(on);
}

void ROOT_MinigamePopup::SetCounterText(const std::string& text) const {
    if (counterText) counterText->Set(text);
}

/// Whoever leaves the picture still touches its border, where its background lies.
void ROOT_MinigamePopup::Touch(ActionButtonEventType eventType, Vector2 place) {
    constexpr float border = 0.01F;
    // If the picture reaches from -4 to 4 in width, a touch at 6 is moved to 3.99, just inside the
    // edge, where a collider can still be found.
    place = ROOT_CameraManager::GetCameraBoundaries(*picture->camera, border).Nearest(place);
    // The mask has the single bit of the minigame layer, 1 << 9 = 512, so things on other layers
    // don't catch the touch.
    const auto things = engine::CollidersAt(place, 1U << ROOT_Minigame::Layer);
    auto* callback = things.empty() ? nullptr : things.front()->object->Get<ROOT_ClickCallback>();
    // A release over empty space goes to what was pressed, which would otherwise never learn that
    // it was let go. If something lies under the finger, that gets the release.
    if (!callback && eventType == ActionButtonEventType::ButtonUp) callback = touched;  // it is no longer held
    // A press remembers its callback and a release forgets it. Holding changes nothing here, so
    // the finger may pass over other things meanwhile.
    if (eventType != ActionButtonEventType::ButtonHold)
        touched = eventType == ActionButtonEventType::ButtonDown ? callback : nullptr;
    if (callback) ROOT_PlayerController::ClickOnCallback(*callback, eventType, place);
}

void ROOT_MinigamePopup::EndTouch() {
    // Emptied before the click: if its handler pauses the minigame, which calls this again,
    // nothing is released twice. There is no new place to report, so the callback's own last
    // position is used.
    if (const Ref<ROOT_ClickCallback> held = std::exchange(touched, nullptr))
        held->Click(ActionButtonEventType::ButtonUp, held->eventPosition);
}

}  // namespace Root

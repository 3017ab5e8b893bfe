/*
 * Covers the game with a sheet that takes the clicks and hands them on to the exceptions it was
 * given. Update picks the current exception in each frame and sends press and hold to a world
 * area; a click on the sheet's button then runs Click, which serves whatever is current. Init has
 * to come first, as it connects that button. Show empties the list of exceptions, so they have to
 * be added after it, and LetThrough shows the sheet by itself if it isn't blocking yet.
 */
#include "game/ui/input/ROOT_InputBlocker.h"

#include <algorithm>
#include <utility>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Pointer.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/widgets/Button.h"

namespace Root {
namespace {

/// Whoever plays without a pointer can't point at what is let through.
bool IsUseController() {
    // Even with the setting on, a press by the pointer counts as playing with one.
    return tables::Config() && tables::Config()->useController && engine::Input::Main().press == engine::Press{};
}

/// Where it lies now: a popup's button is still on its way when the popup opens.
engine::Rect BoundsOf(const DetachedButtonData& passing) {
    if (passing.Button) return passing.Button->object->transform.WorldBounds();
    const auto* const area =
        passing.ClickCallback ? passing.ClickCallback->object->Get<engine::Collider>() : nullptr;
    // A Thing alone ends up with an empty rectangle; HandsOnTo is what answers for it.
    return area ? engine::CameraPicture::OnScreen(area->WorldBounds()) : engine::Rect{};
}

/// A minigame wants to know where it is touched, in its own part of the world.
Vector2 PointerOn(const ROOT_ClickCallback& touched) {
    const Vector2 place(touched.object->transform.WorldPosition());
    const engine::CameraPicture* const picture = engine::CameraPicture::Of(place);
    if (!picture) return engine::Input::Main().position;
    // By keys the pointer says nothing about the target, so the object's own position stands in
    // for the touch.
    return IsUseController() ? place : picture->FromScreen(ROOT_InputManager::MousePosition());
}

}  // namespace

DESCRIBE(BlockerButton) {}
DESCRIBE(ROOT_InputBlocker) {
    FIELDS(Blocking, AllowClickAnywhere);
}

void BlockerButton::PointerClicked(const engine::PointerEvent& event) {
    engine::Button::PointerClicked(event);
    Managers::InputManager()->SetInputServedUI(object);  // what lies below doesn't hear of the release
}

void ROOT_InputBlocker::Init() {
    button = object->GetBelow<engine::Button>(engine::Seek::All);
    if (button) {
        // Keeps a repeated Init from connecting Click twice, but also removes handlers connected
        // elsewhere.
        button->clicked.DisconnectAll();
        button->clicked.Connect(this, &ROOT_InputBlocker::Click);
    }
    Hide();
}

void ROOT_InputBlocker::Show() {
    Clear();
    object->SetActive(true);
    Blocking = true;
}

void ROOT_InputBlocker::Hide() {
    Clear();
    object->SetActive(false);
    Blocking = false;
}

void ROOT_InputBlocker::Clear() {
    detached.clear();
    current = {};
    held = nullptr;
    isOverException = false;
}

void ROOT_InputBlocker::LetThrough(engine::Button& exception, std::function<void()> action) {
    LetThrough({.Button = exception, .CallbackAction = std::move(action)});
}

void ROOT_InputBlocker::LetThrough(ROOT_ClickCallback& exception) {
    LetThrough({.ClickCallback = exception});
}

void ROOT_InputBlocker::LetThrough(Object& exception, std::function<void()> action) {
    LetThrough({.Thing = exception, .CallbackAction = std::move(action)});
}

void ROOT_InputBlocker::LetThrough(DetachedButtonData passing) {
    // Has to come before the push, for Show empties the list. While the sheet is up, earlier
    // exceptions stay: two calls leave two entries.
    if (!Blocking) Show();
    detached.push_back(std::move(passing));
}

bool ROOT_InputBlocker::IsDetachedButton(const engine::Button& asked) const {
    return std::ranges::any_of(detached, [&asked](const auto& one) { return one.Button.Get() == &asked; });
}

bool ROOT_InputBlocker::HandsOnTo(const Object& below) const {
    return std::ranges::any_of(detached, [&below](const DetachedButtonData& one) {
        return one.Thing == &below || (one.Button && one.Button->object == &below) ||
               (one.ClickCallback && one.ClickCallback->object == &below);
    });
}

bool ROOT_InputBlocker::IsKeptAbove(const Object& object) {
    const Object* const above = Managers::InputManager()->buttonsAboveButtonBlockerParent;
    // The comparison is with the parent of the marked object, so what lies below its siblings is
    // kept above too.
    return above && above->Parent() && object.IsBelow(*above->Parent());
}

engine::Button* ROOT_InputBlocker::GetButtonByCaller(engine::Button& caller) const {
    // Asks for the current exception, not for the whole list: one that Update hasn't picked gets
    // the sheet's button in its place.
    return current.Button.Get() == &caller || IsKeptAbove(*caller.object) ? &caller : button.Get();
}

ROOT_ClickCallback* ROOT_InputBlocker::GetCallbackByCaller(ROOT_ClickCallback& caller) const {
    return current.ClickCallback.Get() == &caller || IsKeptAbove(*caller.object) ? &caller : nullptr;
}

void ROOT_InputBlocker::Update() {
    const Vector2 pointer = ROOT_InputManager::MousePosition();
    // Where exceptions overlap, the one let through first wins.
    const auto under = std::ranges::find_if(
        detached, [pointer](const DetachedButtonData& one) { return BoundsOf(one).Contains(pointer); });
    const bool isUnder = under != detached.end();
    const bool isHeld = button && button->State() == engine::WidgetState::Pressed;
    // A world area stays current when a pressed pointer slides off it, so that a drag goes on. A
    // button is given up as soon as the pointer leaves it.
    const bool isInHand = !isUnder && isHeld && isOverException && current.ClickCallback;
    if (isUnder)
        current = *under;
    else if (!isInHand)
        current = IsUseController() && !detached.empty() ? detached.front() : DetachedButtonData{};
    // Here isOverException still holds the last frame's answer, so the selection is cleared on
    // leaving an exception, but not by a pointer that wasn't on one.
    if (isUnder && current.Button)
        engine::Pointers::Select(current.Button->object);
    else if (isOverException)
        engine::Pointers::Select(nullptr);
    isOverException = isUnder || isInHand;

    // The old value is kept while held gets the new one, which tells a fresh press from one that
    // goes on.
    const Ref<ROOT_ClickCallback> before =
        std::exchange(held, isHeld && MayPass() ? current.ClickCallback : Ref<ROOT_ClickCallback>());
    if (!held) return;
    const Vector2 at = PointerOn(*held);
    if (held != before) held->Click(ActionButtonEventType::ButtonDown, at);  // once, or it would be heard all along
    // The press may have hidden the sheet, and then Clear has already emptied held.
    if (held) held->Click(ActionButtonEventType::ButtonHold, at);
}

bool ROOT_InputBlocker::MayPass() const {
    return AllowClickAnywhere || isOverException || IsUseController();
}

void ROOT_InputBlocker::Click() {
    const DetachedButtonData passing = current;  // what it does may show other exceptions
    if (passing.Button && (isOverException || IsUseController())) {
        passing.Button->Click();
        // The click may destroy the button, so it is checked again. The action belongs to the copy
        // and runs either way.
        auto* const touched = passing.Button ? engine::As<Root::Button>(*passing.Button) : nullptr;
        if (touched) Managers::EventManager()->OnButtonClicked(touched);  // and is heard like any other
        if (passing.CallbackAction) passing.CallbackAction();
    } else if (passing.ClickCallback && MayPass()) {
        const Vector2 at = PointerOn(*passing.ClickCallback);
        // If held is something else, the press is sent here first, because ROOT_ClickCallback
        // ignores a release without one. Both then share one position, so the release counts under
        // StaticOnButtonUp as well.
        if (held != passing.ClickCallback) passing.ClickCallback->Click(ActionButtonEventType::ButtonDown, at);
        if (passing.ClickCallback) passing.ClickCallback->Click(ActionButtonEventType::ButtonUp, at);
    }
}

}  // namespace Root

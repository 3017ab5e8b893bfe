#include "engine/ui/TextField.h"

#include <algorithm>
#include <cmath>

#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

namespace engine {

DESCRIBE(TextField) {
    FIELDS(label, hint, caret, limit, changed, ended, text);
    CALLS(Set, SetQuietly, Focus, Unfocus);
}

void TextField::Created() {
    if (label) {
        labelAt = label->object->transform.AnchoredPosition().x;
        label->hasTags = false;
        label->Set(text);
    }
    if (hint) hint->SetActive(text.empty());
    ShowCaret();
}

void TextField::Change(std::string_view newText, bool tells) {
    std::string whole = text::Valid(newText);
    if (limit > 0) whole = text::Part(whole, 0, static_cast<std::size_t>(limit));
    if (whole == text) return;
    text = std::move(whole);
    MoveCaret(caretAt);
    if (label) label->Set(text);
    if (hint) hint->SetActive(text.empty());
    if (tells) changed.Raise(text);
}

void TextField::Focus() {
    if (!IsInteractable()) return;
    Pointers::Select(object);
    hasFocus = true;
    Input::SetWriting(true);
    MoveCaret(static_cast<int>(text::Length(text)));
}

void TextField::Unfocus() {
    if (!std::exchange(hasFocus, false)) return;
    Input::SetWriting(false);
    if (Pointers::Selected() == object) Pointers::Select(nullptr);
    ended.Raise(text);
}

void TextField::Deselected() {
    Widget::Deselected();
    Unfocus();
}

void TextField::Disabled() {
    Widget::Disabled();
    Unfocus();
}

void TextField::PointerClicked(const PointerEvent& event) {
    Focus();
    if (!hasFocus || !label) return;
    const Vector2 point = label->object->transform.FromWorld(event.world) - label->BlockOrigin();
    MoveCaret(label->Block().CharacterAt(point / Canvas::PixelAt(*label->object)));
}

void TextField::Typed(const std::string& typed) {
    if (!hasFocus) return;
    std::u32string characters = text::Decode(typed);
    std::erase_if(characters, [](char32_t one) { return one < U' '; });  // it is one line
    if (limit > 0) {
        const auto room = static_cast<std::size_t>(std::max(limit - static_cast<int>(text::Length(text)), 0));
        characters.resize(std::min(characters.size(), room));
    }
    Replace(caretAt, 0, text::Encode(characters));
}

void TextField::KeyWentDown(Key key) {
    if (!hasFocus) return;
    switch (key) {
        case Key::Return:
        case Key::KeypadEnter:
        case Key::Escape: return Unfocus();
        case Key::Left: return MoveCaret(caretAt - 1);
        case Key::Right: return MoveCaret(caretAt + 1);
        case Key::Home: return MoveCaret(0);
        case Key::End: return MoveCaret(static_cast<int>(text::Length(text)));
        case Key::Delete: return Replace(caretAt, 1, {});
        case Key::Backspace:
            if (caretAt > 0) Replace(caretAt - 1, 1, {});
            return;
        default: break;
    }
    const Press control = Input::Of(Key::Control);
    if (!control.isHeld && !control.wentDown) return;
    if (key == Key::C || key == Key::X) App::SetClipboard(text);
    if (key == Key::X) Set({});
    if (key == Key::V) Typed(App::Clipboard());
}

void TextField::Replace(int first, int count, std::string_view by) {
    const auto at = static_cast<std::size_t>(first);
    const std::string before = text::Part(text, 0, at);
    const std::string after = text::Part(text, at + static_cast<std::size_t>(count));
    caretAt = first + static_cast<int>(text::Length(by));
    Change(before + std::string(by) + after, true);
}

void TextField::MoveCaret(int to) {
    caretAt = std::clamp(to, 0, static_cast<int>(text::Length(text)));
    caretMoved = Time::RealNow();
}

void TextField::LateUpdate() {
    Widget::LateUpdate();
    ShowCaret();
}

void TextField::ShowCaret() {
    const bool isLit = hasFocus && std::fmod(Time::RealNow() - caretMoved, 1.0) < 0.5;
    if (caret) caret->tint.a = isLit ? 1 : 0;
    if (!label) return;

    Transform& transform = label->object->transform;
    const Vector2 at =
        label->BlockOrigin() + label->Block().Caret(caretAt).Center() * Canvas::PixelAt(*label->object);
    const Rect room = transform.LocalRect();
    const Vector2 place = transform.AnchoredPosition();
    const float seenAt = at.x + place.x - labelAt;
    const float back = room.Nearest({seenAt, 0}).x - seenAt;
    transform.SetAnchoredPosition({hasFocus ? place.x + back : labelAt, place.y});
    if (caret) caret->object->transform.SetWorldPosition(transform.ToWorld(at));
}

}  // namespace engine

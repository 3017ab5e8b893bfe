/*
 * Edits one line of text with a caret, a limit and words that are still being composed. Typing,
 * pasting and deleting by key go through Replace to Change, which cuts, stores, shows and reports
 * the text. An unfinished word is shown at the caret but stays out of the text until it is
 * inserted, and an offered text gives way as a whole to the first edit. Keys and insertions count
 * only between Focus and Unfocus.
 */
#include "engine/ui/TextField.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

namespace engine {

namespace {

/// As much as there is room for, without half a flag at its end.
std::string Fitting(std::string_view words, int most) {
    const std::vector<int> places = TextBlock::CaretPlaces(words);
    // The last caret place that isn't beyond most: with places 0, 1 and 3 and room for 2, one
    // character is kept. Raising a negative most to 0 leaves a place to step back to.
    return text::Part(words, 0,
                      static_cast<std::size_t>(*(std::ranges::upper_bound(places, std::max(most, 0)) - 1)));
}

}  // namespace

DESCRIBE(TextField) {
    FIELDS(label, hint, caret, limit, changed, ended, text);
    CALLS(Set, SetQuietly, Focus, Unfocus);
}

void TextField::Created() {
    if (label) {
        // The label's resting place, from which ShowCaret shifts it when the caret would leave the
        // room.
        labelAt = label->object->transform.AnchoredPosition().x;
        label->hasTags = false;
    }
    ShowText();
    ShowCaret();
}

void TextField::ShowText() {
    const auto at = static_cast<std::size_t>(caretAt);
    const bool givesWay = isOffered && !unfinished.empty();
    // Composing c between ab and d shows abcd, while text stays abd.
    if (label) label->Set(givesWay ? unfinished : text::Part(text, 0, at) + unfinished + text::Part(text, at));
    if (label) label->tint.a = isOffered && !givesWay ? 0.6F : 1;
    if (hint) hint->SetActive(text.empty() && unfinished.empty());
}

void TextField::Change(std::string_view newText, bool tells) {
    std::string whole = text::Valid(newText);
    if (limit > 0) whole = Fitting(whole, limit);
    // Taking over an offered text as it stands still counts as a change, so the early return needs
    // both tests.
    const bool wasOffered = std::exchange(isOffered, false);
    if (whole == text && !wasOffered) return;
    text = std::move(whole);
    // A shorter text may end before the caret, and ShowText splits the text there, so the caret is
    // limited first.
    MoveCaret(caretAt);
    ShowText();
    if (tells) changed.Raise(text);
}

void TextField::Offer(std::string_view newText) {
    Change(newText, false);
    // Change ends any offer, so the mark is set after it and the label shown again, now fainter.
    isOffered = !text.empty();
    ShowText();
}

void TextField::Focus() {
    if (!IsInteractable()) return;
    // If this takes the selection from another field, that one turns writing off in its Unfocus,
    // so writing is turned on afterwards.
    Pointers::Select(object);
    hasFocus = true;
    Input::SetWriting(true);
    MoveCaret(static_cast<int>(text::Length(text)));
}

void TextField::Unfocus() {
    if (!hasFocus) return;
    // Insert does nothing without focus, so this comes before hasFocus is cleared.
    Insert(std::exchange(unfinished, {}));  // what a player sees is what counts
    hasFocus = false;
    Input::SetWriting(false);
    ShowText();
    // Deselected leads back into Unfocus; hasFocus is false by then, so ended is raised only once.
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
    // Focus refuses while the field isn't interactable. With an unfinished word in the label,
    // places there wouldn't match those in text.
    if (!hasFocus || !label || !unfinished.empty()) return;
    const Vector2 point = label->object->transform.FromWorld(event.world) - label->BlockOrigin();
    MoveCaret(label->Block().CharacterAt(point / Canvas::PixelAt(*label->object)));
}

void TextField::Typed(const std::string& typed) {
    const auto isDown = [](Key key) { return Input::Of(key).isHeld || Input::Of(key).wentDown; };
    if (isDown(Key::Control) && !isDown(Key::Alt)) return;  // it was a command; both together write signs
    // The composed word is taken away first, or it would show beside its finished form.
    Composed("");
    Insert(typed);
}

void TextField::Composed(const std::string& word) {
    if (unfinished == word) return;
    // An offered text is hidden while a word is composed, so the caret counts from the label's
    // start.
    if (isOffered) caretAt = 0;
    unfinished = text::Valid(word);
    ShowText();
}

void TextField::Insert(std::string_view words) {
    if (!hasFocus) return;
    std::u32string characters = text::Decode(words);
    std::erase_if(characters, [](char32_t one) { return one < U' '; });  // it is one line
    const std::string line = text::Encode(characters);
    if (line.empty()) return;
    // The new words are cut, not the end of the text: with a limit of 10 and 8 there, 2 fit. An
    // offered text is about to be replaced, so it takes up no room.
    const int room = isOffered ? limit : limit - static_cast<int>(text::Length(text));
    Replace(caretAt, caretAt, limit > 0 ? Fitting(line, room) : line);
}

void TextField::KeyWentDown(Key key) {
    if (!hasFocus) return;
    const std::vector<int> places = TextBlock::CaretPlaces(text);
    switch (key) {
        case Key::Return:
        case Key::KeypadEnter:
        case Key::Escape: return Unfocus();
        case Key::Left: return MoveCaret(label ? label->Block().CaretBeside(caretAt, -1) : caretAt - 1);
        case Key::Right: return MoveCaret(label ? label->Block().CaretBeside(caretAt, 1) : caretAt + 1);
        case Key::Home: return MoveCaret(0);
        case Key::End: return MoveCaret(static_cast<int>(text::Length(text)));
        case Key::Delete:
            // Deleting goes from one caret place to the next, so a sign made of several characters
            // goes as a whole.
            if (const auto next = std::ranges::upper_bound(places, caretAt); next != places.end())
                Replace(caretAt, *next, {});
            return;
        case Key::Backspace:
            if (const auto here = std::ranges::lower_bound(places, caretAt); here != places.begin())
                Replace(*(here - 1), caretAt, {});
            return;
        default: break;
    }
    const Press control = Input::Of(Key::Control);
    if (!control.isHeld && !control.wentDown) return;
    // No part can be selected, so copying and cutting take the whole text.
    if (key == Key::C || key == Key::X) App::SetClipboard(text);
    if (key == Key::X) Set({});
    if (key == Key::V) Insert(App::Clipboard());
}

void TextField::Replace(int first, int last, std::string_view by) {
    if (isOffered) {
        first = 0;
        last = static_cast<int>(text::Length(text));
    }
    const std::string before = text::Part(text, 0, static_cast<std::size_t>(first));
    const std::string after = text::Part(text, static_cast<std::size_t>(last));
    // Set before Change, which limits it to the new text and shows it. Putting X over places 1 to
    // 3 of hello gives hXlo with the caret at 2.
    caretAt = first + static_cast<int>(text::Length(by));
    Change(before + std::string(by) + after, true);
}

void TextField::MoveCaret(int to) {
    caretAt = std::clamp(to, 0, static_cast<int>(text::Length(text)));
    // Starts the blinking anew, so the caret is lit right after a move.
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
    const float pixel = Canvas::PixelAt(*label->object);
    const Rect line = label->Block().Caret(caretAt + static_cast<int>(text::Length(unfinished)));
    const Vector2 at = label->BlockOrigin() + line.Center() * pixel;
    const Rect room = transform.LocalRect();
    const Vector2 place = transform.AnchoredPosition();
    // Where the caret is seen if the room stays at labelAt while the label slides. In a room from
    // 0 to 200, a caret at 230 gives -30 below, and the label moves left by just that.
    const float seenAt = at.x + place.x - labelAt;
    const float back = room.Nearest({seenAt, 0}).x - seenAt;
    transform.SetAnchoredPosition({hasFocus ? place.x + back : labelAt, place.y});
    // Has to follow the label's move, since ToWorld depends on it.
    if (caret) caret->object->transform.SetWorldPosition(transform.ToWorld(at));
    if (const Camera* const camera = hasFocus ? Camera::Main() : nullptr) {
        const Rect seen = BoundsOf(Rect::Around(at, line.Size() * pixel), transform.ToWorld());
        Input::SetCaret({camera->WorldToScreen(seen.min), camera->WorldToScreen(seen.max)});
    }
}

}  // namespace engine

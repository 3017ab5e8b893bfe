/*
 * Shows the chosen option in a caption and opens a list by copying a template button for each
 * option. Whether it is open is read from those copies, which closing destroys. Each change of the
 * choice passes through one method that keeps the index in range, renews the caption and raises
 * the event if asked. While open, it looks at the pointers every LateUpdate and closes on a press
 * elsewhere.
 */
#include "engine/ui/DropDown.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace engine {

DESCRIBE(DropDown) {
    FIELDS(caption, list, item, options, changed, index);
    CALLS(Set, SetQuietly, Open, Close);
}

void DropDown::Created() {
    // Noted once, because opening upwards moves the list and each opening starts from this place.
    if (list) listAt = list->transform.AnchoredPosition();
    if (list) list->SetActive(false);
    if (item) item->object->SetActive(false);
    SetQuietly(index);
}

const std::string& DropDown::Chosen() const {
    static const std::string nothing;
    // A negative index becomes a huge number, so one comparison covers both ends and an empty
    // list.
    const auto which = static_cast<std::size_t>(index);
    return which < options.size() ? options[which] : nothing;
}

void DropDown::Change(int newIndex, bool tells) {
    // With three options 7 becomes 2. Without options the upper bound stays 0, as clamp needs it
    // no lower than the lower one.
    newIndex = std::clamp(newIndex, 0, std::max(static_cast<int>(options.size()) - 1, 0));
    const bool isNew = std::exchange(index, newIndex) != newIndex;
    // Renewed even for the same index, whose text may be another now. The event comes last, so
    // listeners find index and caption up to date.
    if (caption) caption->Set(Chosen());
    if (isNew && tells) changed.Raise(index);
}

void DropDown::SetOptions(std::vector<std::string> newOptions) {
    Close();
    // A copy, since Chosen refers into the vector that is replaced next.
    const std::string chosen = Chosen();
    options = std::move(newOptions);
    const auto same = std::ranges::find(options, chosen);
    // Of equal texts the first is taken. A lost choice falls back to the first option without
    // raising the event.
    SetQuietly(same == options.end() ? 0 : static_cast<int>(same - options.begin()));
}

void DropDown::Open() {
    if (IsOpen() || !list || !item) return;
    SetQuietly(index);  // the options may have been changed by hand
    list->SetActive(true);
    for (int i = 0; i < static_cast<int>(options.size()); ++i) {
        Button& choice = Copy(*item, item->object->Parent());
        if (Text* text = choice.object->GetBelow<Text>()) text->Set(options[static_cast<std::size_t>(i)]);
        choice.clicked.Connect(this, [this, i] {
            // Closed first, so that listeners to the change find the list gone.
            Close();
            Set(i);
        });
        choice.object->SetActive(true);
        items.emplace_back(choice.object);
    }
    PlaceList();
}

void DropDown::PlaceList() {
    // The new copies have to be laid out before their sizes are measured.
    LayoutNow(*list);
    Transform& sheet = list->transform;
    sheet.SetAnchoredPosition(listAt);
    // World units for one pixel of the list; the room above and below is divided by it to compare
    // with sizes.
    const float pixel = sheet.WorldScale().y;
    const Rect screen = Camera::ScreenView();
    const float top = object->transform.WorldBounds().max.y;
    const float below = (sheet.WorldBounds().max.y - screen.min.y) / pixel;
    const float above = (screen.max.y - top) / pixel;

    ScrollView* const view = list->GetBelow<ScrollView>();
    Object* const inner = view ? view->content.Get() : nullptr;
    float height = sheet.Size().y;
    // Adds what the content exceeds its window by: a list 200 high with 500 of content in a window
    // of 180 wants 520.
    if (inner) height += inner->transform.Size().y - inner->Parent()->transform.Size().y;
    // Upwards only when it doesn't fit below and there is more room above. Wanting 520 with 300
    // below and 400 above, it opens upwards and is cut to 400.
    const bool opensUpwards = height > below && above > below;
    if (inner) sheet.SetSize({sheet.Size().x, std::min(height, opensUpwards ? above : below)});
    // After the resizing, as the list's lower edge is put on the upper edge of the drop-down.
    if (opensUpwards) sheet.SetWorldPosition(sheet.WorldPosition() + Vector2{0, top - sheet.WorldBounds().min.y});
    if (inner && IsOpen()) view->ScrollTo(*items[static_cast<std::size_t>(index)]);
}

void DropDown::Close() {
    if (list) list->SetActive(false);
    // The exchange empties the member first, so IsOpen is already false while the copies are
    // destroyed.
    for (const Ref<Object>& one : std::exchange(items, {}))
        if (one) one->Destroy();
}

void DropDown::PointerClicked(const PointerEvent&) {
    if (IsInteractable()) IsOpen() ? Close() : Open();
}

bool DropDown::IsPressedElsewhere() const {
    return std::ranges::any_of(Input::Pointers(), [this](const Input::Pointer& pointer) {
        // A pointer that wasn't just pressed counts as being on this object. A press on the
        // drop-down itself isn't elsewhere either: closing here would let the click that follows
        // open the list again.
        const Object* const target = pointer.press.wentDown ? Pointers::At(pointer.position) : object;
        return !target || !(target->IsBelow(*object) || (list && target->IsBelow(*list)));
    });
}

void DropDown::LateUpdate() {
    Widget::LateUpdate();
    if (IsOpen() && IsPressedElsewhere()) Close();
}

void DropDown::Disabled() {
    Widget::Disabled();
    Close();
}

}  // namespace engine

/*
 * Turns clicks and calls from code into on and off, and keeps a group to one toggle that is on.
 * Set, SetQuietly and clicks all go through Change, which acts only on a real difference. A group
 * holds no list but searches for the toggles that name it, so Created and SetGroup apply the rule
 * themselves to one that is already on.
 */
#include "engine/ui/Toggle.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace engine {

DESCRIBE(ToggleGroup) {
    FIELDS(allowsNone);
    CALLS(SetAllOff);
}
DESCRIBE(Toggle) {
    FIELDS(mark, offMark, onSprite, label, onLabel, offLabel, changed, isOn, group);
    CALLS(Set, SetQuietly);
}

std::vector<Toggle*> ToggleGroup::Toggles() const {
    std::vector<Toggle*> mine = FindAll<Toggle>(Seek::All);
    std::erase_if(mine, [this](const Toggle* toggle) { return toggle->group != this; });
    return mine;
}

Toggle* ToggleGroup::Active() const {
    const std::vector<Toggle*> mine = Toggles();
    const auto on = std::ranges::find_if(mine, &Toggle::IsOn);
    return on == mine.end() ? nullptr : *on;
}

void ToggleGroup::SetAllOff() {
    for (Toggle* toggle : Toggles()) toggle->Set(false);
}

void Toggle::Created() {
    Show();
    if (isOn) SwitchOthersOff(true);
}

void Toggle::SetGroup(ToggleGroup* newGroup) {
    group = newGroup;
    if (isOn) SwitchOthersOff(true);
}

void Toggle::PointerClicked(const PointerEvent&) {
    const bool isLast = isOn && group && !group->allowsNone;
    if (IsInteractable() && !isLast) Set(!isOn);
}

void Toggle::Change(bool on, bool tells) {
    if (isOn == on) return;
    isOn = on;
    Show();
    // The others go off first: when B replaces A, A raises false and then B raises true, and B
    // already counts as on in both handlers.
    if (on) SwitchOthersOff(tells);
    if (tells) changed.Raise(on);
}

void Toggle::SwitchOthersOff(bool tells) {
    if (!group) return;
    for (Toggle* toggle : group->Toggles())
        if (toggle != this) toggle->Change(false, tells);
}

void Toggle::Show() {
    if (mark) mark->SetActive(isOn);
    if (offMark) offMark->SetActive(!isOn);
    if (label) label->color = isOn ? onLabel : offLabel;
}

Sprite* Toggle::SpriteOf(WidgetState state) const {
    Sprite* const own = Widget::SpriteOf(state);
    // A sprite for the state wins over onSprite, so a toggle that is on can still look pressed.
    return own || !isOn ? own : onSprite.Get();
}

}  // namespace engine

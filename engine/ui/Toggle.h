#pragma once

#include "engine/ui/Widget.h"

namespace engine {

class Toggle;

/// Lets at most one of its toggles be on, hidden ones included.
class ToggleGroup : public Component {
    DESCRIBED(ToggleGroup, Component)
public:
    bool allowsNone = false;  ///< a click can switch the last one off; code always can

    std::vector<Toggle*> Toggles() const;
    Toggle* Active() const;
    void SetAllOff();
};

/// Something that is on or off: a switch in the settings, a tab.
class Toggle : public Widget {
    DESCRIBED(Toggle, Widget)
public:
    Ref<Object> mark;      ///< shown while it is on
    Ref<Object> offMark;   ///< shown while it is off
    Ref<Sprite> onSprite;  ///< for a picture that changes instead
    Ref<Drawable> label;   ///< has one of these colours, so that it can be read on both pictures
    Color onLabel;
    Color offLabel;
    Event<bool> changed;  ///< only on a real change

    bool IsOn() const { return isOn; }
    void Set(bool on) { Change(on, true); }
    void SetQuietly(bool on) { Change(on, false); }  ///< without telling anybody
    void SetGroup(ToggleGroup* newGroup);

    void Created() override;
    void PointerClicked(const PointerEvent& event) override;

protected:
    Sprite* SpriteOf(WidgetState state) const override;

private:
    friend class ToggleGroup;
    void Change(bool on, bool tells);
    void SwitchOthersOff(bool tells);
    void Show();

    bool isOn = false;
    Ref<ToggleGroup> group;
};

}  // namespace engine

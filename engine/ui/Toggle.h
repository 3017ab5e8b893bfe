#pragma once

#include "engine/ui/Widget.h"

namespace engine {

class Toggle;

/// Lets at most one of its toggles be on.
class ToggleGroup : public Component {
    DESCRIBED(ToggleGroup, Component)
public:
    bool allowsNone = false;  ///< a click can switch the last one off; code always can

    Toggle* Active() const;
    void SetAllOff();

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> toggles;
};

class Toggle : public Widget {
    DESCRIBED(Toggle, Widget)
public:
    Ref<Object> mark;      ///< shown while it is on
    Ref<Sprite> onSprite;  ///< for a picture that changes instead
    Event<bool> changed;   ///< only on a real change

    bool IsOn() const { return isOn; }
    void Set(bool on);
    void SetQuietly(bool on);  ///< without telling anybody
    void SetGroup(ToggleGroup* newGroup);

    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void PointerClicked(const PointerEvent& event) override;

private:
    bool isOn = false;
    Ref<ToggleGroup> group;
    Ref<Sprite> offSprite;
};

}  // namespace engine

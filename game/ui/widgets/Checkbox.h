/*
 * Declares a toggle with three picture parts and a virtual way to dress them, so derived
 * checkboxes can change how.
 */
#pragma once

#include "engine/ui/Toggle.h"
#include "game/Forward.h"

namespace Root {

class Image;
struct CheckboxSkin;

/// The game's switch.
class Checkbox : public engine::Toggle {
    DESCRIBED(Checkbox, engine::Toggle)
public:
    Ref<Image> background;
    Ref<Image> checkmark;
    Ref<Image> frame;

    void Created() override;
    bool IsFullyVisible() const;
    virtual void UISkin(const CheckboxSkin& skin);
};

}  // namespace Root

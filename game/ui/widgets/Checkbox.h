#pragma once

#include "engine/ui/Toggle.h"

namespace Root {

class Image;
struct CheckboxSkin;

/// The game's switch.
class Checkbox : public engine::Toggle {
    DESCRIBED(Checkbox, engine::Toggle)
public:
    engine::Ref<Image> background;
    engine::Ref<Image> checkmark;
    engine::Ref<Image> frame;

    void Created() override;
    bool IsFullyVisible() const;
    virtual void UISkin(const CheckboxSkin& skin);
};

}  // namespace Root

/*
 * A button for a single look that only displays and passes on the click, while its creator decides
 * on selection and payment.
 */
#pragma once

#include <cstdint>
#include <functional>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class SkinableText;

/// One look to choose, with what it costs.
class ROOT_CollectibleVariantButton : public Component {
    DESCRIBED(ROOT_CollectibleVariantButton, Component)
public:
    Ref<Object> selectionFrame;
    Ref<Object> priceParent;
    Ref<SkinableText> priceText;

    void Init(std::function<void()> onClick, Sprite* sprite, std::uint32_t price);
    void ToggleSelected(bool on);
    // Hides or shows the tag without changing the price written on it.
    void TogglePriceTag(bool on);
};

}  // namespace Root

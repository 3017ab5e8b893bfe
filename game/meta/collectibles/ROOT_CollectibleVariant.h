#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_RandomObjectPicker;

/// Brings something of a decorated scene in or out by its animator, with the triggers "show" and "hide"; the flag
/// "instant" leaves out the way.
void AnimateShown(Object& object, bool on, bool instant);

/// One look of a collectible: what it is before it is bought, or one that can be chosen afterwards.
class ROOT_CollectibleVariant : public Component {
    DESCRIBED(ROOT_CollectibleVariant, Component)
public:
    Ref<Sprite> collectibleVariantImage;  ///< on the button that chooses it
    std::uint32_t variantPrice = 0;       ///< in virtual currency
    bool isOriginalVariant = false;

    void Init(const std::string& collectible);
    /// The animation tells when it has ended; an instant one is over at once.
    void Show(bool instant, std::function<void()> onAnimationEnd = {});
    void Hide(bool instant);
    void OnAnimationEnd();
    bool IsShown() const { return isShown; }

    const std::string& VariantId() const { return variantId; }  ///< what the player's purchases know it by
    ROOT_RandomObjectPicker* RandomObjectPicker() const;

private:
    std::string variantId;
    bool isShown = false;
    std::function<void()> onAnimationEnd;
};

}  // namespace Root

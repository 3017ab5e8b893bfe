#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

class ROOT_Collectible;
class ROOT_CollectibleVariantsSelector;
class ROOT_CollectiblesSceneController;
class SkinableImage;
class SkinableText;

/// The sign at a collectible: what it costs, and a click away the question whether to buy it. Afterwards nobody
/// sees it any more, but holding the collectible still clicks it, which opens the choice of looks.
class ROOT_CollectibleButton : public Component {
    DESCRIBED(ROOT_CollectibleButton, Component)
public:
    Ref<engine::Button> button;
    Ref<SkinableImage> buttonImage;
    Ref<ROOT_CollectibleVariantsSelector> variantSelectWindow;
    Ref<Object> lockIcon;  ///< a level has to be played first
    Ref<SkinableText> priceLabel;
    Ref<SkinableImage> priceLabelBackground;

    void Init(ROOT_Collectible& collectible, ROOT_CollectiblesSceneController& controller);
    void UpdateState(bool instant);
    void UpdatePriceLabel();
    /// Switched off, it stays hidden whatever happens to the collectible.
    void ToggleButton(bool on, bool hideVariantSelector, bool instant);
    void Click();

private:
    void OnClick();
    void OpenPurchasePopup();
    Routine SelectUnlessBought();
    void Purchase();

    Ref<ROOT_Collectible> collectible;
    Ref<ROOT_CollectiblesSceneController> scene;
    bool isForcedToHide = false;
};

}  // namespace Root

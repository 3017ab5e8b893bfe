#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

class ROOT_Collectible;
class ROOT_CollectibleVariant;
class ROOT_CollectibleVariantButton;

/// A row with the looks of a collectible. Each click tries one on; only "OK" keeps it, and pays for it if it has to
/// be paid.
class ROOT_CollectibleVariantsSelector : public Component {
    DESCRIBED(ROOT_CollectibleVariantsSelector, Component)
public:
    Template<ROOT_CollectibleVariantButton> variantButton;
    Ref<Object> variantsPreviewParent;
    Ref<engine::Button> okButton;
    Ref<engine::Button> cancelButton;

    void Init(ROOT_Collectible& collectible);
    void Show();
    void ShowCollectibleVariant(int index);
    /// Puts the look back that was there before.
    void CheckVariant(bool instant);

private:
    void OnOkButtonClicked();
    void OnCancelButtonClicked();
    bool HasToBePaid(const ROOT_CollectibleVariant& variant) const;
    bool TryPaying(const ROOT_CollectibleVariant& variant) const;
    void MakeButtons();
    void Hide();

    Ref<ROOT_Collectible> collectible;
    int originalVariant = 0;
    int selectedVariant = 0;
    std::vector<Ref<ROOT_CollectibleVariantButton>> variantButtons;  ///< by look
};

}  // namespace Root

#pragma once

#include "game/meta/shop/ROOT_ShopElementButton.h"
#include "game/ui/ROOT_ButtonAction.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/ROOT_ResourcePreview.h"

/// A fair on a map in one picture, where everything is for sale that lies between levels and that the story has no
/// place for:
///
///     tools/drive fair < script
namespace Fair {

using namespace engine::everyday;

/// A picture with the ids of its texts.
class Souvenir : public Root::ROOT_PurchasableSO {
    DESCRIBED(Souvenir, Root::ROOT_PurchasableSO)
public:
    Ref<Sprite> picture;
    std::string name;
    std::string about;
};

/// Asks for the money, takes it, and hands over what was bought.
class Stand : public Root::ROOT_ShopElementButton {
    DESCRIBED(Stand, Root::ROOT_ShopElementButton)
public:
    Ref<Root::ROOT_ResourcePreview> price;

    void Started() override;
    void OnClick() override;

private:
    void Sell() const;
    const Souvenir& Goods() const;
};

/// The stand where coins become a diamond.
class Changer : public Root::ROOT_ButtonAction {
    DESCRIBED(Changer, Root::ROOT_ButtonAction)
public:
    void OnClick() override;
};

/// What a script would give: two things at once.
class Raffle : public Root::ROOT_ButtonAction {
    DESCRIBED(Raffle, Root::ROOT_ButtonAction)
public:
    std::vector<Ref<Souvenir>> prizes;

    void OnClick() override;
};

/// Stands in each place of the map, and shows the way to the next one in a direction.
class Signpost : public Root::SelectableObject {
    DESCRIBED(Signpost, Root::SelectableObject)
public:
    bool CheckIfActive() const override { return false; }
    bool TryHandleDirection(Root::AxisDirection direction, Root::AxisDirection previous,
                            Root::ActionButtonEventType eventType) override;
};

}  // namespace Fair

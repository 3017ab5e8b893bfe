#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace Root {

/// One thing in the upgrades shop: its picture, and the price or, once it is the player's, a tick.
class ROOT_ShopUpgrade : public Component {
    DESCRIBED(ROOT_ShopUpgrade, Component)
public:
    Ref<engine::Image> itemImage;
    Ref<engine::Text> itemCost;
    Ref<Object> pricePlate;  ///< what the price stands on
    Ref<engine::Button> item;
    Ref<Object> itemBoughtTick;

    std::string UpgradeId;
    std::string LocationId;
    std::uint32_t Price = 0;

    void Created() override;
    void Init(const std::string& upgradeId, const std::string& locationId);
    void SetUpUpgrade(Sprite* picture, std::uint32_t cost);
    void SetAsBought(bool isBought);
    void Clear();

private:
    void OnClick();
};

}  // namespace Root

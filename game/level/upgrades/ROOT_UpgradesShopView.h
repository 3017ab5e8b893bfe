#pragma once

#include <string>
#include <vector>

#include "game/ui/ROOT_View.h"
#include "game/ui/counters/ROOT_ResourcesCountersPlacements.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace Root {

class ROOT_ShopUpgrade;

/// The shop of a place, over the screen that it was opened from: up to eight things that adorn the place and make
/// its levels easier.
class ROOT_UpgradesShopView : public ROOT_View {
    DESCRIBED(ROOT_UpgradesShopView, ROOT_View)
public:
    static constexpr int MAX_UPGRADES_PER_LOCATION = 8;

    Ref<engine::Button> closeButton;
    Ref<engine::Image> locationImage;
    Ref<ROOT_ResourcesCountersContainer> resourcesCountersContainer;
    bool showPremiumCurrencyCounter = true;
    Ref<engine::Text> shopNameText;
    std::vector<Ref<ROOT_ShopUpgrade>> shopUpgrades;

    void Created() override;
    /// Loads what the place sells, fills the shop with it and goes there.
    static void OpenFor(const std::string& location);
    void SetUpUpgrades(const std::string& location);
    void ClearUpgrades();
    virtual void OnCloseClick();

protected:
    void InnerInit() override;
    void OnShow() override;
    void OnHide() override;

private:
    ROOT_ResourcesCountersPlacements counters;
};

}  // namespace Root

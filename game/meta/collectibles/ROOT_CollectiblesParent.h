#pragma once

#include <cstdint>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_CollectiblesSceneController;

/// The root of all collectibles of a scene. What hangs right below it can be had from the start.
class ROOT_CollectiblesParent : public Component {
    DESCRIBED(ROOT_CollectiblesParent, Component)
public:
    void Started() override;
    void Enabled() override { RefreshAndUpdate(); }
    void Disabled() override { RefreshAndUpdate(); }

    virtual void RefreshCollectiblesChildren();
    void UpdateState();
    void RefreshAndUpdate();
    /// For the badge on the map: what the player needs to buy something here.
    void UpdateCheapestUnlockedPrice() const;
    void UpdatePriceLabels() const;
    bool AllCollectiblesPurchased() const;
    std::uint32_t GetCostOfPurchasedCollectibles() const;

    void ToggleButtons(bool on, bool hideVariantSelector) const;
    void ToggleButtonsCanvases(bool on) const;
    void OnCollectiblesVariantMenuOpen() { ToggleButtons(false, false); }
    void OnCollectiblesVariantMenuClose() { ToggleButtons(true, false); }

private:
    Ref<ROOT_CollectiblesSceneController> scene;
};

}  // namespace Root

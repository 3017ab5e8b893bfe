#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// Celebrates the diamonds of a minigame while the level goes on. Each star brings its share.
class ROOT_GameplayRewardPopup : public ROOT_Popup {
    DESCRIBED(ROOT_GameplayRewardPopup, ROOT_Popup)
public:
    Ref<engine::Text> coinsLabel;

    bool Interactive() const override { return false; }
    bool TryHandlingEscape() override { return false; }

    using ROOT_Popup::Open;
    void Open(unsigned earned, unsigned stars);
    /// Called by the clips: a star's share has arrived.
    void CountOne();

private:
    Routine ShowStars(unsigned stars);

    unsigned _premiumCurrencyCountOnLabel = 0;  ///< first as it was before
    unsigned perStar = 0;
};

}  // namespace Root

#pragma once

#include "game/Forward.h"
#include "game/ui/level/ROOT_HUDComponent.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Merge {

/// The coins of this level. It follows when they have landed on its icon.
class MRG_CoinCounter : public Root::ROOT_HUDComponent {
    DESCRIBED(MRG_CoinCounter, Root::ROOT_HUDComponent)
public:
    Ref<engine::Text> coinsCounterText;
    Ref<engine::Image> coinsCounterIcon;

    void Init() override;
    void Show() override { Refresh(); }
    void Refresh();
    engine::Image* CoinsCounterIcon() const { return coinsCounterIcon; }
};

}  // namespace Merge

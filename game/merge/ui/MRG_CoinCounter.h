#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Merge {

/// The coins of this level. It follows when they have landed on its icon.
class MRG_CoinCounter : public Component {
    DESCRIBED(MRG_CoinCounter, Component)
public:
    Ref<engine::Text> coinsCounterText;
    Ref<engine::Image> coinsCounterIcon;

    void Init();
    void Refresh();
    engine::Image* CoinsCounterIcon() const { return coinsCounterIcon; }
};

}  // namespace Merge

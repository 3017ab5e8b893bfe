#pragma once

#include <cstdint>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

/// Tells how far a save has come, for a player who has to choose one.
class ROOT_SaveInfoPanel : public Component {
    DESCRIBED(ROOT_SaveInfoPanel, Component)
public:
    Ref<engine::Text> levelText;
    Ref<engine::Image> premiumCurrencyImage;
    Ref<engine::Text> premiumCurrencyText;

    virtual void Init();
    void Set(int levelNumber, std::uint32_t premiumCurrency);
};

}  // namespace Root

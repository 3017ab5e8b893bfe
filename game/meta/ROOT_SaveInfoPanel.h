#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

/// Tells how far a save has come, for a player who has to choose one.
class ROOT_SaveInfoPanel : public engine::Component {
    DESCRIBED(ROOT_SaveInfoPanel, engine::Component)
public:
    engine::Ref<engine::Text> levelText;
    engine::Ref<engine::Image> premiumCurrencyImage;
    engine::Ref<engine::Text> premiumCurrencyText;

    virtual void Init();
    void Set(int levelNumber, std::uint32_t premiumCurrency);
};

}  // namespace Root
